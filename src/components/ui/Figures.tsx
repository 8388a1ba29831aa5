import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from './Text';

type Figure = { value: number | string; unit?: string; name: string };

/** The numbers that sum something up, on a white card: two beside each other. */
export const Figures = ({ figures }: { figures: Figure[] }) => (
  <View style={styles.card}>
    {figures.map(({ value, unit, name }, i) => (
      <View key={name} style={[styles.figure, i % 2 === 0 && styles.left, i >= 2 && styles.below]}>
        <Text look="large">
          {value}
          {unit ? <Text look="note">{` ${unit}`}</Text> : null}
        </Text>
        <Text look="note">{name}</Text>
      </View>
    ))}
  </View>
);

const hairline = StyleSheet.hairlineWidth;
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  figure: { width: '50%', padding: AppSizes.edge, borderColor: AppColors.border },
  left: { borderRightWidth: hairline },
  below: { borderTopWidth: hairline },
});
