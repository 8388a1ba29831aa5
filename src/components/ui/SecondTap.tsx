import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';
import { focus } from '#/platform/focus';

let lastTouch = 0;
/** For the view around everything: the first touch of all can't be a second tap. */
export const noteTouch = () => {
  lastTouch = Date.now();
  return false;
};

/**
 * So long a finger may be on its way to what stood where a page has just moved by itself. Quick students press every 0.8 s:
 * their next press counts, unless the page has moved just before it.
 */
export function timeOnItsWay() {
  const left = lastTouch + 700 - Date.now();
  return left > 0 ? Math.min(500, Math.max(300, left)) : 500;
}

/**
 * Lies over what a tap has just brought under the finger, and catches the second tap: who taps twice doesn't mean what
 * came meanwhile.
 */
export function SecondTap({ time = MOTION }: { time?: number }) {
  const [isNew, setNew] = useState(lastTouch > 0);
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
