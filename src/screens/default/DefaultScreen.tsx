import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { IntroductionView } from '../introduction/IntroductionView';
import { SplashScreen } from '../splash/SplashScreen';
import * as module from './reducer';

const { loadAppStorage, viewAppIntroduction } = module.DefaultActionTypes;

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** The app starts here: with the introduction on the first run, with the splash on every other. */
class DefaultScreenView extends BaseRoutedScreen<Props> {
  override get routeName() {
    return NamespaceRegistry.screens.default;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const error = { error: this.showFailure };
    return { [loadAppStorage.ASYNC]: error, [viewAppIntroduction.ASYNC]: error };
  }

  private showFailure = ({ error }: { error: { message?: string } | null }) => this.displayError(error);

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadAppStorageAsync();
  }

  override renderScreen() {
    const { localState, navigation, viewAppIntroductionAsync } = this.props;
    const loading = this.getExecutedAction(loadAppStorage.ASYNC);
    // A record that can't be read counts as empty.
    if (!loading?.isDone && !loading?.error)
      return (
        <View style={styles.boot}>
          <LoadingIndicator useNativeLoading={false} />
        </View>
      );
    const record = loading.data as module.AppRecord | undefined;
    if (record?.isAppIntroductionViewed || localState.isAppIntroductionViewed)
      return <SplashScreen navigation={navigation} />;
    return <IntroductionView viewAppIntroduction={() => viewAppIntroductionAsync()} />;
  }
}

export const DefaultScreen = connectScreen(DefaultScreenView, module);

const styles = StyleSheet.create({
  // The colour of the boot picture, so that nothing flashes between it and the splash.
  boot: { flex: 1, backgroundColor: AppColors.headingPrimary },
});
