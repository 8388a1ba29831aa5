import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { Layer } from '#/components/ui/Layer';
import { Page } from '#/components/ui/Page';
import { TextInput } from '#/components/ui/TextInput';
import type { Translation } from '#/translations/keys';

type Props = {
  t: Translation<'screens.parlova.plan'>['t'];
  visible: boolean;
  onAdd: (email: string) => void;
  onBack: () => void;
};

const ADDRESS = /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/;

/** Takes one more address for the reports. */
export function AddEmailPage({ t, visible, onAdd, onBack }: Props) {
  const [text, setText] = useState('');
  useEffect(() => {
    if (visible) setText('');
  }, [visible]);
  const email = text.trim();
  const isAddress = ADDRESS.test(email);
  const add = () => isAddress && onAdd(email);
  return (
    <Layer visible={visible} animationType="slide" label={t('add')} onBack={onBack}>
      <Page>
        <AppHeader
          title={t('add')}
          onBack={onBack}
          right={<HeaderButton title={t('confirm')} disabled={!isAddress} onPress={add} />}
        />
        <TextInput
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="email-address"
          placeholder={t('enter')}
          placeholderTextColor={AppColors.placeholder}
          value={text}
          style={styles.field}
          onChangeText={setText}
          onSubmitEditing={add}
        />
      </Page>
    </Layer>
  );
}

const styles = StyleSheet.create({
  field: {
    ...TextLooks.body,
    height: 52,
    marginTop: AppSizes.padding,
    paddingHorizontal: AppSizes.edge,
    backgroundColor: AppColors.cardBackground,
  },
});
