import { useEffect } from 'react';

import { PYIMEManager } from './PYIMEManager';

/** The input method is on while a page is open. */
export const useInputMethod = () =>
  useEffect(() => {
    const wasOn = PYIMEManager.isIMEEnabled();
    PYIMEManager.enableIME(true);
    return () => PYIMEManager.enableIME(wasOn);
  }, []);
