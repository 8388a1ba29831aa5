import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationActionKind, NavigationService } from './NavigationService';

const { navigators, screens } = NamespaceRegistry;

/** What follows a sign-in: the tabs, with the home tab in front, and no way back to the form. */
export function enterApp() {
  NavigationService.navigateByAction(null, NavigationActionKind.RESET, navigators.main);
  NavigationService.navigateToPage(null, screens.homework.default);
}
