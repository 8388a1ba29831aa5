import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationService } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';

const { profileSetting } = NamespaceRegistry.screens.me;

export const openSettings = () => NavigationService.navigateToPage(null, profileSetting);

/** Leads back once the student has seen that it worked, unless the screen has been left by then. */
export const returnToSettings = (from: RouteName) =>
  setTimeout(() => {
    if (NavigationService.getCurrentScreenRouterName() === from) openSettings();
  }, 500);
