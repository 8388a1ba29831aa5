import { checkForUpdateAsync, fetchUpdateAsync, isEnabled, reloadAsync } from 'expo-updates';

import { Logger } from '#/common/Logger';
import { appLife } from '#/platform/appLife';
import { areUpdatesHeld } from './holds';
import type { Updates } from './types';

/** A new version lies ready. */
let isDownloaded = false;
let isBusy = false;

async function resume() {
  if (isBusy) return;
  isBusy = true;
  try {
    if (isDownloaded) await reloadAsync();
    else if ((await checkForUpdateAsync()).isAvailable) isDownloaded = (await fetchUpdateAsync()).isNew;
  } catch (error) {
    // The next return tries again.
    Logger.log(error);
  } finally {
    isBusy = false;
  }
}

export const updates = {
  watch: () => {
    // app.config.js switches updates off unless an address and a certificate are set.
    if (!isEnabled) return () => {};
    let wasAway = false;
    return appLife.onChange((state) => {
      // Behind a dialog of its own, iOS calls the app inactive: nobody who has answered it is to begin anew.
      // Android calls it away behind each one, and an answer is there before the app is.
      if (state === 'background') wasAway = !areUpdatesHeld();
      if (state !== 'active' || !wasAway) return;
      wasAway = false;
      if (!areUpdatesHeld()) void resume();
    });
  },
} satisfies Updates;
