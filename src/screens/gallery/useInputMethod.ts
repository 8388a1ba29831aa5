import { useEffect } from 'react';

import { PYIMEManager } from '#/components/typing/PYIMEManager';

/** The input method is on while a page is open, as in the exercises. */
export const useInputMethod = () =>
  useEffect(() => {
    const wasOn = PYIMEManager.isIMEEnabled();
    PYIMEManager.enableIME(true);
    return () => PYIMEManager.enableIME(wasOn);
  }, []);
