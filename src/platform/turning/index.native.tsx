import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { repeat } from '#/common/motion';
import type { TurningProps } from './types';

/** A view that turns, once a second, for as long as it is there. */
export function Turning({ rest, style, ...props }: TurningProps) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turning = repeat(progress, 1000);
    const begin = setTimeout(() => turning.start(), rest);
    return () => {
      clearTimeout(begin);
      turning.stop();
    };
  }, [progress, rest]);
  const rotate = progress.interpolate({
    inputRange: [0, 1],
    outputRange: ['0deg', '360deg'],
    extrapolate: 'clamp',
  });
  return <Animated.View {...props} style={[style, { transform: [{ rotate }] }]} />;
}
