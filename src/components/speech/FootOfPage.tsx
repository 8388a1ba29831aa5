import { createContext, useContext, useLayoutEffect } from 'react';

/** Tells the page whether a speech box stands at its foot: what appears below then pushes it up. */
export const FootOfPage = createContext((_hasBox: boolean) => {});

export function StandsAtFoot() {
  const tell = useContext(FootOfPage);
  useLayoutEffect(() => {
    tell(true);
    return () => tell(false);
  }, [tell]);
  return null;
}
