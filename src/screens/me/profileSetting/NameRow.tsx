import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { formInput } from '#/components/form/FormField';
import { checkForm, type Rule } from '#/components/form/formRules';
import { useFleeting } from '#/components/form/useFleeting';
import { SettingRow } from '#/components/ui/SettingRow';
import { Text } from '#/components/ui/Text';
import { TextInput } from '#/components/ui/TextInput';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Icon } from '#/platform/icons';
import type { TextKey, Translation } from '#/translations/keys';

const TOO_LONG = 'invalidNameLengthNote';
const rules: Rule<string, TextKey<'screens.me.profileSetting'>>[] = [
  ['inputInvalidFirstNameNote', (name) => !name],
  ['firstNameSpace', (name) => !name.trim()],
  [TOO_LONG, (name) => name.trimEnd().length > 20],
];

type Props = {
  t: Translation<'screens.me.profileSetting'>['t'];
  name: string;
  isSaving: boolean;
  onSave: (name: string) => void;
};

/** The name, which is changed where it stands: leaving the field saves it, and so does leaving the screen. */
export function NameRow({ t, name, isSaving, onSave }: Props) {
  const [text, setText] = useState(name);
  const [problem, showProblem] = useFleeting<string>(5000);
  useEffect(() => setText(name), [name]);

  const isTyping = useRef(false);
  const type = (typed: string) => {
    isTyping.current = true;
    showProblem();
    setText(typed);
  };
  const save = () => {
    isTyping.current = false;
    const isFine = checkForm(text, rules, (key) => {
      showProblem(t(key));
      if (key === TOO_LONG) ToastHelper.danger({ text: t(key), untilTyping: true });
    });
    if (!isFine) return;
    // Phones write a blank behind each word that they offer. Nobody sees it.
    const typed = text.trimEnd();
    setText(typed);
    if (typed !== name.trimEnd()) onSave(typed);
  };
  // On a phone the field keeps the focus when the arrow back is pressed, and goes without a word.
  const leave = useEffectEvent(() => {
    if (isTyping.current) save();
  });
  useEffect(() => () => leave(), []);

  return (
    <>
      <SettingRow
        label={t('userName')}
        last={problem !== undefined}
        value={
          <View style={styles.value}>
            <TextInput
              {...formInput}
              autoCapitalize="words"
              style={styles.input}
              accessibilityLabel={t('userName')}
              maxLength={21}
              returnKeyType="done"
              editable={!isSaving}
              value={text}
              onChangeText={type}
              onBlur={save}
            />
            <View style={styles.sign}>
              {isSaving ? (
                <ActivityIndicator size="small" color={AppColors.accent} />
              ) : (
                <Icon name="pencil" size={16} color={AppColors.outline} />
              )}
            </View>
          </View>
        }
      />
      {problem && (
        <Text look="note" accessibilityRole="alert" style={styles.problem}>
          {problem}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  value: {
    width: '62%',
    flexDirection: 'row',
    alignItems: 'center',
    // The field is as high as the row.
    marginVertical: -AppSizes.paddingSml,
  },
  // It reaches below the pencil, which many press.
  input: { ...formInput.style, textAlign: 'right', paddingRight: 16 + AppSizes.paddingSml },
  sign: { pointerEvents: 'none', position: 'absolute', right: 0 },
  problem: {
    paddingBottom: AppSizes.paddingSml,
    paddingRight: AppSizes.edge,
    marginLeft: AppSizes.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    textAlign: 'right',
    color: AppColors.ground.danger,
  },
});
