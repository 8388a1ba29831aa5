import {
  Platform as browser,
  AccessibilityInfo as browserInfo,
  Linking as browserLinks,
} from 'react-native-web';

import { links } from '#/platform/links/index.web';
import { share } from '#/platform/share/index.web';

export * from 'react-native-web';

export { Alert } from './alert';
export { Animated } from './animated';

export const Platform = { ...browser, OS: process.env.PHONE };

export const AccessibilityInfo = { ...browserInfo, announceForAccessibilityWithOptions() {} };

export const Linking = {
  ...browserLinks,
  getInitialURL: links.initialUrl,
  addEventListener: (_: 'url', listener: (event: { url: string }) => void) => ({
    remove: links.onUrl((url) => listener({ url })),
  }),
  canOpenURL: links.canOpen,
  openURL: links.open,
  openSettings: async () => {},
};

export const Share = { share: ({ message }: { message: string }) => share(message) };

export const PermissionsAndroid = {
  PERMISSIONS: {
    POST_NOTIFICATIONS: 'android.permission.POST_NOTIFICATIONS',
    BLUETOOTH_CONNECT: 'android.permission.BLUETOOTH_CONNECT',
  },
  request: async () => 'granted',
};
