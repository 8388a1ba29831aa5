import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { moveTo, wantsLessMotion } from '#/common/motion';
import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Footer } from '#/components/ui/Page';
import { initialInsets } from '#/platform/safeArea';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

/** Its button with 15 around it. The strip below it that the system needs comes on top. */
export const FOOTER = AppSizes.touch + 2 * AppSizes.edge;

const ROOM = FOOTER + initialInsets.bottom;

/** Takes the free room over, or gives it back. Null where none is kept. */
const FreeRoom = createContext<((isTaken: boolean) => void) | null>(null);

/** Keeps the bar's room free below an exercise from the start, so that nothing moves when it rises. */
export function AboveFooter({ keepsRoom = true, children }: { keepsRoom?: boolean; children: ReactNode }) {
  const [isTaken, setTaken] = useState(false);
  return (
    <View style={[styles.exercise, keepsRoom && !isTaken && styles.above]}>
      <FreeRoom value={keepsRoom ? setTaken : null}>{children}</FreeRoom>
    </View>
  );
}

/** The free room at the end of what scrolls. So the exercise reaches the lower edge until the bar rises. */
export function RoomForFooter() {
  const take = useContext(FreeRoom);
  useLayoutEffect(() => {
    take?.(true);
    return () => take?.(false);
  }, [take]);
  return take && <View style={styles.room} />;
}

type Props = {
  title?: string;
  /** It covers the room that was kept free for it, so that nothing else moves. */
  isOver?: boolean;
  onContinue: () => void;
};

/** The way on from an exercise. It rises from the lower edge. */
export function ContinueFooter({ title = t('continue'), isOver = false, onContinue }: Props) {
  const [risen] = useState(() => new Animated.Value(0));
  useEffect(() => moveTo(risen, 1).start(), [risen]);
  const translateY = risen.interpolate({ inputRange: [0, 1], outputRange: [FOOTER, 0] });
  return (
    <Animated.View
      style={[
        isOver && styles.over,
        wantsLessMotion() ? { opacity: risen } : { transform: [{ translateY }] },
      ]}
    >
      <Footer style={styles.bar}>
        <Button title={title} style={styles.button} onPress={onContinue} />
      </Footer>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  exercise: { flex: 1 },
  above: { marginBottom: ROOM },
  room: { height: ROOM },
  over: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  bar: { paddingVertical: AppSizes.edge },
  button: { flex: 1, maxWidth: AppSizes.column },
});
