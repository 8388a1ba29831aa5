import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationService } from '#/navigation/NavigationService';

/** Leads to the member centre, whoever has opened the page before. */
export const openCentre = () =>
  NavigationService.navigateToPage(null, NamespaceRegistry.screens.member.default);
