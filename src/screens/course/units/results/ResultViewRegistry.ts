import type { ComponentType } from 'react';

import { DialogResultView } from './DialogResultView';
import { Poka3ResultView } from './Poka3ResultView';
import { Pska1ResultView } from './Pska1ResultView';
import type { ResultViewProps } from './types';

/** The page that shows how a spoken exercise went, by the exercise's code. */
export const ResultViewRegistry: Record<string, ComponentType<ResultViewProps>> = {
  POKA1: DialogResultView,
  POKA2: DialogResultView,
  POKA3: Poka3ResultView,
  PSKA1: Pska1ResultView,
};
