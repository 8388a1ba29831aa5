import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationService } from '#/navigation/NavigationService';

/** Lets the good news be read before the settings come back. */
export const LEAVING_DELAY = 500;

export const openSettings = () =>
  NavigationService.navigateToPage(null, NamespaceRegistry.screens.me.profileSetting);
