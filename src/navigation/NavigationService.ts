import { Logger } from '#/common/Logger';
import { StoreManager } from '#/store/StoreManager';
import type { Destination, ParamsOf, Passed } from './params';
import type { RouteName } from './routeNames';
import {
  back,
  close,
  type NavigationAction,
  navigate,
  type Route,
  type RouteParams,
  reset,
  setParams,
} from './router';

export const NavigationActionKind = { BACK: 'back', RESET: 'reset' } as const;
type Kind = (typeof NavigationActionKind)[keyof typeof NavigationActionKind];

/** How a screen reaches its own route. */
export type Navigation = {
  state: Route;
  /** Whether the screen is the one that is seen: not a hidden tab, and nothing lies over it. */
  isShown: boolean;
  setParams: (params: RouteParams) => void;
  navigate: (routeName: RouteName, params?: RouteParams) => void;
};
type Routed = { navigation?: Partial<Navigation> } | null | undefined;

/** Who passes nothing leaves a screen that is already open with what it had. */
const wrap = (navParams?: RouteParams) => navParams && { navParams };

const dispatch = (action: NavigationAction) => void StoreManager.getStore().dispatch(action);

/** The ways that are kept back just now. */
let held: NavigationAction[] | undefined;

const go = (way: NavigationAction) => {
  if (held) held.push(way);
  else dispatch(way);
};

/**
 * Navigation from anywhere. A caller's parameters travel as `navParams` among those of the route, beside what the
 * app itself puts there.
 */
export const NavigationService = {
  navigateToPage<Name extends RouteName>(_screen: unknown, routeName: Name, ...[navParams]: Passed<Name>) {
    go(navigate(routeName, wrap(navParams)));
  },

  /** For a screen that is only known when the app runs. */
  goTo: ([routeName, navParams]: Destination) => go(navigate(routeName, wrap(navParams))),

  /** Leaves the screen that is seen. */
  goBack: () => go(back()),

  /** Leaves this screen with all that lies over it; once it has gone, nothing. */
  leave(props: Routed) {
    const { key } = props?.navigation?.state ?? {};
    if (key) dispatch(back(key));
  },

  /** For pages that have lost their subject. What lies over them stays. */
  close: (routeNames: readonly RouteName[]) => dispatch(close(routeNames)),

  navigateByAction(_screen: unknown, kind: Kind, routeName?: RouteName, navParams?: RouteParams) {
    if (kind === NavigationActionKind.BACK) go(back());
    if (kind === NavigationActionKind.RESET && routeName) go(reset(routeName, wrap(navParams)));
  },

  /** Does something, but goes nowhere. Where it leads, if anywhere, is for the caller to follow later. */
  keepBack(act: () => void): (() => void) | undefined {
    const ways: NavigationAction[] = [];
    held = ways;
    try {
      act();
    } finally {
      held = undefined;
    }
    return ways.length > 0 ? () => ways.forEach(dispatch) : undefined;
  },

  /** What the caller of this screen passed; an empty record if nothing. */
  getNavParams: <Name = RouteName>(props: Routed & { routeName?: Name }): ParamsOf<Name> =>
    (props?.navigation?.state?.params?.navParams ?? {}) as ParamsOf<Name>,

  /** All parameters of the screen's route. */
  getRefreshParams: (props: Routed): RouteParams | undefined =>
    props?.navigation?.state ? props.navigation.state.params : {},

  refreshCurrentPageWithParam(_screen: unknown, _routeName: RouteName, key: string, params: RouteParams) {
    dispatch(setParams(key, params));
  },

  /** Whether a screen has another one below it. The first one and the tabs have none. */
  liesOverAnother: (props: Routed): boolean =>
    StoreManager.getStore()
      .getState()
      .appNav.routes.findIndex(({ key }) => key === props?.navigation?.state?.key) > 0,

  /** The active route of the stack: `navigators.main` while the tabs show. */
  getCurrentScreenRouterOBJ(): Route | null {
    try {
      const { routes, index } = StoreManager.getStore().getState().appNav;
      return routes[index] ?? null;
    } catch (error) {
      Logger.log(error);
      return null;
    }
  },

  getCurrentScreenRouterName: (): RouteName | null =>
    NavigationService.getCurrentScreenRouterOBJ()?.routeName ?? null,
};
