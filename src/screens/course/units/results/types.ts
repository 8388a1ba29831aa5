import type { ReactNode } from 'react';

import type { NickNames } from '#/components/speech/Avartar';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import type { SpokenContent, SpokenSentence } from '#/services/recording/lines';
import type { SendLater } from './attempt';

/** The content of a spoken exercise. */
export type SpokenUnitData = SpokenContent & {
  unitType: string;
  /** The only sentence of an exercise that has no more. */
  content?: SpokenSentence;
  nickNames?: NickNames;
  /** How the student is helped to make up his lines. */
  practiceType?: number;
};

/** What a page with the result of a spoken exercise is given, by whoever shows it. */
export type ResultViewProps = {
  data: SpokenUnitData;
  result: UnitResult;
  /** Nothing can be spoken again, only heard. */
  readonly?: boolean;
  /** For a recording that the school can't take just now. Without it, the line has to be said again. */
  sendLater?: SendLater;
  /** Gets the whole result after each change. */
  onReportResult?: (result: UnitResult) => void;
  /** Gets what will be reported later, in case the app ends before; nothing when that doesn't count any more. */
  onNoteResult?: (result?: UnitResult) => void;
  onContinue?: () => void;
  onClose?: () => void;
  /** The whole exercise is to be done again. */
  onRestart?: () => void;
  onError?: (error: { message: string }) => void;
  /** Where nothing can be spoken again, the student may look at the question. */
  showTopic?: () => void;
  /** Leads to how others did in this exercise. */
  goToRanking?: () => void;
  /** Lies over the page, except for its way out. */
  overlay?: ReactNode;
};
