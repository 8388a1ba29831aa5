import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

import type { Orientation } from './types';

/** Browsers on desktops and tablets with several apps side by side refuse; the app is then used as it stands. */
const tolerate = (change: Promise<void>) => {
  change.catch(() => {});
};

export const orientation = {
  portrait: () => tolerate(lockAsync(OrientationLock.PORTRAIT_UP)),
  landscape: () => tolerate(lockAsync(OrientationLock.LANDSCAPE)),
  unlock: () => tolerate(unlockAsync()),
} satisfies Orientation;
