import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Icon, type IconName } from '#/platform/icons';

/** The white block in which the fields of an account form stand. */
export const FormBlock = ({ children }: { children: ReactNode }) => (
  <View style={styles.block}>{children}</View>
);

type Props = Omit<TextInputProps, 'placeholder'> & {
  label: string;
  icon: IconName;
  /** Without the line that parts it from the next field. */
  last?: boolean;
  /** Another input than the app's own. */
  input?: typeof TextInput;
  /** Stands behind the input. */
  children?: ReactNode;
};
type KindProps = Omit<Props, 'icon'> & { icon?: IconName };

/** A row of an account form in which one thing is typed. */
export const FormField = ({ label, icon, last, input: Input = TextInput, children, ...props }: Props) => (
  <View style={styles.row}>
    <Icon name={icon} size={21} color="#8a98a8" />
    <View style={[styles.content, !last && styles.line]}>
      <Input {...formInput} {...props} placeholder={label} accessibilityLabel={label} />
      {children}
    </View>
  </View>
);

export const withoutSpaces = (text: string) => text.replace(/\s/g, '');

export const EmailField = ({ onChangeText, ...props }: KindProps) => (
  <FormField
    icon="mail-outline"
    maxLength={50}
    keyboardType="email-address"
    onChangeText={(text) => onChangeText?.(withoutSpaces(text))}
    {...props}
  />
);

/** The content type keeps the system from filling in a stored password. */
export const PasswordField = (props: KindProps) => (
  <FormField
    icon="lock-closed-outline"
    maxLength={14}
    secureTextEntry
    textContentType="oneTimeCode"
    {...props}
  />
);

const styles = StyleSheet.create({
  block: { borderRadius: 12, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginLeft: 12,
    paddingRight: 8,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
});

/** The properties that every input of an account form has. */
export const formInput = {
  autoCapitalize: 'none',
  autoCorrect: false,
  placeholderTextColor: '#8b9097',
  underlineColorAndroid: 'transparent',
  style: {
    flex: 1,
    minWidth: 0,
    minHeight: AppSizes.touch,
    padding: 0,
    color: AppColors.textPrimary,
    fontSize: 16,
  },
} as const;
