import { on } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { BootPicture } from '../BootPicture';
import { IntroductionView } from '../introduction/IntroductionView';
import { SplashScreen } from '../splash/SplashScreen';
import { tellForLong } from '../tellForLong';
import { start } from './reducer';

const { loadAppStorage, viewAppIntroduction } = start.steps;

type Props = PropsOf<typeof start>;

/** The app starts here: with the introduction on the first run, with the splash on every other. */
class DefaultScreenView extends BaseRoutedScreen<Props> {
  override get actionHandlers() {
    return on(viewAppIntroduction, { error: tellForLong });
  }

  override load() {
    this.props.loadAppStorageAsync();
  }

  override renderScreen() {
    const { localState, navigation, viewAppIntroductionAsync } = this.props;
    const loading = this.getExecutedAction(loadAppStorage);
    // A record that can't be read counts as empty.
    if (!loading?.isDone && !loading?.error)
      return (
        <BootPicture>
          <LoadingIndicator useNativeLoading={false} />
        </BootPicture>
      );
    if (this.answerTo(loadAppStorage)?.isAppIntroductionViewed || localState.isAppIntroductionViewed)
      return <SplashScreen navigation={navigation} />;
    return <IntroductionView viewAppIntroduction={() => viewAppIntroductionAsync()} />;
  }
}

export const DefaultScreen = connectScreen(DefaultScreenView, start);
