import type { ReactNode } from 'react';

import { SubmitButton } from '../shared/SubmitButton';
import { BaseStandardUnit } from './BaseStandardUnit';

/** Several questions, handed in together by a button below them. */
export abstract class SubmitUnitBase<Data, Answer, State = object> extends BaseStandardUnit<
  Data,
  Answer,
  State
> {
  /** Whether every question has its answer. Who hands in earlier is asked first. */
  protected abstract _answerIsEnd(): boolean;

  /** Judges the answer and hands it in. */
  protected submitResult() {
    this.report();
  }

  /** Puts away what was of use while answering. */
  protected _beforeSubmit() {
    this.props.onSubmit?.();
    this.scroll.current?.scrollTo({ y: 0, animated: false });
  }

  protected override _renderBelowBody(): ReactNode {
    if (this.isClosed) return null;
    return (
      <SubmitButton
        isComplete={() => this._answerIsEnd()}
        onSubmit={() => {
          this._beforeSubmit();
          this.submitResult();
        }}
      />
    );
  }
}
