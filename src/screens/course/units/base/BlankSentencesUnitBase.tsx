import { blanksOf } from '../shared/blanks';
import type { UnitResult } from '../types';
import { BlanksUnitBase } from './BlanksUnitBase';

/** Blanks in several sentences for a teacher to judge, handed in as one list. */
export abstract class BlankSentencesUnitBase<Data> extends BlanksUnitBase<Data> {
  override store(answer: string[][]) {
    return answer.flat();
  }

  override restore(stored: unknown) {
    const rest = [...(stored as string[])];
    return this.lines.map((line) => rest.splice(0, blanksOf(line).length));
  }

  override scoreOf(_answer: string[][]): UnitResult['score'] {
    return undefined;
  }
}
