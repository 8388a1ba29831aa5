import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/ui/Button';
import { useIsLong } from '#/components/ui/useIsLong';
import { t } from '#/translations';

/** The list itself asks for more as soon as it has been drawn. */
const PAUSE = 500;

type Props = { isLoading: boolean; onReload: () => void };

/** Where a list goes on. If nothing comes by itself, such as after a failure, the rest is a press away. */
export function ListEnd({ isLoading, onReload }: Props) {
  const hasStopped = useIsLong(PAUSE, !isLoading);
  return (
    <View style={styles.end}>
      {hasStopped && (
        <Button
          small
          kind="light"
          title={t('components.base.loadScreenErrorHandler:reload')}
          onPress={onReload}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Always as high: a list that changes its length has a new end, which would ask again at once after a failure.
  end: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
