import { hide, preventAutoHideAsync } from 'expo-splash-screen';

import type { BootSplash } from './types';

export const bootSplash = {
  keep: () => {
    void preventAutoHideAsync();
  },
  hide,
} satisfies BootSplash;
