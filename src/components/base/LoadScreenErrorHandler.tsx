import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { useTexts } from '#/translations/useTexts';
import { LoadFailure } from './LoadFailure';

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
  return (
    <View style={styles.page} testID={`failed ${screenID}`}>
      <AppHeader title={t('title')} onBack={onBack} closes={closes} />
      <View style={styles.rest}>
        <LoadFailure error={error} isSecond={Boolean(children)} onReload={onReload} />
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.background },
  rest: { flex: 1 },
});
