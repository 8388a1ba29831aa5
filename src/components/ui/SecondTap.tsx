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
  return isNew && <View collapsable={false} style={styles.guard} />;
}

// As high as a layer's header and a card's cross: what lies between them and the guard isn't there on a phone.
// In a browser a double click would mark the text below it.
const styles = StyleSheet.create({ guard: { ...StyleSheet.absoluteFill, zIndex: 1, userSelect: 'none' } });
