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
export function SecondTap() {
  const [isNew, setNew] = useState(hasTouched);
  useEffect(() => {
    const timer = setTimeout(setNew, MOTION, false);
    return () => clearTimeout(timer);
  }, []);
  return isNew && <View style={StyleSheet.absoluteFill} />;
}
