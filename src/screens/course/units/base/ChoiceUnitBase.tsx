import type { PieceProps } from '../shared/Piece';
import { BaseStandardUnit } from './BaseStandardUnit';

/** One of several answers is right; a tap on one judges and reports it. */
export abstract class ChoiceUnitBase<Data, Pick> extends BaseStandardUnit<Data, Pick | undefined> {
  protected readonly emptyAnswer = undefined;
  protected abstract override rightAnswer(): Pick | undefined;

  protected override get hasTask() {
    return (this.data as { choices?: unknown[] }).choices?.length !== 0;
  }

  /** Whether two answers count as the same one. */
  protected isSame(one: Pick, other: Pick): boolean {
    return one === other;
  }

  protected override scoreOf(answer: Pick | undefined) {
    const right = this.rightAnswer();
    return answer !== undefined && right !== undefined && this.isSame(answer, right) ? 1 : 0;
  }

  _handleSelectAnswer(answer: Pick) {
    this.report({ answer });
  }

  /** What an answer looks like and does: `<Piece {...this.choice(answer)}>`. */
  protected choice(answer: Pick): PieceProps {
    const { answer: shown, score } = this.currentResult;
    const mark = this.markOf(shown !== undefined && this.isSame(shown, answer), Number(score) > 0);
    return {
      mark,
      isAnswer: true,
      accessibilityRole: 'radio',
      'aria-checked': mark !== undefined,
      onPress: () => this._handleSelectAnswer(answer),
    };
  }
}
