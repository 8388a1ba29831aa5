import { createContext, type ReactNode, useContext } from 'react';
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
  /** The second one, beside or without a green one. */
  outline: {
    color: AppColors.ground.success,
    backgroundColor: AppColors.cardBackground,
    borderColor: AppColors.ground.success,
    borderWidth: 1,
  },
  light: { color: AppColors.textPrimary, backgroundColor: AppColors.light },
  success: { color: AppColors.textWhite, backgroundColor: AppColors.ground.success },
  danger: { color: AppColors.textWhite, backgroundColor: AppColors.ground.danger },
  /** Text alone, for the third choice. */
  plain: { color: AppColors.link, backgroundColor: 'transparent' },
};

/** The corners of the buttons: round ends, except in dialogs, which set their own. */
export const ButtonCorners = createContext(25);

export type ButtonProps = Omit<TouchableProps, 'children' | 'style'> & {
  title?: string;
  /** Stands in place of the title. */
  children?: ReactNode;
  kind?: keyof typeof kinds;
  icon?: IconName;
  /** 36 high instead of 44; it still answers a touch beside it. */
  small?: boolean;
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
  busy = false,
  spinner,
  disabled,
  style,
  textStyle,
  ...props
}: ButtonProps) {
  const { color, ...ground } = kinds[kind];
  const borderRadius = useContext(ButtonCorners);
  return (
    <Touchable
      aria-busy={busy}
      {...props}
      disabled={disabled || busy}
      hitSlop={small ? 4 : undefined}
      style={[styles.button, small && styles.small, ground, { borderRadius }, style]}
    >
      {busy && (spinner ?? <ActivityIndicator size="small" color={color} style={styles.spinner} />)}
      {icon && !busy && (
        <View style={styles.icon}>
          <Icon name={icon} size={20} color={color} />
        </View>
      )}
      {children ?? (
        <Text
          look="strong"
          numberOfLines={1}
          style={[styles.text, small && styles.smallText, { color }, textStyle]}
        >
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
  },
  small: { minHeight: 36, paddingHorizontal: AppSizes.edge },
  text: { textAlign: 'center', flexShrink: 1 },
  smallText: { fontSize: 14, lineHeight: 20 },
  icon: { marginRight: 8 },
  spinner: { marginRight: 8 },
});
