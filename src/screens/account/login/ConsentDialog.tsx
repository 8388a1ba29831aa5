import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { CardLayer } from '#/components/ui/CardLayer';
import { Text } from '#/components/ui/Text';
import { openSitePage } from '../common/openSitePage';

type Props = { onCancel: () => void; onAccept: () => void };

/** Asks for the consent to the terms and the privacy policy. Only its buttons close it. */
export function ConsentDialog({ onCancel, onAccept }: Props) {
  const { t } = useTranslation(NamespaceRegistry.screens.account.login);
  const link = (text: string, page: Parameters<typeof openSitePage>[0]) => (
    <Text accessibilityRole="link" style={styles.link} onPress={() => openSitePage(page)}>
      {t(text)}
    </Text>
  );
  return (
    <CardLayer visible animationType="none" title={t('termsAndPrivacyTitle')} onBack={() => {}}>
      <Text style={styles.text}>{t('termsAndPrivacyDesc')}</Text>
      <Text style={styles.text}>
        {t('youCanReadHead')}
        {link('userTerms', 'terms')}
        {t('and')}
        {link('privacyTerms', 'privacy')}
        {t('youCanReadTail')}
      </Text>
      <View style={styles.buttons}>
        <Button kind="light" title={t('cancel')} style={styles.button} onPress={onCancel} />
        <Button title={t('accept')} style={styles.button} onPress={onAccept} />
      </View>
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  text: { color: AppColors.textPrimary, fontSize: 15, lineHeight: 23 },
  link: { color: AppColors.action, fontWeight: '500' },
  buttons: { flexDirection: 'row', gap: AppSizes.paddingSml, marginTop: 8 },
  button: { flex: 1 },
});
