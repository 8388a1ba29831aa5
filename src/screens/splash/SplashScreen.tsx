import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { crashReports } from '#/platform/crashReports';
import { wechat } from '#/platform/wechat';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
import { AppLoadService } from './AppLoadService';
import * as module from './reducer';
import { SplashPicture } from './SplashPicture';

const { navigators, screens } = NamespaceRegistry;

/** Lets the picture be seen, and the store settle, before the next screen comes. */
const LEAVING_DELAY = 50;

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** Tells the kits what they need of the service's settings. The app goes on without them. */
function prepareKits(userId: string | null) {
  wechat.register(AppConfig.WECHAT_APP_ID, AppConfig.WECHAT_UNIVERSAL_LINK).catch(Logger.log);
  try {
    crashReports.identify(userId || 'InLogin', { APP_SERVICE_BASE: AppConfig.APP_SERVICE_BASE });
  } catch (error) {
    Logger.log(error);
  }
}

/**
 * Brings the app from its start to its first screen: the session, the homework on the device, the service's settings,
 * one after the other. Each step begins when the one before has ended.
 */
class SplashScreenView extends BaseRoutedScreen<Props> {
  override get routeName() {
    return screens.splash;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const { session, offlineStorage, settings } = module.startSteps;
    const loadHomework = () => void this.props.loadStorageAsync();
    const loadSettings = () => this.props.loadScreenViewAsync();
    return {
      [session.ASYNC]: { done: loadHomework, error: this.goOnWithout(loadHomework) },
      [offlineStorage.ASYNC]: { done: loadSettings, error: this.goOnWithout(loadSettings) },
      [settings.ASYNC]: { done: this.enter, error: this.handleMissingSettings },
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadSessionStorageAsync();
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    if (!this.props.localState.isLogOut || previous.localState.isLogOut) return;
    setTimeout(() => NavigationService.navigateToPage(this, screens.account.login, {}), LEAVING_DELAY);
    // The service refused the settings together with the session. Whoever signs in now needs them.
    AppLoadService.loadApp(() => prepareKits(null), Logger.log);
  }

  /** What the device can't read any more counts as not there: otherwise the same text would stop every start. */
  private goOnWithout =
    (next: () => void) =>
    ({ error }: ExecutedAction) => {
      this.displayError(error);
      next();
    };

  /** Decides what follows when the settings can't be had: the message, and the load-error page with its "Reload". */
  private handleMissingSettings = ({ error }: ExecutedAction) => this.displayError(error);

  private enter = (_: ExecutedAction, { userId }: Props) => {
    prepareKits(userId);
    const { RESET } = NavigationActionKind;
    setTimeout(() => {
      if (this.isLoggedIn(userId)) NavigationService.navigateByAction(this, RESET, navigators.main, {});
      else NavigationService.navigateByAction(this, RESET, screens.account.login);
    }, LEAVING_DELAY);
  };

  override renderScreen() {
    return <SplashPicture />;
  }
}

export const SplashScreen = connectScreen(SplashScreenView, module);
