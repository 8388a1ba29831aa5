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
const firstScreens = {
  'screens.default': () => DefaultScreen,
  'screens.splash': () => SplashScreen,
  'screens.account.login': () => LoginScreen,
  'navigators.main': () => MainTabNavigator,
  'screens.homework.default': () => HomeworkDefaultScreen,
  'screens.homework.newlist': () => HomeworkNewListScreen,
  'screens.me.default': () => MeScreen,
  'screens.offline.offlineHome': () => NoNetworkHomeScreen,
} satisfies Partial<Screens>;

type Others<Area extends string> = Extract<
  Exclude<RouteName, keyof typeof firstScreens>,
  `screens.${Area}` | `screens.${Area}.${string}` | Area
>;
/** All other screens of an area, which is the second part of their names. One that is missing doesn't compile. */
export type AreaScreens<Area extends string> = Screens<Others<Area>>;

/** Only the components that draw the stack and the tabs ask for it. */
export const screenOf = (name: RouteName): ScreenComponent =>
  (firstScreens as Partial<Screens>)[name]?.() ?? LateScreen;
