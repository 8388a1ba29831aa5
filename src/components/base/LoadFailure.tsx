import { StyleSheet } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { ErrorPicture } from '#/images/ErrorPicture';
import { useTexts } from '#/translations/useTexts';

type Props = {
  error: ApiError;
  onReload?: () => void;
  /** Another button is the main one. */
  isSecond?: boolean;
};

/** Stands where something couldn't be loaded: says why, and tries again. */
export function LoadFailure({ error, onReload, isSecond }: Props) {
  const { t } = useTexts(NamespaceRegistry.components.base.loadScreenErrorHandler);
  // The code stays on a line with the word before it.
  const text = t('error', { reason: error.message, code: error.code }).replace(/ (?=\S+$)/, '\u00a0');
  return (
    <EmptyState picture={<ErrorPicture />} text={text}>
      {onReload && (
        <Button
          kind={isSecond ? 'light' : 'primary'}
          title={t('reload')}
          style={styles.reload}
          onPress={onReload}
        />
      )}
    </EmptyState>
  );
}

const styles = StyleSheet.create({ reload: { width: AppSizes.screen.width * 0.6 } });
