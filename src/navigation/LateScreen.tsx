import { useCallback, useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { LoadScreenErrorHandler } from '#/components/base/LoadScreenErrorHandler';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { formalizeError } from '#/services/apiClient/answers';
import { areaOf } from './areas';
import { type Navigation, NavigationService } from './NavigationService';

/** A screen of an area that may still be on its way. */
export function LateScreen({ navigation }: { navigation: Navigation }) {
  const { routeName } = navigation.state;
  const area = areaOf(routeName);
  const [isFailed, setFailed] = useState(false);
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  const fetch = useCallback(() => {
    setFailed(false);
    area.fetch().then(drawAgain, () => setFailed(true));
  }, [area]);
  useEffect(() => {
    if (!area.here) fetch();
  }, [area, fetch]);

  if (area.here) {
    const Screen = area.here.screens[routeName]();
    return <Screen navigation={navigation} />;
  }
  if (isFailed)
    return (
      <LoadScreenErrorHandler
        screenID={routeName}
        error={formalizeError(undefined, 'CONNECTION_ERROR')}
        onReload={fetch}
        onBack={NavigationService.liesOverAnother({ navigation }) ? NavigationService.goBack : undefined}
      />
    );
  return (
    <View style={styles.page}>
      <LoadingIndicator />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.background } });
