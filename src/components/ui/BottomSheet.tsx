import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native';

import { moveTo, wantsLessMotion } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { initialInsets } from '#/platform/safeArea';
import { t } from '#/translations';
import { Layer } from './Layer';

export type SheetStage = 'gone' | 'open' | 'leaving';

type Props = {
  stage: SheetStage;
  /** What a screen reader says when it opens. */
  label?: string;
  /** The height of the content; the strip below it that the system needs is added. */
  height: number;
  /** The user wants it closed: a tap above the sheet, or the back key. */
  onBack: () => void;
  /** A leaving sheet has left. */
  onGone: () => void;
  children: ReactNode;
};

const rising = Easing.bezier(0.47, 0, 0.745, 0.715);

/** A white sheet that slides up from the lower edge over the dimmed screen. */
export function BottomSheet({ stage, label, height, onBack, onGone, children }: Props) {
  const full = height + initialInsets.bottom;
  const [offset] = useState(() => new Animated.Value(full));
  const latest = useRef({ full, onGone });
  latest.current = { full, onGone };

  useEffect(() => {
    if (stage === 'leaving') {
      const leave = moveTo(offset, latest.current.full + 30);
      leave.start(({ finished }) => finished && latest.current.onGone());
      return;
    }
    offset.setValue(latest.current.full);
    if (stage === 'open') moveTo(offset, 0, rising).start();
  }, [stage, offset]);

  const dimming = offset.interpolate({ inputRange: [0, full], outputRange: [1, 0], extrapolate: 'clamp' });
  const arrival = wantsLessMotion() ? { opacity: dimming } : { transform: [{ translateY: offset }] };
  return (
    <Layer animationType="none" visible={stage !== 'gone'} label={label} onBack={onBack}>
      <Animated.View style={[styles.dim, { opacity: dimming }]} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
        style={styles.above}
        onPress={onBack}
      />
      <View style={{ height: full }}>
        <Animated.View style={[styles.sheet, { height: full }, arrival]}>
          <View style={{ height }}>{children}</View>
        </Animated.View>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(3,3,3,0.2)' },
  above: { flex: 1 },
  sheet: {
    width: '100%',
    backgroundColor: AppColors.cardBackground,
    borderTopLeftRadius: AppSizes.corner,
    borderTopRightRadius: AppSizes.corner,
    overflow: 'hidden',
  },
});
