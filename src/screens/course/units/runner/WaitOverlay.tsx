import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { moveTo } from '#/common/motion';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ProgressBar } from '#/components/ui/ProgressBar';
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
      {progress === 1 ? (
        <LoadingIndicator useNativeLoading={false} />
      ) : (
        <ProgressBar progress={progress} text={t('processing')} />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.wait,
  },
});
