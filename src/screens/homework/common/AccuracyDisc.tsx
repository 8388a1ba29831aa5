import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { colors } from '../colors';

const measures = {
  /** In the study report, beside the homework's name. */
  small: { size: 56, way: 56, ring: 0, value: 'strong', label: 'tab' },
  /** On a page of its own. The yellow never sinks to the ground, so that 1 % can be seen. */
  large: { size: 120, way: 86, ring: 10, value: 'large', label: 'caption' },
} as const;

type Props = {
  measure: keyof typeof measures;
  /** From 0 to 1; null as long as nobody knows. */
  score: number | null | undefined;
  label: string;
};

/** How much of a homework was right: a disc that fills up like a glass. */
export function AccuracyDisc({ measure, score, label }: Props) {
  const { size, way, ring, ...looks } = measures[measure];
  const percent = Math.max(0, Math.round(100 * (score ?? 0)));
  const disc = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.ring, { padding: ring, borderRadius: size / 2 + ring }]}>
      <View style={[styles.disc, disc]}>
        {percent > 0 && <View style={[styles.filling, { top: Math.trunc((way * (100 - percent)) / 100) }]} />}
        <Text look={looks.value}>{typeof score === 'number' ? `${percent}%` : '- -'}</Text>
        <Text look={looks.label} style={styles.label}>
          {label}
        </Text>
      </View>
    </View>
  );
}

const { empty, filled } = colors.gauge;

const styles = StyleSheet.create({
  ring: { backgroundColor: empty },
  disc: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: empty },
  filling: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: filled },
  label: { color: AppColors.textPrimary },
});
