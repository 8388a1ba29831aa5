import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';

/** From a form to a list, which may lie below it or not. No way leads back into the form. */
export function leaveFor(...list: Destination) {
  NavigationService.goBack();
  NavigationService.goTo(list);
}
