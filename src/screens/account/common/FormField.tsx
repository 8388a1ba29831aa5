import type { ReactNode } from 'react';

import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import type { IconName } from '#/platform/icons';
import { withoutSpaces } from './checkForm';
import { FormRow, formInput } from './FormRow';

type Props = Omit<TextInputProps, 'placeholder'> & {
  label: string;
  icon: IconName;
  /** Without the line that parts it from the next row. */
  last?: boolean;
  /** Another input than the app's own. */
  input?: typeof TextInput;
  /** Stands behind the input. */
  children?: ReactNode;
};
type KindProps = Omit<Props, 'icon'> & { icon?: IconName };

/** A row of an account form in which one thing is typed. */
export const FormField = ({ label, icon, last, input: Input = TextInput, children, ...props }: Props) => (
  <FormRow icon={icon} last={last}>
    <Input {...formInput} {...props} placeholder={label} accessibilityLabel={label} />
    {children}
  </FormRow>
);

export const EmailField = ({ onChangeText, ...props }: KindProps) => (
  <FormField
    icon="mail-outline"
    maxLength={50}
    keyboardType="email-address"
    onChangeText={(text) => onChangeText?.(withoutSpaces(text))}
    {...props}
  />
);

/** A new password. The content type keeps the system from offering the stored one. */
export const PasswordField = (props: KindProps) => (
  <FormField
    icon="lock-closed-outline"
    maxLength={14}
    secureTextEntry
    textContentType="oneTimeCode"
    {...props}
  />
);
