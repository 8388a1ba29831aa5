import { type ComponentProps, createRef, type ReactNode } from 'react';
import { View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { recordedAnswer } from '../shared/RecordedAnswer';
import { SheetAnswer } from '../shared/SheetAnswer';
import { BaseStandardUnit } from './BaseStandardUnit';

/** As high as a question usually is. */
const LINES = 60;

/** One answer: written in the sheet from below, spoken, or both. */
export abstract class OneAnswerUnitBase<Data> extends BaseStandardUnit<Data, string> {
  emptyAnswer = '';
  isWritten = true;
  isSpoken = false;
  /** What was recorded when the exercise was done before, where that can be heard. */
  earlier = this.props.mode === 2 ? this.props.result?.files : undefined;

  private readonly field = createRef<View>();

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

  /** What becomes of a text in the sheet. */
  protected sheet(): Omit<ComponentProps<typeof SheetAnswer>, 'answer' | 'mark'> {
    return {
      closeCallback: (answer, ending) => {
        this.takeAnswer({ answer }, ending);
        // A long one would grow out of view before it is also said.
        if (this.isSpoken && !this.userResult.files?.length) this.scroll.current?.show(this.field.current);
      },
      // What is compared has no line breaks.
      ...(!this.isSubjective && { initialRowCount: 1 }),
    };
  }

  /** The end of what is asked can be read while the sheet is open: some lines of it, at least the last one. */
  private showQuestion = () => {
    const end = this.current.current;
    const lines = () => {
      const place = end?.getBoundingClientRect();
      return place && { top: place.top - LINES, bottom: place.top, width: place.width };
    };
    this.scroll.current?.show({ getBoundingClientRect: lines }, end);
  };

  _renderBody() {
    const { answer } = this.currentResult;
    return (
      <>
        {this.renderTask()}
        {this.isWritten && (
          <>
            <View ref={this.current} />
            <View style={UnitStyles.dividingLine} />
            <View ref={this.field}>
              <SheetAnswer
                onOpen={this.showQuestion}
                answer={answer}
                disabled={this.isFinal}
                mark={this.isSubjective ? undefined : this.verdict(this.scoreOf?.(answer) === 1)}
                {...this.sheet()}
              />
            </View>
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
      onRecorded: (files) => {
        this.takeAnswer({ files }, 'sent');
        // A long text keeps out of view that there is also something to write.
        if (!this.isWhole) this.scroll.current?.show(this.field.current);
      },
      onRecording: this.noteRecording,
    });
  }
}
