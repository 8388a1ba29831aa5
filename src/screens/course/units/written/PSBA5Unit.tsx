import type { Ending } from '#/components/typing/ending';
import { BlanksUnitBase } from '../base/BlanksUnitBase';
import { type Text, textOf } from '../shared/textOf';
import type { UnitResult } from '../types';

/** A text whose lines each ask for one answer. Further blanks of a line may stay empty. */
export class PSBA5Unit extends BlanksUnitBase<{ phrases: Text[] }> {
  lines = textOf(this.data.phrases[0]).split('\n');

  override scoreOf(_answer: string[][]): UnitResult['score'] {
    return undefined;
  }

  override _answerIsEnd(answer: string[][]) {
    return answer.every(([first]) => first !== '');
  }

  /** Whoever sends one blank may be on the way to another that is still empty: he goes on himself then. */
  protected override takeAnswer(change: { answer: string[][] }, ending: Ending) {
    super.takeAnswer(change, super._answerIsEnd(change.answer) ? ending : 'left');
  }
}
