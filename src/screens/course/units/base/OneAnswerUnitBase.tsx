import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { recordedAnswer } from '../shared/RecordedAnswer';
import { SheetAnswer } from '../shared/SheetAnswer';
import { BaseStandardUnit } from './BaseStandardUnit';
import type { OwnResult } from './BaseUnit';

/** One answer: written in the sheet from below, spoken, or both. It is handed in whenever all of it is there. */
export abstract class OneAnswerUnitBase<Data> extends BaseStandardUnit<Data, string> {
  emptyAnswer = '';
  isWritten = true;
  isSpoken = false;
  /** A text that is sent is handed in at once, and again when the sheet has closed. */
  isReportedWhenSent = false;
  /** What was recorded when the exercise was done before, where that can be heard. */
  earlier = this.props.mode === 2 ? this.props.result?.files : undefined;

  /** What is to be answered. */
  protected abstract renderTask(): ReactNode;

  /** How it should sound, for an answer that is spoken. */
  protected model(): string | string[] | undefined {
    return undefined;
  }

  override store(answer: string): unknown {
    return this.isWritten ? answer : undefined;
  }

  protected override get isWhole() {
    const { answer, files } = this.userResult;
    return (!this.isWritten || answer !== '') && (!this.isSpoken || Boolean(files?.length));
  }

  protected finish(change: Partial<OwnResult<string>>) {
    this.keep(change);
    if (this.isWhole) this.report();
    else this.props.onDraftChange?.(null);
  }

  /**
   * Who has only put the sheet away may want to read or hear something again: his text waits until he goes on, as long as
   * it stands in the field. Where he also speaks, whatever comes last hands in.
   */
  private take(answer: string, isSent: boolean) {
    const { reportResultDone, onDraftChange } = this.props;
    if (this.isSpoken || reportResultDone || !onDraftChange) return this.finish({ answer });
    this.keep({ answer });
    const { isWhole } = this;
    if (isWhole && isSent) this.report();
    else onDraftChange(isWhole ? this.makeResult() : null);
  }

  /** What becomes of a text in the sheet. */
  protected sheet(): Omit<ComponentProps<typeof SheetAnswer>, 'answer' | 'mark'> {
    return {
      closeCallback: (answer, isSent) => this.take(answer, isSent),
      submitCallback: this.isReportedWhenSent ? (answer) => this.finish({ answer }) : undefined,
      // What is compared has no line breaks.
      ...(!this.isSubjective && { initialRowCount: 1 }),
    };
  }

  _renderBody() {
    const { answer } = this.currentResult;
    return (
      <>
        {this.renderTask()}
        {this.isWritten && (
          <>
            <View style={UnitStyles.dividingLine} />
            <SheetAnswer
              answer={answer}
              disabled={this.isFinal}
              mark={this.isSubjective ? undefined : this.verdict(this.scoreOf?.(answer) === 1)}
              {...this.sheet()}
            />
          </>
        )}
      </>
    );
  }

  override _renderFooter() {
    if (!this.isSpoken) return null;
    return recordedAnswer({
      earlier: this.earlier,
      model: this.model(),
      isClosed: this.props.mode === 2,
      isFinal: this.isSubjective && this.props.reportResultDone,
      onRecorded: (files) => this.finish({ files }),
      onRecording: this.noteRecording,
    });
  }
}
