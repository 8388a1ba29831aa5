import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { MOTION, wantsLessMotion } from '#/common/motion';

/** A length that goes to its new value as everything in the app moves. */
export function useMoving(length: number) {
  const [moving] = useState(() => new Animated.Value(length));
  const last = useRef(length);
  useEffect(() => {
    if (last.current === length) return;
    last.current = length;
    // A browser and both phones lay out anew at each step: no driver of theirs can do it.
    const move = Animated.timing(moving, {
      toValue: length,
      duration: wantsLessMotion() ? 0 : MOTION,
      useNativeDriver: false,
    });
    move.start();
    return () => move.stop();
  }, [moving, length]);
  return moving;
}
