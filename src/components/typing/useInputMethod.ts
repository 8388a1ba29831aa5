import { useContext, useEffect } from 'react';

import { ScreenIsShown } from '#/components/ui/Layer';
import { PYIMEManager } from './PYIMEManager';

/** The input method is on while a page is seen. In a chat over it people write as in any other. */
export function useInputMethod() {
  const isShown = useContext(ScreenIsShown);
  useEffect(() => {
    if (!isShown) return;
    const wasOn = PYIMEManager.isIMEEnabled();
    PYIMEManager.enableIME(true);
    return () => PYIMEManager.enableIME(wasOn);
  }, [isShown]);
}
