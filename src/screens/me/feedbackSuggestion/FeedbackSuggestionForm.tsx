import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { FieldProblem } from '#/components/form/FieldProblem';
import { FormScroll } from '#/components/form/FormColumn';
import { SubmitButton } from '#/components/form/SubmitButton';
import { TextInput } from '#/components/ui/TextInput';

const fields = [
  { name: 'title', label: 'titleNotExceed', missing: 'titleRequired', maxLength: 50, height: 76 },
  { name: 'content', label: 'contentNotExceed', missing: 'contentRequired', maxLength: 500, height: 180 },
] as const;

export type FeedbackText = Record<(typeof fields)[number]['name'], string>;

type Props = {
  t: (key: string) => string;
  isSending: boolean;
  onSubmit: (text: FeedbackText) => void;
};

/** A title and what there is to say. Neither may be blank, and both are sent as they were typed. */
export function FeedbackSuggestionForm({ t, isSending, onSubmit }: Props) {
  const [text, setText] = useState<FeedbackText>({ title: '', content: '' });
  // The first press on the button shows what is missing; from then on it goes as soon as something is typed.
  const [isChecked, setChecked] = useState(false);
  const scroll = useContext(FormScroll);
  const isMissing = (name: keyof FeedbackText) => text[name].trim() === '';

  const submit = () => {
    setChecked(true);
    if (!fields.some(({ name }) => isMissing(name))) onSubmit(text);
    else if (isMissing('title')) scroll(0);
  };
  return (
    <>
      {fields.map(({ name, label, missing, maxLength, height }) => (
        <View key={name} style={styles.field}>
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
          {isChecked && isMissing(name) && <FieldProblem text={t(missing)} />}
        </View>
      ))}
      <SubmitButton title={t('submit')} isLoading={isSending} onPress={submit} />
    </>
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
