import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

const kinds = {
  /** The one thing that most people will do. */
  primary: { color: AppColors.textWhite, backgroundColor: AppColors.action },
  light: { color: AppColors.textPrimary, backgroundColor: '#ececee' },
  success: { color: AppColors.textWhite, backgroundColor: AppColors.ground.success },
  danger: { color: AppColors.textWhite, backgroundColor: AppColors.ground.danger },
  /** Text alone. */
  plain: { color: AppColors.action, backgroundColor: 'transparent' },
};

export type ButtonProps = Omit<TouchableProps, 'children' | 'style'> & {
  title?: string;
  /** Stands in place of the title. */
  children?: ReactNode;
  kind?: keyof typeof kinds;
  icon?: IconName;
  /** 36 high instead of 44; it still answers a touch beside it. */
  small?: boolean;
  rounded?: boolean;
  /** Shows a spinner and can't be pressed. */
  busy?: boolean;
  /** Stands in place of the system's spinner. */
  spinner?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export function Button({
  title,
  children,
  kind = 'primary',
  icon,
  small = false,
  rounded = false,
  busy = false,
  spinner,
  disabled,
  style,
  textStyle,
  ...props
}: ButtonProps) {
  const { color, backgroundColor } = kinds[kind];
  return (
    <Touchable
      aria-busy={busy}
      {...props}
      disabled={disabled || busy}
      hitSlop={small ? 4 : undefined}
      style={[styles.button, small && styles.small, rounded && styles.rounded, { backgroundColor }, style]}
    >
      {busy && (spinner ?? <ActivityIndicator size="small" color={color} style={styles.spinner} />)}
      {icon && !busy && (
        <View style={styles.icon}>
          <Icon name={icon} size={20} color={color} />
        </View>
      )}
      {children ?? (
        <Text numberOfLines={1} style={[styles.text, { color }, textStyle]}>
          {title}
        </Text>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: AppSizes.touch,
    paddingHorizontal: AppSizes.padding,
    borderRadius: 8,
  },
  small: { minHeight: 36, paddingHorizontal: 14 },
  rounded: { borderRadius: AppSizes.touch / 2 },
  text: { fontSize: 16, lineHeight: 22, fontWeight: '600', textAlign: 'center', flexShrink: 1 },
  icon: { marginRight: 8 },
  spinner: { marginRight: 8 },
});
