import { Activity, type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { MOTION, MOTION_CURVE } from '#/common/motion';
import { AppColors } from '#/common/theme';
import { focus } from '../focus';
import type { StackViewProps } from './types';

/** Lets a screen glide into its place from close by; a positive distance is to the right. Touches reach it meanwhile. */
function glideIn(screen: View | null, distance: number) {
  if (!globalThis.matchMedia?.('(prefers-reduced-motion: no-preference)').matches) return;
  (screen as unknown as HTMLElement).animate(
    { opacity: [0.2, 1], transform: [`translateX(${distance}px)`, 'none'] },
    { duration: MOTION, easing: `cubic-bezier(${MOTION_CURVE})` },
  );
}

type PlaceProps = { ref: Ref<View> | null; isCovered: boolean; children: ReactNode };

/** The place of one screen. Who comes back to it has the focus where it was. */
function Place({ ref, isCovered, children }: PlaceProps) {
  const own = useRef<View>(null);
  useImperativeHandle(ref, () => own.current as View, []);
  useLayoutEffect(() => focus.setCovered(own.current, isCovered), [isCovered]);
  return (
    <View ref={own} style={[StyleSheet.absoluteFill, isCovered && styles.covered]}>
      {children}
    </View>
  );
}

/** Draws every open screen, so that each keeps its state, and the next one ahead. It shows the one on top. */
export function StackView({ children, next }: StackViewProps) {
  const top = children.length - 1;
  const topScreen = useRef<View>(null);
  const first = children[0]?.key;
  const before = useRef({ top, first });
  useLayoutEffect(() => {
    const past = before.current;
    before.current = { top, first };
    // After a reset the new screen is simply there, like the first one.
    if (first === past.first && top !== past.top) glideIn(topScreen.current, top > past.top ? 20 : -20);
  }, [top, first]);
  return (
    <View style={[StyleSheet.absoluteFill, styles.stack]}>
      {(next ? [...children, next] : children).map((screen, i) => (
        <Place key={screen.key} ref={i === top ? topScreen : null} isCovered={i !== top}>
          <Activity mode={screen === next ? 'hidden' : 'visible'}>{screen}</Activity>
        </Place>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { overflow: 'hidden', backgroundColor: AppColors.background },
  covered: { display: 'none' },
});
