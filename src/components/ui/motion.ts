import { Animated, Easing } from 'react-native';

import { system } from '#/platform/system';

/** How long anything of the app takes to come or go. */
export const MOTION = 200;
/** The course of a movement, as a cubic Bézier curve: quick at first, coming gently to rest. */
export const MOTION_CURVE = [0.39, 0.575, 0.565, 1] as const;

/** Moves a value the way everything in the app moves. */
export const moveTo = (value: Animated.Value, toValue: number, easing = Easing.bezier(...MOTION_CURVE)) =>
  Animated.timing(value, { toValue, duration: MOTION, easing, useNativeDriver: system.nativeDriver });
