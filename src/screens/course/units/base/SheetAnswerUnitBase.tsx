import type { ReactNode } from 'react';
import { View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { SheetAnswer } from '../shared/SheetAnswer';
import { BaseStandardUnit } from './BaseStandardUnit';
import type { OwnResult } from './BaseUnit';

/** One answer, written in the sheet from below. It is handed in whenever the sheet has closed over a text. */
export abstract class SheetAnswerUnitBase<Data> extends BaseStandardUnit<Data, string> {
  emptyAnswer = '';

  /** What is to be answered. */
  protected abstract _renderTask(): ReactNode;

  /** Whether everything is there that belongs to the answer. */
  protected _answerIsEnd() {
    return this.userResult.answer !== '';
  }

  protected finish(change: Partial<OwnResult<string>>) {
    this.keep(change);
    if (this._answerIsEnd()) this.report();
  }

  _renderBody() {
    const { answer } = this.currentResult;
    return (
      <>
        {this._renderTask()}
        <View style={UnitStyles.dividingLine} />
        <SheetAnswer
          answer={answer}
          mark={this.isSubjective ? undefined : this.verdict(this.scoreOf?.(answer) === 1)}
          closeCallback={(text) => this.finish({ answer: text })}
        />
      </>
    );
  }
}
