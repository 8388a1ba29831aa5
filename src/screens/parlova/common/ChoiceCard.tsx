import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Card } from '#/components/ui/Card';
import { Text } from '#/components/ui/Text';
import { Icon } from '#/platform/icons';

type Props = { checked: boolean; title: string; onPress: () => void; children?: ReactNode };

/** One of several cards of which one holds. */
export const ChoiceCard = ({ checked, title, onPress, children }: Props) => (
  <Card row accessibilityRole="radio" aria-checked={checked} onPress={onPress}>
    <View style={styles.texts}>
      <Text look="strong">{title}</Text>
      {children}
    </View>
    <View style={[styles.box, checked && styles.checked]}>
      {checked && <Icon name="checkmark" size={16} color={AppColors.textWhite} />}
    </View>
  </Card>
);

const styles = StyleSheet.create({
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
