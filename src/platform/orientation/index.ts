import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Dimensions } from 'react-native';

import type { Orientation } from './types';

/** Browsers on desktops and tablets with several apps side by side refuse; the app is then used as it stands. */
const tolerate = (change: Promise<void>) => {
  change.catch(() => {});
};

export const orientation = {
  portrait: () => tolerate(lockAsync(OrientationLock.PORTRAIT_UP)),
  landscape: () => tolerate(lockAsync(OrientationLock.LANDSCAPE)),
  unlock: () => tolerate(unlockAsync()),
  // The package's own event may come before the window has its new size.
  onChange: (listener) => {
    const subscription = Dimensions.addEventListener('change', listener);
    return () => subscription.remove();
  },
} satisfies Orientation;
