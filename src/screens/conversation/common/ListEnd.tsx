import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/ui/Button';
import { t } from '#/translations';

type Props = { hasFailed: boolean; onReload: () => void };

/** Where a list goes on. After a failure nothing comes by itself: the rest is a press away. */
export const ListEnd = ({ hasFailed, onReload }: Props) => (
  <View style={styles.end}>
    {hasFailed && (
      <Button
        small
        kind="light"
        title={t('components.base.loadScreenErrorHandler:reload')}
        onPress={onReload}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  // Always as high: a list that changes its length has a new end, which would ask again at once after a failure.
  end: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
