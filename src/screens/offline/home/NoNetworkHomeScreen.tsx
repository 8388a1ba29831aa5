import { Image, StatusBar, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { getSplashBackGroundSource } from '#/common/utils/splashPicture';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { OfflinePicture } from '#/images/OfflinePicture';
import { NavigationService } from '#/navigation/NavigationService';
import { textsOf } from '#/translations/textsOf';

const { offline } = NamespaceRegistry.screens;
const t = textsOf(offline.home);

/** Where a start without a network ends: the homework on the device is one press away. */
export const NoNetworkHomeScreen = () => (
  <View style={styles.page}>
    <StatusBar barStyle="light-content" />
    {/* Phones take the padding off what a picture itself is told to fill. */}
    <View style={StyleSheet.absoluteFill}>
      <Image source={getSplashBackGroundSource()} resizeMode="stretch" style={styles.background} />
    </View>
    <View style={styles.message}>
      <OfflinePicture />
      <Text look="large" style={styles.title}>
        {t('noNetwork')}
      </Text>
      <Text look="body" style={styles.text}>
        {t('clickBelow')}
      </Text>
    </View>
    <Button
      kind="light"
      title={t('offlineData')}
      style={styles.button}
      onPress={() => NavigationService.navigateToPage(null, offline.offlineManageHome)}
    />
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 30,
    padding: AppSizes.padding,
    backgroundColor: AppColors.headingPrimary,
  },
  background: { width: '100%', height: '100%' },
  message: { alignItems: 'center', gap: AppSizes.paddingSml },
  title: { color: AppColors.textWhite, textAlign: 'center' },
  text: { maxWidth: 300, color: AppColors.textWhite75, textAlign: 'center' },
  button: { minWidth: 200 },
});
