import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, type View } from 'react-native';

import { moveTo, wantsLessMotion } from '#/common/motion';

/** Lets a new look come softly over the one that is `settled`. When there is none any more, the old one goes at once. */
export function useFadeIn<Look>(look: Look | undefined) {
  const [settled, settle] = useState(look);
  const opacity = useRef(new Animated.Value(1)).current;
  useLayoutEffect(() => {
    if (look === settled) return;
    if (look === undefined || wantsLessMotion()) return settle(look);
    opacity.setValue(0);
    const fade = moveTo(opacity, 1);
    fade.start(({ finished }) => finished && settle(look));
    return () => fade.stop();
  }, [look, settled, opacity]);
  return { settled, opacity };
}

/** A place in the window. */
export type Spot = { x: number; y: number };

export const spotOf = ({ currentTarget }: GestureResponderEvent): Spot =>
  currentTarget.getBoundingClientRect();

/** Brings something to its place from where it was taken, once for each `start`. */
export function useFlight(start: Spot | undefined) {
  const place = useRef<View>(null);
  const way = useRef(new Animated.ValueXY()).current;
  const last = useRef<Spot>(undefined);
  useLayoutEffect(() => {
    if (!start || start === last.current || !place.current || wantsLessMotion()) return;
    last.current = start;
    const { x, y } = place.current.getBoundingClientRect();
    way.setValue({ x: start.x - x, y: start.y - y });
    moveTo(way.x, 0).start();
    moveTo(way.y, 0).start();
  }, [start, way]);
  return { place, onTheWay: { transform: way.getTranslateTransform() } };
}

/** Lets something in a list glide to its new place when others have come or gone. It fades in when it is new itself. */
export function useGlide() {
  const place = useRef<View>(null);
  const way = useRef(new Animated.Value(0)).current;
  const opacity = useRef(new Animated.Value(0)).current;
  const last = useRef<number>(undefined);
  useLayoutEffect(() => moveTo(opacity, 1).start(), [opacity]);
  useLayoutEffect(() => {
    const now = place.current?.offsetTop ?? 0;
    const before = last.current ?? now;
    last.current = now;
    if (before === now || wantsLessMotion()) return;
    way.setValue(before - now);
    moveTo(way, 0).start();
  });
  return { place, gliding: { opacity, transform: [{ translateY: way }] } };
}
