import { createContext, useContext, useLayoutEffect } from 'react';

/** Whether the exercise on a page holds the way on back, and how it does so. */
export const HeldWayOn = createContext({ isHeld: false, hold: (_isHeld: boolean) => {} });

/** Stands in an exercise as long as nothing is to lead on from it. */
export function NoWayOn() {
  const { hold } = useContext(HeldWayOn);
  useLayoutEffect(() => {
    hold(true);
    return () => hold(false);
  }, [hold]);
  return null;
}
