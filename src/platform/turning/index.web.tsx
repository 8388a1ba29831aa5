import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { TurningProps } from './types';

/** The browser turns it by itself: the toolkit would draw it anew for every frame. */
export function Turning({ rest, ...props }: TurningProps) {
  const view = useRef<View>(null);
  useEffect(() => {
    const element = view.current as unknown as Partial<HTMLElement> | null;
    const motion = element?.animate?.(
      { transform: ['rotate(0deg)', 'rotate(360deg)'] },
      { duration: 1000, delay: rest, easing: 'ease-in-out', iterations: Number.POSITIVE_INFINITY },
    );
    return () => motion?.cancel();
  }, [rest]);
  return <View {...props} ref={view} />;
}
