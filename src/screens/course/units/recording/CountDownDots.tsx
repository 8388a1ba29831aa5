import { StyleSheet, View } from 'react-native';

import { colors } from './colors';

/** A dot for each second that is left before the first line. */
export const CountDownDots = ({ left }: { left: number }) => (
  <View role="timer" aria-label={String(left)} style={styles.dots}>
    {Array.from({ length: left }, (_, i) => (
      <View key={i} style={styles.dot} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, height: 10, marginTop: -10 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.countDown },
});
