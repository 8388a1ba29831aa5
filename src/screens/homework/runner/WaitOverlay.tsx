import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { moveTo } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Text } from '#/components/ui/Text';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';

const t = textsOf('screens.homework.homeworkunit');

/** Most results are taken at once: nothing flickers for those. */
const PATIENCE = 300;

/** Keeps fingers off an exercise while work is on its way. `progress` tells how much of it has arrived, from 0 to 1. */
export function WaitOverlay({ progress = 1 }: { progress?: number }) {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timer = setTimeout(() => moveTo(shown, 1).start(), PATIENCE);
    return () => clearTimeout(timer);
  }, [shown]);
  return (
    <Animated.View style={[styles.overlay, { opacity: shown }]}>
      {progress === 1 ? <LoadingIndicator useNativeLoading={false} /> : <ProgressBar progress={progress} />}
    </Animated.View>
  );
}

function ProgressBar({ progress }: { progress: number }) {
  // A share such as 0.57 may lie a hair below its 57 percent.
  const percent = Math.floor(progress * 100 + 1e-6);
  return (
    <View style={styles.progress}>
      <View role="progressbar" aria-valuenow={percent} style={styles.track}>
        <View style={[styles.bar, { width: `${percent}%` }]} />
      </View>
      <Text look="body" style={styles.text}>{`${t('processing')} ${percent}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.wait.ground,
  },
  progress: { alignItems: 'center', gap: AppSizes.paddingSml },
  track: {
    width: 200,
    height: 20,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: colors.wait.track,
  },
  bar: { height: 20, backgroundColor: colors.wait.bar },
  text: { color: AppColors.textWhite },
});
