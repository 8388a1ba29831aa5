import { useEffect, useRef } from 'react';

import { backKey } from '#/platform/backKey';

/** While it `listens`, the back key does this and nothing else. Whoever began last is asked first. */
export function useBackKey(listens: boolean, onBack: () => void) {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!listens) return;
    return backKey.onPress(() => {
      latest.current();
      return true;
    });
  }, [listens]);
}
