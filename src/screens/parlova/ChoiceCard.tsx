import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';

type Props = { checked: boolean; title: string; onPress: () => void; children?: ReactNode };

/** One of several cards of which one holds. */
export const ChoiceCard = ({ checked, title, onPress, children }: Props) => (
  <Touchable accessibilityRole="radio" aria-checked={checked} style={styles.card} onPress={onPress}>
    <View style={styles.texts}>
      <Text look="strong">{title}</Text>
      {children}
    </View>
    <View style={[styles.box, checked && styles.checked]}>
      {checked && <Icon name="checkmark" size={16} color={AppColors.textWhite} />}
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.edge,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  texts: { flex: 1, gap: 2 },
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: AppColors.outline,
  },
  checked: { borderColor: AppColors.action, backgroundColor: AppColors.action },
});
