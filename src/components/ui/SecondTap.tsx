import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';

/**
 * Lies over what a tap has just brought under the finger, and catches the second tap: who taps twice doesn't mean what
 * came meanwhile.
 */
export function SecondTap() {
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setNew, MOTION, false);
    return () => clearTimeout(timer);
  }, []);
  return isNew && <View style={StyleSheet.absoluteFill} />;
}
