import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { system } from '#/platform/system';

type Props = { backgroundColor?: string; width?: number; height?: number };

const FADE = 100;

/** Marks where the next input goes. It blinks by itself: its owner isn't drawn again. */
export function BlinkingCursor({ backgroundColor = 'black', width = 2, height = 24 }: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: FADE, useNativeDriver: system.nativeDriver });
    const rest = () => Animated.delay(FADE);
    const blinking = Animated.loop(Animated.stagger(400, [fade(1), rest(), fade(0), rest()]));
    blinking.start();
    return () => blinking.stop();
  }, [opacity]);
  return (
    <Animated.View style={{ opacity }}>
      <View style={{ width, height, backgroundColor }} />
    </Animated.View>
  );
}
