import { useEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';

import { repeat } from '#/common/motion';

type Props = { backgroundColor?: string; width?: number; height?: number };

const PERIOD = 1300;
/** It comes and goes within 100 ms. */
const blink = {
  inputRange: [0, 100, 800, 900, PERIOD].map((moment) => moment / PERIOD),
  outputRange: [0, 1, 1, 0, 0],
};

/** Marks where the next input goes. It blinks by itself: its owner isn't drawn again. */
export function BlinkingCursor({ backgroundColor = 'black', width = 2, height = 24 }: Props) {
  const [time] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const blinking = repeat(time, PERIOD, Easing.linear);
    blinking.start();
    return () => blinking.stop();
  }, [time]);
  const opacity = time.interpolate(blink);
  return (
    <Animated.View style={{ opacity }}>
      <View style={{ width, height, backgroundColor }} />
    </Animated.View>
  );
}
