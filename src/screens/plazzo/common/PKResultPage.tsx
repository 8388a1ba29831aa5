import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { Page } from '#/components/ui/Page';
import type { PKResult } from '#/services/rooms/types';
import { colors } from '../colors';
import { PKResultView } from './PKResultView';
import { t } from './texts';

type Props = { result?: PKResult; onClose: () => void };

/** The result of a battle under its header. */
export const PKResultPage = ({ result, onClose }: Props) => (
  <Page>
    <AppHeader
      closes
      title={t('pkResult')}
      color={AppColors.textWhite}
      backgroundColor={colors.result.top}
      bottomColor="transparent"
      androidStatusBarColor={colors.result.top}
      iosBarStyle="light-content"
      onBack={onClose}
    />
    {result ? (
      <PKResultView result={result} onClose={onClose} />
    ) : (
      <EmptyState text={t('noRecognizedResult')}>
        <Button title={t('goBackRoom')} style={styles.button} onPress={onClose} />
      </EmptyState>
    )}
  </Page>
);

const styles = StyleSheet.create({ button: { minWidth: 200 } });
