import { Linking } from 'react-native';

import { updates } from '#/platform/updates';
import type { Links } from './types';

/** A new version that begins within the running app is told the link again that the one before it has followed. */
const followed = updates.hasReplaced() ? Linking.getInitialURL() : null;

export const links = {
  initialUrl: async () => {
    const url = await Linking.getInitialURL();
    return url === (await followed) ? null : url;
  },
  onUrl: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  canOpen: (url) => Linking.canOpenURL(url),
  open: async (url) => {
    await Linking.openURL(url);
  },
} satisfies Links;
