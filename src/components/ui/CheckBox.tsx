import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { Text } from './Text';
import { Touchable } from './Touchable';

type Props = {
  checked: boolean;
  onPress?: () => void;
  /** Stands beside the box and is pressed with it. */
  label?: ReactNode;
  /** For a box without a label of its own. */
  accessibilityLabel?: string;
  round?: boolean;
  color?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A box that is ticked or not. */
export function CheckBox({
  checked,
  label,
  round = false,
  color = AppColors.action,
  style,
  ...props
}: Props) {
  return (
    <Touchable accessibilityRole="checkbox" aria-checked={checked} style={[styles.touch, style]} {...props}>
      <View
        style={[styles.box, round && styles.round, checked && { backgroundColor: color, borderColor: color }]}
      >
        {checked && <Icon name="checkmark" size={16} color={AppColors.textWhite} />}
      </View>
      {typeof label === 'string' ? (
        <Text look="body" style={styles.label}>
          {label}
        </Text>
      ) : (
        label
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touch: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minWidth: AppSizes.touch,
    minHeight: AppSizes.touch,
  },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: 1.5,
    borderColor: AppColors.outline,
    backgroundColor: AppColors.cardBackground,
  },
  round: { borderRadius: 11 },
  label: { flexShrink: 1 },
});
