import { AppConfig } from '#/common/AppConfig';
import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { crashReports } from '#/platform/crashReports';
import { wechat } from '#/platform/wechat';
import { SessionHelper } from '#/store/session/SessionHelper';
import { AppLoadService } from './AppLoadService';
import { readHomework, readSession, splash } from './reducer';
import { SplashPicture } from './SplashPicture';

const { navigators, screens } = NamespaceRegistry;

/** Lets the picture be seen, and the store settle, before the next screen comes. */
const LEAVING_DELAY = 50;

type Props = PropsOf<typeof splash>;

/** Tells the kits what they need of the service's settings. The app goes on without them. */
function prepareKits() {
  wechat.register(AppConfig.WECHAT_APP_ID, AppConfig.WECHAT_UNIVERSAL_LINK).catch(Logger.log);
  try {
    crashReports.identify(SessionHelper.get('userId') || 'InLogin', {
      APP_SERVICE_BASE: AppConfig.APP_SERVICE_BASE,
    });
  } catch (error) {
    Logger.log(error);
  }
}

/**
 * Brings the app from its start to its first screen: the session, the homework on the device, the service's settings,
 * one after the other. Each step begins when the one before has ended.
 */
class SplashScreenView extends BaseRoutedScreen<Props> {
  override get actionHandlers() {
    const loadHomework = () => void this.props.loadStorageAsync();
    const loadSettings = () => this.props.loadScreenViewAsync();
    return {
      ...on(readSession, { done: loadHomework, error: this.goOnWithout(loadHomework) }),
      ...on(readHomework, { done: loadSettings, error: this.goOnWithout(loadSettings) }),
      ...on(splash.steps.loadScreenView, {
        done: this.enter,
        error: ({ error }) => this.displayError(error),
      }),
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
    AppLoadService.loadAppLater(prepareKits);
  }

  /** What the device can't read any more counts as not there: otherwise the same text would stop every start. */
  private goOnWithout =
    (next: () => void) =>
    ({ error }: { error: ApiError }) => {
      this.displayError(error);
      next();
    };

  private enter = () => {
    prepareKits();
    const { RESET } = NavigationActionKind;
    setTimeout(() => {
      if (this.isLoggedIn(SessionHelper.get('userId')))
        NavigationService.navigateByAction(this, RESET, navigators.main, {});
      else NavigationService.navigateByAction(this, RESET, screens.account.login);
    }, LEAVING_DELAY);
  };

  override renderScreen() {
    return <SplashPicture />;
  }
}

export const SplashScreen = connectScreen(SplashScreenView, splash);
