import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { oneTab } from '#/platform/oneTab';
import { SafeAreaView } from '#/platform/safeArea';
import { t } from '#/translations';

/** Stands in the place of the app in a tab that another one has taken over from. */
export const OpenElsewhere = () => (
  <SafeAreaView style={styles.page}>
    <EmptyState text={t('app:openElsewhere')}>
      <Button title={t('app:useHere')} onPress={oneTab.takeBack} />
    </EmptyState>
  </SafeAreaView>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.cardBackground } });
