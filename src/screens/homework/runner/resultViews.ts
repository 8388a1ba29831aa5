import { ResultViewRegistry } from '#/screens/course/units/results/ResultViewRegistry';
import { PracticeResultScreen } from '../practiceresult/PracticeResultScreen';

/** The page that shows how a spoken exercise went. It gets all that the runner has, its route too. */
export type ResultView = typeof PracticeResultScreen;

/** What takes the place of an exercise once it is done; nothing for most, which show their result themselves. */
export const resultViewOf = (unitType: string): ResultView | undefined =>
  Object.hasOwn(ResultViewRegistry, unitType) ? PracticeResultScreen : undefined;
