import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { Layer } from '#/components/ui/Layer';
import { Page } from '#/components/ui/Page';
import { TextInput } from '#/components/ui/TextInput';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.conversation.addMember');

type Props = {
  visible: boolean;
  value: string;
  placeholder: string;
  onChangeText: (text: string) => void;
  onSave: () => void;
  /** Away with what was typed. */
  onCancel: () => void;
};

/** A page for the name of a conversation. Only its own buttons close it. */
export const SubjectEditor = ({ visible, onSave, onCancel, ...input }: Props) => (
  <Layer visible={visible} label={t('updateSubject')} animationType="slide" onBack={() => {}}>
    <Page>
      <AppHeader title={t('updateSubject')} onBack={onCancel} />
      <View style={styles.form}>
        <TextInput
          autoFocus
          accessibilityLabel={t('conversationSubject')}
          placeholderTextColor={AppColors.placeholder}
          returnKeyType="done"
          style={styles.field}
          onSubmitEditing={onSave}
          {...input}
        />
        <View style={styles.buttons}>
          <Button kind="light" title={t('cancel')} style={styles.button} onPress={onCancel} />
          <Button title={t('ok')} style={styles.button} onPress={onSave} />
        </View>
      </View>
    </Page>
  </Layer>
);

const styles = StyleSheet.create({
  form: { gap: AppSizes.padding, padding: AppSizes.padding },
  field: {
    height: 50,
    paddingHorizontal: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
    color: AppColors.textPrimary,
    fontSize: TextLooks.body.fontSize,
  },
  buttons: { flexDirection: 'row', gap: AppSizes.paddingSml },
  button: { flex: 1 },
});
