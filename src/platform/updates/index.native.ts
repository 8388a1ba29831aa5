import {
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  isEnabled,
  latestContext,
  reloadAsync,
} from 'expo-updates';

import { Logger } from '#/common/Logger';
import { appLife } from '#/platform/appLife';
import { areUpdatesHeld, takeCall } from './holds';
import type { Updates } from './types';

/** The notice or link that has called the app to the front may be told only after the return. */
const MOMENT = 1_000;

/** Another version lies ready. */
let isDownloaded = false;
let isBusy = false;

/** Says whether there is one now. */
async function download() {
  const { isAvailable, isRollBackToEmbedded } = await checkForUpdateAsync();
  // Versions are also called back. The app then returns to the one that it was built with.
  if (!isAvailable && (!isRollBackToEmbedded || isEmbeddedLaunch)) return false;
  const fetched = await fetchUpdateAsync();
  return fetched.isNew || fetched.isRollBackToEmbedded;
}

async function resume(mayBegin: boolean) {
  if (isBusy) return;
  isBusy = true;
  try {
    if (!isDownloaded) isDownloaded = await download();
    else if (mayBegin) await reloadAsync();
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
    let wasHeld = false;
    let timer: ReturnType<typeof setTimeout>;
    return appLife.onChange((state) => {
      // Behind a dialog of its own, iOS calls the app inactive: nobody who has answered it is to begin anew.
      // Android calls it away behind each one, and an answer is there before the app is.
      if (state === 'background') {
        clearTimeout(timer);
        wasAway = true;
        wasHeld = areUpdatesHeld();
      }
      if (state !== 'active' || !wasAway) return;
      wasAway = false;
      timer = setTimeout(() => void resume(!takeCall() && !wasHeld && !areUpdatesHeld()), MOMENT);
    });
  },
  hasReplaced: () => latestContext.restartCount > 0,
} satisfies Updates;
