import { LoginScreen } from '#/screens/account/login/LoginScreen';
import { HomeworkDefaultScreen } from '#/screens/homework/default/HomeworkDefaultScreen';
import { HomeworkNewListScreen } from '#/screens/homework/newlist/HomeworkNewListScreen';
import { MeScreen } from '#/screens/me/default/MeScreen';
import { NoNetworkHomeScreen } from '#/screens/offline/home/NoNetworkHomeScreen';
import { DefaultScreen } from '#/screens/start/default/DefaultScreen';
import { SplashScreen } from '#/screens/start/splash/SplashScreen';
import { LateScreen } from './LateScreen';
import { MainTabNavigator } from './MainTabNavigator';
import type { RouteName } from './routeNames';
import type { ScreenComponent, Screens } from './Scene';

/**
 * The screens that the start may lead to. All others stand in the tables of `areas/`. Each is in a function, so that its
 * module runs when the screen is first opened.
 */
const firstScreens: Screens = {
  'screens.default': () => DefaultScreen,
  'screens.splash': () => SplashScreen,
  'screens.account.login': () => LoginScreen,
  'navigators.main': () => MainTabNavigator,
  'screens.homework.default': () => HomeworkDefaultScreen,
  'screens.homework.newlist': () => HomeworkNewListScreen,
  'screens.me.default': () => MeScreen,
  'screens.offline.offlineHome': () => NoNetworkHomeScreen,
};

/** Only the components that draw the stack and the tabs ask for it. */
export const screenOf = (name: RouteName): ScreenComponent => firstScreens[name]?.() ?? LateScreen;
