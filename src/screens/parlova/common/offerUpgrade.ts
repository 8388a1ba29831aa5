import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationService } from '#/navigation/NavigationService';
import type { UpgradeOffer } from '../practice/PlanPracticeApi';

/** Who does very well may go on with the next book. */
export function offerUpgrade(offer: UpgradeOffer) {
  const { canUpgrade, currentBookName, nextBookName, nextBookId } = offer ?? {};
  if (canUpgrade)
    NavigationService.navigateToPage(null, NamespaceRegistry.screens.parlova.complete, {
      canUpgrade,
      current: currentBookName ?? '',
      next: nextBookName ?? '',
      nextId: nextBookId ?? '',
    });
}
