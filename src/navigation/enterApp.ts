import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { SessionHelper } from '#/store/session/SessionHelper';
import { NavigationActionKind, NavigationService } from './NavigationService';

const { navigators, screens } = NamespaceRegistry;
const { RESET } = NavigationActionKind;

/** The first screens of whoever has come in, with no way back to those before. */
export function enterApp() {
  if (SessionHelper.get('superAdmin')) {
    NavigationService.navigateByAction(null, RESET, screens.admin.default);
    return;
  }
  NavigationService.navigateByAction(null, RESET, navigators.main);
  NavigationService.navigateToPage(null, screens.homework.default);
}

/** Without a user the app begins anew. Nothing of the one before stays below. */
export function leaveApp() {
  if (NavigationService.getCurrentScreenRouterName() !== screens.default)
    NavigationService.navigateByAction(null, RESET, screens.default);
}
