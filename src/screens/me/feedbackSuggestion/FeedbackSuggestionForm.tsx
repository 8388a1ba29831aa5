import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

import { hostState } from '#/common/hostState';
import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { FieldWithProblem, Form, SubmitButton } from '#/components/form/Form';
import type { Rule } from '#/components/form/formRules';
import { TextInput } from '#/components/ui/TextInput';
import type { Translation } from '#/translations/keys';

const fields = [
  { name: 'title', label: 'titleNotExceed', missing: 'titleRequired', maxLength: 50, height: 76 },
  { name: 'content', label: 'contentNotExceed', missing: 'contentRequired', maxLength: 500, height: 180 },
] as const;

export type FeedbackText = Record<(typeof fields)[number]['name'], string>;

type Refused = {
  userId: string | null;
  text: FeedbackText;
  /** From which it was sent. */
  form: object;
};

/** What was refused last, until its writer has it in the form again. */
export const refused = hostState<Refused | null>(null);

type Props = {
  t: Translation<'screens.me.feedbackSuggestion'>['t'];
  userId: string | null;
  isSending: boolean;
  onSubmit: (text: FeedbackText) => void;
};

const rules = fields.map(
  ({ name, missing }): Rule<FeedbackText, (typeof fields)[number]['missing']> => [
    missing,
    (text) => text[name].trim() === '',
    name,
  ],
);

/** A title and what there is to say. Neither may be blank, and both are sent as they were typed. */
export function FeedbackSuggestionForm({ t, userId, isSending, onSubmit }: Props) {
  const [text, setText] = useState<FeedbackText>({ title: '', content: '' });
  const returned = refused.use();
  const takeOver = useEffectEvent((before: typeof returned) => {
    if (before?.userId !== userId || text.title || text.content) return;
    setText(before.text);
    refused.set(null);
  });
  useEffect(() => takeOver(returned), [returned]);
  return (
    <Form t={t} values={text} rules={rules} isSending={isSending} onSubmit={onSubmit}>
      {fields.map(({ name, label, maxLength, height }) => (
        <FieldWithProblem key={name} name={name} style={styles.field}>
          <TextInput
            multiline
            maxLength={maxLength}
            placeholder={t(label)}
            placeholderTextColor={AppColors.placeholder}
            accessibilityLabel={t(label)}
            value={text[name]}
            onChangeText={(typed) => setText({ ...text, [name]: typed })}
            style={[styles.input, { height }]}
          />
        </FieldWithProblem>
      ))}
      <SubmitButton title={t('submit')} />
    </Form>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: AppSizes.paddingSml },
  input: {
    ...TextLooks.body,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    textAlignVertical: 'top',
    backgroundColor: AppColors.cardBackground,
  },
});
