import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';
import { focus } from '#/platform/focus';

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
  // Phones leave out a view that draws nothing, unless told not to. A tap that nothing takes would close the keyboard.
  return (
    <View
      {...focus.untouched}
      collapsable={false}
      onStartShouldSetResponder={() => true}
      // A browser asks only when the finger leaves what it has pressed.
      onTouchEnd={(event) => event.cancelable && event.preventDefault()}
      // A page never hears the end of a touch whose view has gone meanwhile. So this one stays.
      style={[styles.guard, !isNew && styles.open]}
    />
  );
}

// As high as a layer's header and a card's cross: what lies between them and the guard isn't there on a phone.
// In a browser a double click would mark the text below it.
const styles = StyleSheet.create({
  guard: { ...StyleSheet.absoluteFill, zIndex: 1, userSelect: 'none' },
  open: { pointerEvents: 'none' },
});
