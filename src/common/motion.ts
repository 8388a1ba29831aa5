import { AccessibilityInfo, Animated, Easing } from 'react-native';

import { Logger } from '#/common/Logger';
import { system } from '#/platform/system';

/** How long anything of the app takes to come or go. */
export const MOTION = 200;
/** The course of a movement, as a cubic Bézier curve: quick at first, coming gently to rest. */
export const MOTION_CURVE = [0.39, 0.575, 0.565, 1] as const;

/** Moves a value the way everything in the app moves. */
export const moveTo = (value: Animated.Value, toValue: number, easing = Easing.bezier(...MOTION_CURVE)) =>
  Animated.timing(value, { toValue, duration: MOTION, easing, useNativeDriver: system.nativeDriver });

/** Lets a value go from 0 to 1 again and again. Long lists wait with further rows until all else rests, but not for this. */
export const repeat = (value: Animated.Value, duration: number) =>
  Animated.loop(
    Animated.timing(value, {
      toValue: 1,
      duration,
      useNativeDriver: system.nativeDriver,
      isInteraction: false,
    }),
  );

let isCalm = false;
const setCalm = (on: boolean) => {
  isCalm = on;
};
AccessibilityInfo.isReduceMotionEnabled().then(setCalm, Logger.log);
AccessibilityInfo.addEventListener('reduceMotionChanged', setCalm);

/** Who asked the phone for less motion sees things fade in place, where others see them come from somewhere. */
export const wantsLessMotion = () => isCalm;
