import { appLife } from '#/platform/appLife';

const PATIENCE = 60_000;

/**
 * Tells when a download hasn't moved for a minute: an iPhone tries again for days and reports no failure. Only time at
 * the front counts. Behind a locked screen the system goes on, and nobody hears of it.
 */
export function watchMoves(onStandstill: () => void) {
  let patience: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(patience);
    if (appLife.state() === 'active') patience = setTimeout(onStandstill, PATIENCE);
  };
  const stopListening = appLife.onChange(wait);
  wait();
  return {
    hasMoved: wait,
    stop: () => {
      stopListening();
      clearTimeout(patience);
    },
  };
}
