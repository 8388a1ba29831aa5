import type { UnknownAction } from 'redux';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type RouteName, routeNames, type TabName, tabNames } from './routeNames';

/** What a screen is opened with. It may hold functions. */
export type RouteParams = Record<string, unknown>;
export type Route = { key: string; routeName: RouteName; params?: RouteParams };
/** Open screens or tabs. `serial` numbers the keys. */
export type NavState = { index: number; routes: readonly Route[]; serial: number };
/** The stack of screens, and the tabs that its route `navigators.main` shows. */
export type NavigationState = { appNav: NavState; mainNav: NavState };

const NAVIGATE = 'navigation.navigate';
const BACK = 'navigation.back';
const RESET = 'navigation.reset';
const SET_PARAMS = 'navigation.setParams';
const CLOSE = 'navigation.close';

export const navigate = (routeName: RouteName, params?: RouteParams) =>
  ({ type: NAVIGATE, routeName, params }) as const;
/** Leaves the active screen, or the one with the given key and all above it. */
export const back = (key?: string) => ({ type: BACK, key }) as const;
/** Replaces the whole stack by one screen: no way leads back. */
export const reset = (routeName: RouteName, params?: RouteParams) =>
  ({ type: RESET, routeName, params }) as const;
export const setParams = (key: string, params: RouteParams) => ({ type: SET_PARAMS, key, params }) as const;

/** Takes screens away wherever they lie. Those above them stay. */
export const close = (routeNames: readonly RouteName[]) => ({ type: CLOSE, routeNames }) as const;

export type NavigationAction = ReturnType<
  typeof navigate | typeof back | typeof reset | typeof setParams | typeof close
>;

const MAIN = NamespaceRegistry.navigators.main;
export const isTab = (name: RouteName): name is TabName => (tabNames as readonly RouteName[]).includes(name);
const isRoute = (name: RouteName) => (routeNames as readonly RouteName[]).includes(name);
const activeRoute = ({ routes, index }: NavState) => routes[index];

const withParams = (state: NavState, key: string | undefined, params?: RouteParams): NavState =>
  params && state.routes.some((route) => route.key === key)
    ? {
        ...state,
        routes: state.routes.map((route) =>
          route.key === key ? { ...route, params: { ...route.params, ...params } } : route,
        ),
      }
    : state;

/** Opens a screen on top of those that are kept. */
const open = (
  kept: readonly Route[],
  serial: number,
  routeName: RouteName,
  params?: RouteParams,
): NavState => ({
  index: kept.length,
  routes: [...kept, { key: `${routeName}-${serial}`, routeName, params }],
  serial: serial + 1,
});

/** Leaves the given number of screens; the first is never left. */
const keep = (state: NavState, length: number): NavState =>
  length > 0 && length < state.routes.length
    ? { ...state, index: length - 1, routes: state.routes.slice(0, length) }
    : state;

const { plazzo } = NamespaceRegistry.screens;
/** Who is taken away from a live room has left it, and an owner's closes for everybody. Only another room is worth it. */
const leavesRoom = (dropped: readonly Route[], name: RouteName) =>
  name !== plazzo.default && dropped.some(({ routeName }) => routeName === plazzo.room);

function navigateStack(state: NavState, name: RouteName, params?: RouteParams): NavState {
  const main = state.routes.findIndex(({ routeName }) => routeName === MAIN);
  if (isTab(name) && main >= 0) return keep(state, main + 1);
  const there = state.routes.findLastIndex(({ routeName }) => routeName === name);
  // A notice may lead to what lies below the room: that comes up over it.
  if (there > 0 && leavesRoom(state.routes.slice(there + 1), name)) {
    const others = state.routes.filter((_, i) => i !== there);
    return open(others, state.serial, name, params);
  }
  if (there >= 0) return withParams(keep(state, there + 1), state.routes[there]?.key, params);
  if (isRoute(name)) return open(state.routes, state.serial, name, params);
  // a tab that is no route of its own brings the tabs with it
  return isTab(name) ? open(state.routes, state.serial, MAIN) : state;
}

const firstStack = open([], 0, NamespaceRegistry.screens.default);

export function appNavReducer(state: NavState = firstStack, action: UnknownAction): NavState {
  const step = action as NavigationAction;
  switch (step.type) {
    case NAVIGATE:
      return navigateStack(state, step.routeName, step.params);
    case BACK:
      return keep(state, step.key ? state.routes.findIndex(({ key }) => key === step.key) : state.index);
    case RESET:
      return isRoute(step.routeName) ? open([], state.serial, step.routeName, step.params) : state;
    case SET_PARAMS:
      return withParams(state, step.key, step.params);
    case CLOSE: {
      const routes = state.routes.filter(
        ({ routeName }, i) => i === 0 || !step.routeNames.includes(routeName),
      );
      return routes.length < state.routes.length ? { ...state, index: routes.length - 1, routes } : state;
    }
    default:
      return state;
  }
}

const firstTabs: NavState = {
  index: 0,
  routes: tabNames.map((routeName) => ({ key: routeName, routeName })),
  serial: 0,
};
const mainKey = ({ routes }: NavState) => routes.find(({ routeName }) => routeName === MAIN)?.key;

/** The tabs follow the stack: they start afresh whenever the entry that shows them has gone. */
export function mainNavReducer(
  state: NavState = firstTabs,
  action: UnknownAction,
  stackBefore: NavState,
  stack: NavState,
): NavState {
  const before = mainKey(stackBefore);
  const tabs = before && before !== mainKey(stack) ? firstTabs : state;
  const step = action as NavigationAction;
  if (step.type === SET_PARAMS) return withParams(tabs, step.key, step.params);
  if (step.type !== NAVIGATE || activeRoute(stack)?.routeName !== MAIN) return tabs;
  const index = tabNames.indexOf(step.routeName as TabName);
  if (index < 0) return tabs;
  return withParams(index === tabs.index ? tabs : { ...tabs, index }, step.routeName, step.params);
}

/** Both states, after an action. */
export function navigationReducer(
  { appNav = firstStack, mainNav }: Partial<NavigationState>,
  action: UnknownAction,
): NavigationState {
  const stack = appNavReducer(appNav, action);
  return { appNav: stack, mainNav: mainNavReducer(mainNav, action, appNav, stack) };
}
