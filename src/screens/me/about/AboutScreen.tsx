import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { openSitePage } from '#/components/ui/openSitePage';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';

const { about } = NamespaceRegistry.screens.me;

/** The app's name and version, and what its makers have to say by law. */
export function AboutScreen() {
  const { t } = useTexts(about);
  const [isProduction] = useState(() => AppConfig.PRODUCTION_SERVICES.includes(AppConfig.APP_SERVICE_BASE));
  const { APP_NAME: appName, APP_CLIENT_VERSION, APP_CLIENT_BUILD } = AppConfig;
  return (
    <Page>
      <AppHeader
        title={t('about')}
        onBack={() => NavigationService.navigateByAction(null, NavigationActionKind.BACK)}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <ZelLogoSmall size={96} />
        <Text look="large" style={styles.name}>
          {t('appName', { appName }) + (isProduction ? '' : t('testing'))}
        </Text>
        <Text look="note">{`${t('version')}: ${APP_CLIENT_VERSION} (${APP_CLIENT_BUILD})`}</Text>
        <View style={styles.links}>
          <Button kind="plain" title={t('privacy')} onPress={() => openSitePage('privacy')} />
          <Button kind="plain" title={t('terms')} onPress={() => openSitePage('terms')} />
        </View>
        <Text look="caption">{t('rights', { year: new Date().getFullYear(), appName })}</Text>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingVertical: 60, paddingHorizontal: AppSizes.padding },
  name: { marginTop: AppSizes.padding, textAlign: 'center' },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    marginVertical: AppSizes.padding,
  },
});
