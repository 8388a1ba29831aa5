import type { ComponentType } from 'react';

import type { Navigation } from '#/navigation/NavigationService';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';

/** The page that shows how a spoken exercise went. It gets all that the runner has, its route too. */
export type ResultView = ComponentType<{
  navigation: Navigation;
  assignmentId?: string;
  userHomeworkUnitId: string;
  mode: number;
  result: UnitResult;
  onContinue: () => void;
  onClose: () => void;
  onRestart: () => void;
  onError: (error: { message: string }) => void;
}>;

const views: Record<string, () => ResultView> = {};

/** What takes the place of an exercise once it is done; nothing for most, which show their result themselves. */
export const resultViewOf = (unitType: string): ResultView | undefined => views[unitType]?.();
