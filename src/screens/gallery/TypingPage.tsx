import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { BottomPopInput } from '#/components/typing/BottomPopInput';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { useInputMethod } from '#/components/typing/useInputMethod';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { toastHost } from '#/components/ui/ToastHost';
import { Section, Sections } from './Section';

const say = (text: string) => toastHost.show({ text });

const Field = (props: TextInputProps) => (
  <TextInput placeholderTextColor={AppColors.placeholder} {...props} style={[styles.field, props.style]} />
);

/** Where pinyin is typed. */
export function TypingPage() {
  const [text, setText] = useState('');
  useInputMethod();
  return (
    <Sections>
      <Section title="Takes Chinese: type nihao">
        <Field placeholder="Held by its owner" value={text} onChangeText={setText} />
        <Text look="note">{text}</Text>
        <Field placeholder="Holds its text itself" defaultValue="我" />
        <Field placeholder="Several lines" multiline numberOfLines={3} style={styles.lines} />
      </Section>
      <Section title="Takes none">
        <Field placeholder="Password" secureTextEntry />
        <Field placeholder="Number" keyboardType="number-pad" />
      </Section>
      <Section title="Answers from the sheet">
        <BottomPopInput style={TextLooks.body} onChangeText={say} />
        <BottomPopInput
          style={TextLooks.body}
          inputPinyinMode
          defaultValue="ni3"
          initialRowCount={3}
          placeholder="Pinyin with numbers"
        />
        <BottomPopInput disabled style={TextLooks.body} defaultValue="Not to be changed" />
      </Section>
      <Section title="Radicals">
        <Button
          title="Offer them or not"
          kind="light"
          onPress={() => PYIMEManager.enableRadical(!PYIMEManager.isRadicalEnabled())}
        />
      </Section>
      <View style={styles.gap} />
      <Section title="It comes up from under the bar">
        <Field placeholder="At the lower edge" />
      </Section>
    </Sections>
  );
}

const styles = StyleSheet.create({
  field: {
    ...TextLooks.body,
    height: AppSizes.touch,
    paddingHorizontal: AppSizes.paddingSml,
    borderRadius: 6,
    backgroundColor: AppColors.background,
  },
  lines: { height: 88, paddingVertical: AppSizes.paddingSml },
  gap: { height: 220 },
});
