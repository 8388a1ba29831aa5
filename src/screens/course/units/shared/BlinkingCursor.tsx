import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { system } from '#/platform/system';

type Props = { backgroundColor?: string; width?: number; height?: number };

/** Before it, for `rest` milliseconds, nothing is computed: students may think for long in front of the cursor. */
const fade = (opacity: Animated.Value, toValue: number, rest: number, duration = 100) =>
  Animated.timing(opacity, {
    toValue,
    delay: rest,
    duration,
    useNativeDriver: system.nativeDriver,
    // Long lists don't wait for it with further rows.
    isInteraction: false,
  });

/** Marks where the next input goes. It blinks by itself: its owner isn't drawn again. */
export function BlinkingCursor({ backgroundColor = 'black', width = 2, height = 24 }: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const round = [fade(opacity, 1, 0), fade(opacity, 0, 700), fade(opacity, 0, 400, 0)];
    const blinking = Animated.loop(Animated.sequence(round));
    blinking.start();
    return () => blinking.stop();
  }, [opacity]);
  return (
    <Animated.View style={{ opacity }}>
      <View style={{ width, height, backgroundColor }} />
    </Animated.View>
  );
}
