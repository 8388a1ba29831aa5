import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Pressable, StyleSheet, View } from 'react-native';

import { moveTo, wantsLessMotion } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { initialInsets } from '#/platform/safeArea';
import { t } from '#/translations';
import { KeyboardAvoidingView } from './KeyboardAvoidingView';
import { Layer } from './Layer';

export type SheetStage = 'gone' | 'open' | 'leaving';

type Props = {
  stage: SheetStage;
  /** What a screen reader says when it opens. */
  label?: string;
  /** The height of the content with the handle; the strip below it that the system needs is added. */
  height: number;
  /** A handle stands above the content: who drags it down closes the sheet. */
  hasHandle?: boolean;
  /** How high the sheet becomes when its handle is dragged up. */
  tallHeight?: number;
  /** When false, it is there at once. */
  rises?: boolean;
  /** The user wants it closed: a tap above the sheet, the handle dragged down, or the back key. */
  onBack: () => void;
  /** It has risen. */
  onOpened?: () => void;
  /** A leaving sheet has left. */
  onGone: () => void;
  children: ReactNode;
};

const rising = Easing.bezier(0.47, 0, 0.745, 0.715);

/** A white sheet that slides up from the lower edge over the dimmed screen, and stays above the keyboard. */
export function BottomSheet({
  stage,
  label,
  height,
  hasHandle = false,
  tallHeight = height,
  rises = true,
  onBack,
  onOpened,
  onGone,
  children,
}: Props) {
  const [isTall, setTall] = useState(false);
  const ownHeight = isTall ? tallHeight : height;
  const full = ownHeight + initialInsets.bottom;
  const [offset] = useState(() => new Animated.Value(full));
  /** How far a tall sheet lies below its place when only its usual height shows. */
  const lowered = tallHeight - height;
  const latest = useRef({ full, isTall, lowered, onBack, onOpened, onGone });
  latest.current = { full, isTall, lowered, onBack, onOpened, onGone };

  useEffect(() => {
    if (stage === 'leaving') {
      const leave = moveTo(offset, latest.current.full + 30);
      leave.start(({ finished }) => finished && latest.current.onGone());
      return;
    }
    setTall(false);
    offset.setValue(stage === 'open' && !rises ? 0 : latest.current.full);
    if (stage === 'open')
      moveTo(offset, 0, rising).start(({ finished }) => finished && latest.current.onOpened?.());
  }, [stage, rises, offset]);

  const [handle] = useState(() => {
    let start = 0;
    const restAt = (place: number) =>
      moveTo(offset, place).start(({ finished }) => {
        if (!finished || place !== latest.current.lowered) return;
        // A phone writes the end of the movement into the offset right after this.
        queueMicrotask(() => {
          setTall(false);
          offset.setValue(0);
        });
      });
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: () => {
        // Under the finger it has its whole height at once; what doesn't show yet waits below the edge.
        start = latest.current.isTall ? 0 : latest.current.lowered;
        setTall(true);
        offset.setValue(start);
      },
      onPanResponderMove: (_, { dy }) => offset.setValue(Math.max(0, start + dy)),
      onPanResponderRelease: (_, { dy, vy }) => {
        const { full, lowered, onBack } = latest.current;
        const aim = start + dy + vy * 100;
        if (aim > (lowered + full) / 2) onBack();
        else restAt(aim > lowered / 2 ? lowered : 0);
      },
      onPanResponderTerminate: () => restAt(start),
    });
  });

  const dimming = offset.interpolate({
    inputRange: [isTall ? lowered : 0, full],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });
  const arrival = wantsLessMotion() ? { opacity: dimming } : { transform: [{ translateY: offset }] };
  return (
    <Layer animationType="none" visible={stage !== 'gone'} label={label} onBack={onBack}>
      <Animated.View style={[styles.dim, { opacity: dimming }]} />
      <KeyboardAvoidingView style={styles.fill} keyboardVerticalOffset={-initialInsets.bottom}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
          style={styles.fill}
          onPress={onBack}
        />
        <View style={{ height: full }}>
          <Animated.View style={[styles.sheet, { height: full }, arrival]}>
            <View style={{ height: ownHeight }}>
              {hasHandle && (
                <View {...handle.panHandlers} style={styles.handle}>
                  <View style={styles.grip} />
                </View>
              )}
              {children}
            </View>
          </Animated.View>
        </View>
      </KeyboardAvoidingView>
    </Layer>
  );
}

const HANDLE = 30;
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(3,3,3,0.2)' },
  fill: { flex: 1 },
  sheet: {
    width: '100%',
    backgroundColor: AppColors.cardBackground,
    borderTopLeftRadius: AppSizes.corner,
    borderTopRightRadius: AppSizes.corner,
    overflow: 'hidden',
  },
  handle: { height: HANDLE, alignItems: 'center', justifyContent: 'center', userSelect: 'none' },
  grip: { width: 36, height: 5, borderRadius: 2.5, backgroundColor: AppColors.border },
});
