import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { LiftContext } from '#/components/typing/keyboardRoom';
import { ScreenIsShown } from '#/components/ui/Layer';
import { Text } from '#/components/ui/Text';
import type { TextInput } from '#/components/ui/TextInput';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { keyboard } from '#/platform/keyboard';
import type { FieldRules, Rule } from './formRules';
import { SpinnerButton } from './SpinnerButton';

type FormState = {
  /** The inputs from top to bottom: the return key leads from each to the next, and from the last to `submit`. */
  inputs: Set<TextInput>;
  isSending: boolean;
  submit: () => void;
  /** Says which of these rules is broken, and tells whether none is. */
  check: (rules: FieldRules, messageTime?: number) => boolean;
  /** What is wrong, by the names of the fields below which it is said. */
  problems: Record<string, string>;
  fields: Record<string, View | null>;
};

const FormContext = createContext<FormState>({
  inputs: new Set(),
  isSending: false,
  submit: () => {},
  check: () => true,
  problems: {},
  fields: {},
});
export const useForm = () => useContext(FormContext);

type Props<Values, Text extends string> = {
  t: (key: Text) => string;
  values: Values;
  rules?: readonly Rule<Values, Text>[];
  /** It is under way: nothing sends it once more. */
  isSending?: boolean;
  /** Is called once no rule is broken. */
  onSubmit: (values: Values) => void;
  /** How long a message about a broken rule stays, in milliseconds. */
  messageTime?: number;
  children: ReactNode;
};

/**
 * Fields, the rules that hold for them, and the `SubmitButton`. A broken rule that names its field is told of below
 * that, until something is typed or ticked there; what is said of another choice stays until the next press on the button.
 * The others make a message, one at a time.
 */
export function Form<Values, Text extends string>({
  t,
  values,
  rules = [],
  isSending = false,
  onSubmit,
  messageTime,
  children,
}: Props<Values, Text>) {
  const [inputs] = useState(() => new Set<TextInput>());
  /** What is wrong, and with which values. */
  const [said, say] = useState({ problems: {} as Record<string, string>, values });
  const isTypedAnew = (name: string) => {
    const value = values[name as keyof Values];
    return ['string', 'boolean'].includes(typeof value) && value !== said.values[name as keyof Values];
  };
  const problems = Object.fromEntries(Object.entries(said.problems).filter(([name]) => !isTypedAnew(name)));
  const fields = useRef<Record<string, View | null>>({});
  const page = useContext(LiftContext);

  const takeMessageAway = useRef(() => {});
  const isShown = useContext(ScreenIsShown);
  useEffect(() => (isShown ? () => takeMessageAway.current() : undefined), [isShown]);

  const check = (rules: readonly Rule<Values, Text>[], duration = messageTime) => {
    // What is said isn't to lie below it.
    keyboard.dismiss();
    takeMessageAway.current();
    const broken = rules.filter(([, isBroken]) => isBroken(values));
    // The first rule of each field counts.
    const found = broken.map(([text, , field = '']) => [field, t(text)]);
    say({ problems: Object.fromEntries(found.reverse()), values });
    const [first] = broken;
    if (!first) return true;
    const [text, , field] = first;
    if (field) page.show?.(fields.current[field]);
    else takeMessageAway.current = ToastHelper.danger({ text: t(text), duration, untilTyping: true });
    return false;
  };
  const submit = () => {
    if (!isSending && check(rules)) onSubmit(values);
  };
  return (
    <FormContext value={{ inputs, isSending, submit, check, problems, fields: fields.current }}>
      {children}
    </FormContext>
  );
}

type FieldProps = {
  /** As the rules call it. */
  name: string;
  /** What else is wrong with it, such as the service's refusal. */
  problem?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A field with what is wrong right below it. */
export function FieldWithProblem({ name, problem, style, children }: FieldProps) {
  const { problems, fields } = useForm();
  const text = problems[name] ?? problem;
  return (
    <View
      ref={(view) => {
        fields[name] = view;
      }}
      style={style}
    >
      {children}
      {text ? (
        <Text look="note" accessibilityRole="alert" style={styles.problem}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

type SubmitProps = { title: string; style?: StyleProp<ViewStyle> };

/** The button below the fields. It keeps its colour while it waits. */
export function SubmitButton({ title, style }: SubmitProps) {
  const { isSending, submit } = useForm();
  return (
    <SpinnerButton title={title} isLoading={isSending} style={[styles.submit, style]} onPress={submit} />
  );
}

const styles = StyleSheet.create({
  problem: {
    marginTop: AppSizes.paddingXs,
    paddingHorizontal: AppSizes.paddingXs,
    color: AppColors.ground.danger,
  },
  submit: {
    minHeight: 50,
    marginTop: AppSizes.padding,
    marginBottom: AppSizes.paddingSml,
    backgroundColor: AppColors.action,
  },
});
