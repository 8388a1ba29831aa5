import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { ErrorPicture } from '#/images/ErrorPicture';
import type { ApiError } from '#/services/apiClient/types';

type Props = {
  /** The name of the screen that couldn't be loaded. */
  screenID: string;
  error: ApiError;
  onReload?: () => void;
};

/** Stands in the place of a screen whose load failed. */
export function LoadScreenErrorHandler({ screenID, error, onReload }: Props) {
  const { t } = useTranslation(NamespaceRegistry.components.base.loadScreenErrorHandler);
  return (
    <View style={styles.page} testID={`failed ${screenID}`}>
      <AppHeader title={t('title')} />
      <View style={styles.content}>
        <ErrorPicture size={150} />
        <Text style={styles.error}>{t('error', { reason: error.message, code: error.code })}</Text>
        {onReload && <Button rounded title={t('reload')} style={styles.reload} onPress={onReload} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.cardBackground },
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.padding,
    padding: AppSizes.padding,
  },
  error: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: AppColors.textSecondary },
  reload: { width: AppSizes.screen.width * 0.6 },
});
