import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { moveTo } from '#/common/motion';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ProgressBar } from '#/components/ui/ProgressBar';
import { useIsLong } from '#/components/ui/useIsLong';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';

const t = textsOf('screens.homework.homeworkunit');

/** Most results are taken at once: nothing flickers for those. */
const PATIENCE = 300;

/** Keeps fingers off an exercise while work is on its way. `progress` tells how much of it has arrived, from 0 to 1. */
export function WaitOverlay({ progress = 1 }: { progress?: number }) {
  const isLong = useIsLong(PATIENCE);
  return (
    // At first it draws nothing, and phones leave out such a view unless told not to.
    <View aria-busy collapsable={false} style={StyleSheet.absoluteFill}>
      {isLong && <Notice progress={progress} />}
    </View>
  );
}

function Notice({ progress }: { progress: number }) {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => moveTo(shown, 1).start(), [shown]);
  return (
    <Animated.View style={[styles.notice, { opacity: shown }]}>
      {progress === 1 ? (
        <LoadingIndicator useNativeLoading={false} />
      ) : (
        <ProgressBar progress={progress} text={t('processing')} />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  notice: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.wait,
  },
});
