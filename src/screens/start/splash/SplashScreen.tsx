import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { isStarting } from '#/navigation/afterStart';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';
import { willPass } from '#/services/apiClient/answers';
import { SessionHelper } from '#/store/session/SessionHelper';
import { tellForLong } from '../tellForLong';
import { AppLoadService } from './AppLoadService';
import { canWorkOffline, readHomework, readSession, splash } from './reducer';
import { SplashPicture } from './SplashPicture';

const { navigators, screens } = NamespaceRegistry;
const { loadScreenView } = splash.steps;

/** Lets the picture be seen, and the store settle, before the next screen comes. */
const LEAVING_DELAY = 50;

type Props = PropsOf<typeof splash> & { topScreen: RouteName | undefined };

/**
 * Brings the app from its start to its first screen: the session, the homework on the device, the service's settings,
 * one after the other. Each step begins when the one before has ended.
 */
class SplashScreenView extends BaseRoutedScreen<Props> {
  override get actionHandlers() {
    const loadHomework = () => void this.props.loadStorageAsync();
    const loadSettings = () => {
      this.props.loadScreenViewAsync();
      // It is drawn while the answer is on its way.
      this.props.navigation.setParams({ next: this.firstScreen });
    };
    return {
      ...on(readSession, { done: loadHomework, error: this.goOnWithout(loadHomework) }),
      ...on(readHomework, { done: loadSettings, error: this.goOnWithout(loadSettings) }),
      ...on(loadScreenView, { done: this.enter, error: this.handleMissingSettings }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadSessionStorageAsync();
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    if (this.props.topScreen !== previous.topScreen && this.isActionDone(loadScreenView)) this.enter();
    if (!this.props.localState.isLogOut || previous.localState.isLogOut) return;
    setTimeout(() => NavigationService.navigateToPage(this, screens.account.login, {}), LEAVING_DELAY);
    // The service refused the settings together with the session. Whoever signs in now needs them.
    AppLoadService.loadAppLater(() => {}, Logger.log);
  }

  /** What the device can't read any more counts as not there: otherwise the same text would stop every start. */
  private goOnWithout = (next: () => void) => (failure: { error: ApiError }) => {
    tellForLong(failure);
    next();
  };

  /**
   * The homework on the device can be done without the service, and nothing asks that in vain any more, though the
   * system may see a network. The way back leads to "Reload".
   */
  private handleMissingSettings = ({ error }: { error: ApiError }) => {
    if (!willPass(error) || !canWorkOffline()) return this.displayError(error);
    this.props.connectionChanged(false);
    NavigationService.navigateToPage(this, screens.offline.home);
  };

  private get firstScreen() {
    return this.isLoggedIn(SessionHelper.get('userId')) ? navigators.main : screens.account.login;
  }

  /** Settings may come late. Whoever is doing homework by then enters when he comes back. */
  private enter = () => {
    if (!isStarting()) return;
    const { RESET } = NavigationActionKind;
    setTimeout(() => NavigationService.navigateByAction(this, RESET, this.firstScreen), LEAVING_DELAY);
  };

  override renderScreen() {
    return <SplashPicture />;
  }
}

export const SplashScreen = connectScreen(SplashScreenView, splash, ({ appNav }) => ({
  topScreen: appNav.routes[appNav.index]?.routeName,
}));
