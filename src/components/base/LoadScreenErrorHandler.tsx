import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { ErrorPicture } from '#/images/ErrorPicture';
import { useTexts } from '#/translations/useTexts';

type Props = {
  /** The name of the screen that couldn't be loaded. */
  screenID: string;
  error: ApiError;
  onReload?: () => void;
  /** Without it there is no way back in the header. */
  onBack?: () => void;
  /** A cross leads there in place of the arrow. */
  closes?: boolean;
  /** Another way on, below the message. */
  children?: ReactNode;
};

/** Stands in the place of a screen whose load failed. */
export function LoadScreenErrorHandler({ screenID, error, onReload, onBack, closes, children }: Props) {
  const { t } = useTexts(NamespaceRegistry.components.base.loadScreenErrorHandler);
  // The code stays on a line with the word before it.
  const text = t('error', { reason: error.message, code: error.code }).replace(/ (?=\S+$)/, '\u00a0');
  return (
    <View style={styles.page} testID={`failed ${screenID}`}>
      <AppHeader title={t('title')} onBack={onBack} closes={closes} />
      <View style={styles.rest}>
        <EmptyState picture={<ErrorPicture />} text={text}>
          {onReload && (
            <Button
              kind={children ? 'light' : 'primary'}
              title={t('reload')}
              style={styles.reload}
              onPress={onReload}
            />
          )}
        </EmptyState>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.cardBackground },
  rest: { flex: 1 },
  reload: { width: AppSizes.screen.width * 0.6 },
});
