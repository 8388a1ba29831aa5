import { useCallback, useEffect, useRef } from 'react';

import { appLife } from '#/platform/appLife';

/** Leads to another app, or to its question, one at a time: a second tap opens no second one. */
export function useWayOut() {
  const isAway = useRef(false);
  const setAway = useCallback((away: boolean) => {
    isAway.current = away;
  }, []);
  // Who comes back by the phone's own ways leaves the other app's question open for ever.
  useEffect(() => appLife.onChange((state) => setAway(state !== 'active')), [setAway]);
  return (go: () => Promise<void>) => {
    if (isAway.current) return;
    setAway(true);
    void go().finally(() => setAway(false));
  };
}
