import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from './Text';
import { Touchable } from './Touchable';

type Props<T> = {
  options: readonly { value: T; label: string }[];
  /** No option is marked while none has this value. */
  value: T | null | undefined;
  onChange: (value: T) => void;
  disabled?: boolean;
  /** Short ones may stand beside each other. */
  columns?: number;
  style?: StyleProp<ViewStyle>;
};

/** A few choices, each on its own row, of which one holds. */
export const RadioGroup = <T extends string | number>({
  options,
  value,
  onChange,
  disabled,
  columns = 1,
  style,
}: Props<T>) => (
  <View accessibilityRole="radiogroup" style={[styles.group, style]}>
    {options.map((option) => {
      const checked = option.value === value;
      return (
        <Touchable
          key={option.value}
          accessibilityRole="radio"
          aria-checked={checked}
          disabled={disabled}
          style={[styles.option, { width: `${100 / columns}%` }]}
          onPress={() => onChange(option.value)}
        >
          <View style={[styles.ring, checked && styles.checked]}>
            {checked && <View style={styles.dot} />}
          </View>
          <Text look="body" style={styles.label}>
            {option.label}
          </Text>
        </Touchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap' },
  option: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml, minHeight: AppSizes.touch },
  ring: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 1.5,
    borderColor: AppColors.outline,
    backgroundColor: AppColors.cardBackground,
  },
  checked: { borderColor: AppColors.action },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: AppColors.action },
  label: { flexShrink: 1 },
});
