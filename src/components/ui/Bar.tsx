import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';

/** How much of something is done, from 0 to 1. The words above it say the same. */
export const Bar = ({ filled, color = AppColors.accent }: { filled: number; color?: string }) => (
  <View aria-hidden style={styles.bar}>
    <View
      style={[styles.filled, { width: `${100 * Math.min(Math.max(filled, 0), 1)}%`, backgroundColor: color }]}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: AppColors.light },
  filled: { height: 6, borderRadius: 3 },
});
