import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { isLoggedIn } from '#/common/utils/users';
import { asSoonAs } from '#/store/asSoonAs';
import { SessionHelper } from '#/store/session/SessionHelper';
import { NavigationService } from './NavigationService';
import type { RouteName } from './routeNames';

const { screens, navigators } = NamespaceRegistry;

let held: (() => void) | undefined;

/** Does something as soon as the app's first screen has come. Gives the operation that calls it off. */
export const onceStarted = (work: () => void) => asSoonAs(() => !isStarting(), work);

/**
 * Follows a link or notice from outside the app at once, if somebody is signed in. One that arrives during the start, or has caused it, waits
 * for the main tabs: there is no user before, and the start ends by replacing all screens. The latest one counts, and
 * none does when the start ends elsewhere, on the sign-in screen.
 */
export function afterStart(navigate: () => void) {
  if (!isStarting()) {
    if (isLoggedIn(SessionHelper.get('userId'))) navigate();
    return;
  }
  const isWaiting = held !== undefined;
  held = navigate;
  if (isWaiting) return;
  onceStarted(() => {
    const latest = held;
    held = undefined;
    if (NavigationService.getCurrentScreenRouterName() === navigators.main) latest?.();
  });
}

const startScreens: (RouteName | null)[] = [screens.default, screens.splash, screens.offline.home];

/** Whether the app's first screen is still to come. Without a network the student may go elsewhere first. */
export const isStarting = () => startScreens.includes(NavigationService.getCurrentScreenRouterName());
