import { Animated, Easing } from 'react-native';

import { system } from '#/platform/system';

/** How long anything of the app takes to come or go. */
export const MOTION = 200;

/** Moves a value the way everything in the app moves: quick at first, coming gently to rest. */
export const moveTo = (
  value: Animated.Value,
  toValue: number,
  easing = Easing.bezier(0.39, 0.575, 0.565, 1),
) => Animated.timing(value, { toValue, duration: MOTION, easing, useNativeDriver: system.nativeDriver });
