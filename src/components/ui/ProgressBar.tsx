import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from './Text';

type Props = {
  /** From 0 to 1. */
  progress: number;
  /** What is going on. */
  text: string;
};

/** How much of some work is done, on a dark ground. */
export function ProgressBar({ progress, text }: Props) {
  // A share such as 0.57 may lie a hair below its 57 percent.
  const percent = Math.floor(progress * 100 + 1e-6);
  return (
    <View style={styles.progress}>
      <View role="progressbar" aria-valuenow={percent} style={styles.track}>
        <View style={[styles.bar, { width: `${percent}%` }]} />
      </View>
      <Text look="body" style={styles.text}>{`${text} ${percent}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { alignItems: 'center', gap: AppSizes.paddingSml },
  track: {
    width: 200,
    height: 20,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  bar: { height: 20, backgroundColor: '#ffb700' },
  text: { color: AppColors.textWhite },
});
