import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';

let hasTouched = false;
/** For the view around everything: the first touch of all can't be a second tap. */
export const noteTouch = () => {
  hasTouched = true;
  return false;
};

/**
 * Lies over what a tap has just brought under the finger, and catches the second tap: who taps twice doesn't mean what
 * came meanwhile.
 */
export function SecondTap({ time = MOTION }: { time?: number }) {
  const [isNew, setNew] = useState(hasTouched);
  useEffect(() => {
    const timer = setTimeout(setNew, time, false);
    return () => clearTimeout(timer);
  }, [time]);
  // Phones leave out a view that draws nothing, unless told not to.
  return isNew && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
