import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { useForm } from './Form';

/** The white block in which the fields of a form stand. The return key leads from each to the next. */
export const FormBlock = ({ children }: { children: ReactNode }) => (
  <View style={styles.block}>{children}</View>
);

type RowProps = {
  icon: IconName;
  /** No other row follows. */
  last?: boolean;
  isFocused?: boolean;
  onPress?: () => void;
  children: ReactNode;
};

/** A row of a form. */
export function FormRow({ icon, last, isFocused, onPress, children }: RowProps) {
  const row = (
    <>
      <Icon name={icon} size={21} color={isFocused ? AppColors.link : AppColors.outline} />
      <View style={[styles.content, !last && styles.line]}>{children}</View>
    </>
  );
  return onPress ? (
    <Touchable style={styles.row} onPress={onPress}>
      {row}
    </Touchable>
  ) : (
    <View style={styles.row}>{row}</View>
  );
}

type Props = Omit<TextInputProps, 'placeholder'> & {
  label: string;
  icon: IconName;
  /** No other field follows. */
  last?: boolean;
  /** Stands before the input. */
  before?: ReactNode;
  /** Another input than the app's own. */
  input?: typeof TextInput;
  /** Stands behind the input. */
  children?: ReactNode;
};
type KindProps = Omit<Props, 'icon'> & { icon?: IconName };

/** A row of an account form in which one thing is typed. */
export function FormField({
  label,
  icon,
  last,
  before,
  input: Input = TextInput,
  children,
  ...props
}: Props) {
  const { inputs: all, submit } = useForm();
  const own = useRef<TextInput>(null);
  const [isFocused, setFocused] = useState(false);
  useEffect(() => {
    const input = own.current;
    if (!input) return;
    all.add(input);
    return () => void all.delete(input);
  }, [all]);
  const goOn = () => {
    const inputs = [...all];
    const next = inputs[inputs.indexOf(own.current as TextInput) + 1];
    if (next) next.focus();
    else submit();
  };
  return (
    <FormRow icon={icon} last={last} isFocused={isFocused}>
      {before}
      <Input
        {...formInput}
        ref={own}
        returnKeyType={last ? 'go' : 'next'}
        submitBehavior={last ? 'blurAndSubmit' : 'submit'}
        onSubmitEditing={goOn}
        {...props}
        onFocus={(event) => {
          setFocused(true);
          props.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          props.onBlur?.(event);
        }}
        placeholder={label}
        accessibilityLabel={label}
      />
      {children}
    </FormRow>
  );
}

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
  block: { borderRadius: AppSizes.corner, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: AppSizes.edge },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginLeft: AppSizes.edge,
    paddingRight: AppSizes.paddingSml,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
});

/** The properties that every input of an account form has. */
export const formInput = {
  autoCapitalize: 'none',
  autoCorrect: false,
  placeholderTextColor: AppColors.placeholder,
  underlineColorAndroid: 'transparent',
  style: {
    flex: 1,
    minWidth: 0,
    minHeight: AppSizes.touch,
    padding: 0,
    color: AppColors.textPrimary,
    fontSize: TextLooks.body.fontSize,
  },
} as const;
