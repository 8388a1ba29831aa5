import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { repeat } from '#/common/motion';
import { ProgressCircle, type ProgressCircleProps } from './ProgressCircle';

type Props = Omit<ProgressCircleProps, 'rotate'> & {
  /** How long it stands still at first, in milliseconds. */
  rest?: number;
};

/** A ring whose filled part turns, once a second, for as long as it is there. */
export function TurningRing({ rest = 300, ...props }: Props) {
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
  return (
    <Animated.View accessibilityRole="progressbar" style={{ transform: [{ rotate }] }}>
      <ProgressCircle {...props} rotate={0} />
    </Animated.View>
  );
}
