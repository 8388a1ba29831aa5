import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { CardLayer } from '#/components/ui/CardLayer';
import { openSitePage } from '#/components/ui/openSitePage';
import { Text } from '#/components/ui/Text';
import { useTexts } from '#/translations/useTexts';

type Props = { onCancel: () => void; onAccept: () => void };

/** Asks for the consent to the terms and the privacy policy. Only its buttons close it. */
export function ConsentDialog({ onCancel, onAccept }: Props) {
  const { t } = useTexts(NamespaceRegistry.screens.account.login);
  const link = (text: string, page: Parameters<typeof openSitePage>[0]) => (
    <Text accessibilityRole="link" style={styles.link} onPress={() => openSitePage(page)}>
      {t(text)}
    </Text>
  );
  return (
    <CardLayer
      visible
      animationType="none"
      title={t('termsAndPrivacyTitle')}
      onBack={() => {}}
      buttons={
        <View style={styles.buttons}>
          <Button kind="light" title={t('cancel')} style={styles.button} onPress={onCancel} />
          <Button title={t('accept')} style={styles.button} onPress={onAccept} />
        </View>
      }
    >
      <Text look="body">{t('termsAndPrivacyDesc')}</Text>
      <Text look="body">
        {t('youCanReadHead')}
        {link('userTerms', 'terms')}
        {t('and')}
        {link('privacyTerms', 'privacy')}
        {t('youCanReadTail')}
      </Text>
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  link: { color: AppColors.link, fontWeight: '500' },
  buttons: { flexDirection: 'row', gap: AppSizes.paddingSml },
  button: { flex: 1 },
});
