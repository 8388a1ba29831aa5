import { appLife } from '#/platform/appLife';

const PATIENCE = 60_000;

/**
 * Ends the downloads under way, whose patience is one: phones let only a few run at once, and what waits for its turn
 * stands still without having failed.
 */
const underWay = new Set<() => void>();
let patience: ReturnType<typeof setTimeout> | undefined;

function wait() {
  clearTimeout(patience);
  if (underWay.size === 0 || appLife.state() !== 'active') return;
  patience = setTimeout(() => {
    for (const end of underWay) end();
  }, PATIENCE);
}

appLife.onChange(wait);

/**
 * Tells when no download has moved for a minute: an iPhone tries again for days and reports no failure. Only time at
 * the front counts. Behind a locked screen the system goes on, and nobody hears of it.
 */
export function watchMoves(onStandstill: () => void) {
  underWay.add(onStandstill);
  wait();
  return {
    hasMoved: wait,
    stop: () => {
      underWay.delete(onStandstill);
      wait();
    },
  };
}
