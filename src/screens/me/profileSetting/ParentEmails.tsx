import { Fragment, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { formInput, withoutSpaces } from '#/components/form/FormField';
import { checkForm, type Rule } from '#/components/form/formRules';
import { useFleeting } from '#/components/form/useFleeting';
import { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { Layer } from '#/components/ui/Layer';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
import type { TextKey, Translation } from '#/translations/keys';

const rules: Rule<{ email: string; emails: string[] }, TextKey<'screens.me.profileSetting'>>[] = [
  ['shouldNotContainsSemicolon', ({ email }) => email.includes(';')],
  ['repeatEmail', ({ email, emails }) => emails.includes(email)],
  ['invalidEmail', ({ email }) => !/^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/.test(email)],
];

const MESSAGE_TIME = 3000;

type Props = {
  t: Translation<'screens.me.profileSetting'>['t'];
  visible: boolean;
  emails: string[];
  /** How the latest save stands. */
  saving: ExecutedAction | null;
  onSave: (emails: string[]) => void;
  onClose: () => void;
};

/** The parents' addresses, which get the student's reports. Each change saves the whole list. */
export function ParentEmails({ t, visible, emails, saving, onSave, onClose }: Props) {
  const [text, setText] = useState('');
  /** The address that is being changed. */
  const [edited, setEdited] = useState<string>();
  const [message, show] = useFleeting<{ text: string; isProblem?: boolean }>(MESSAGE_TIME);
  /** What was written in the list that is on its way, and in place of which address. */
  const sent = useRef<{ text: string; edited?: string }>(undefined);
  const addField = useRef<TextInput>(null);
  const list = useRef<KeyboardAwareScrollView>(null);
  /** Where an address is written, and where he is told what has become of it. */
  const row = useRef<View>(null);
  const end = useRef<View>(null);
  const isSaving = saving?.isExecuting ?? false;

  const tell = useEffectEvent((ended: ExecutedAction | null) => {
    if (ended?.isDone) show({ text: t('successUpdateEmail') });
    if (!ended?.error) return;
    show({ text: ended.error.message, isProblem: true });
    if (!sent.current || text || edited) return;
    setText(sent.current.text);
    setEdited(sent.current.edited);
  });
  useEffect(() => tell(saving), [saving]);

  const type = (typed: string) => {
    setText(withoutSpaces(typed));
    if (message?.isProblem) show();
  };
  const edit = (email?: string) => {
    setEdited(email);
    setText(email ?? '');
  };
  const endEdit = () => edit();

  /** One list is on its way at a time: the next is built on what has come of it. */
  const saveText = (changed: string[]) => {
    if (isSaving) return false;
    list.current?.show(end.current, row.current);
    const refuse = (key: (typeof rules)[number][0]) => show({ text: t(key), isProblem: true });
    if (!checkForm({ email: text, emails }, rules, refuse)) return false;
    sent.current = { text, edited };
    onSave(changed);
    endEdit();
    return true;
  };
  const add = () => {
    if (text && saveText([...emails, text])) addField.current?.focus();
  };
  const saveEdited = () => {
    if (text === edited) return endEdit();
    const changed = emails.map((email) => (email === edited ? text : email));
    if (saveText(changed)) setTimeout(() => addField.current?.focus(), MESSAGE_TIME);
  };
  const remove = (removed: string) => {
    sent.current = undefined;
    onSave(emails.filter((email) => email !== removed));
    if (edited) endEdit();
  };

  const field = (props: TextInputProps) => (
    <TextInput
      {...formInput}
      placeholder={t('enter')}
      accessibilityLabel={t('enter')}
      keyboardType="email-address"
      submitBehavior="submit"
      value={text}
      onChangeText={type}
      {...props}
    />
  );
  // They rest for a moment only and keep their looks.
  const waiting = { disabled: isSaving, 'aria-busy': isSaving };
  const saveButton = (onPress: () => void) => (
    <Button small kind="success" title={t('save')} {...waiting} onPress={onPress} />
  );
  const deleteButton = (email: string) => (
    <Button small kind="danger" title={t('delete')} {...waiting} onPress={() => remove(email)} />
  );
  /** Below what is written. At the list's end its place is kept, else the field would move when it goes. */
  const told = (
    <View ref={end} style={edited === undefined && styles.told}>
      {isSaving && <ActivityIndicator size="small" color={AppColors.accent} style={styles.message} />}
      {message && (
        <Text
          look="note"
          accessibilityRole="alert"
          style={[styles.message, message.isProblem ? styles.problem : styles.success]}
        >
          {message.text}
        </Text>
      )}
    </View>
  );

  return (
    // Only its own arrow closes it: who means to close the keyboard loses no half an address.
    <Layer visible={visible} label={t('parentEmail')} animationType="slide" onBack={() => {}}>
      <Page>
        <AppHeader title={t('parentEmail')} onBack={onClose} />
        <KeyboardAvoidingView style={styles.fill}>
          <KeyboardAwareScrollView innerRef={list}>
            {emails.map((email) =>
              email === edited ? (
                <Fragment key={email}>
                  <View ref={row} style={styles.row}>
                    {field({ autoFocus: true, onBlur: endEdit, onSubmitEditing: saveEdited })}
                    <View {...focus.untouched}>
                      {text === email ? deleteButton(email) : saveButton(saveEdited)}
                    </View>
                  </View>
                  {told}
                </Fragment>
              ) : (
                <View key={email} style={styles.row}>
                  <Touchable style={styles.email} onPress={() => edit(email)}>
                    <Text look="body" numberOfLines={1}>
                      {email}
                    </Text>
                  </Touchable>
                  {deleteButton(email)}
                </View>
              ),
            )}
            {!emails.some((email) => email === edited) && (
              <>
                <View ref={row} style={styles.row}>
                  {field({ ref: addField, onSubmitEditing: add })}
                  {text !== '' && <View {...focus.untouched}>{saveButton(add)}</View>}
                </View>
                {told}
              </>
            )}
          </KeyboardAwareScrollView>
        </KeyboardAvoidingView>
      </Page>
    </Layer>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 52,
    paddingHorizontal: AppSizes.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    backgroundColor: AppColors.listItemBackground,
  },
  email: { flex: 1, minHeight: AppSizes.touch, justifyContent: 'center' },
  told: { minHeight: 2 * AppSizes.paddingSml + TextLooks.note.lineHeight },
  message: { marginVertical: AppSizes.paddingSml, marginHorizontal: AppSizes.edge },
  problem: { color: AppColors.ground.danger },
  success: { color: AppColors.ground.success },
});
