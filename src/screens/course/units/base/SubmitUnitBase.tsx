import { createRef, type ReactNode } from 'react';
import type { View } from 'react-native';

import { isDeepEqual } from '#/common/utils/values';
import type { SaveImage } from '#/components/blanks/drawings';
import { handSaveImage } from '../shared/handSaveImage';
import { SubmitButton } from '../shared/SubmitButton';
import { BaseStandardUnit } from './BaseStandardUnit';
import type { OwnResult } from './BaseUnit';

/** Several questions, handed in together by a button below them. */
export abstract class SubmitUnitBase<Data, Answer, State = object> extends BaseStandardUnit<
  Data,
  Answer,
  State
> {
  /** The drawings that are on their way to the service. */
  readonly #uploads = new Set<Promise<void>>();
  /** It was handed in although something was missing. */
  #hasGaps = false;
  /** What a teacher would have answered came into view. There it stays while an answer is changed. */
  #isCompared = false;

  protected readonly button = createRef<View>();
  /** Where the next part of an answer goes, in what is worked on. */
  protected readonly cursor = createRef<View>();

  /** Whether every question has its answer. Who hands in earlier is asked first. */
  protected abstract _answerIsEnd(): boolean;

  /** Where nothing incomplete is taken there is nothing to ask: `submitResult` says what is missing. */
  protected get takesGaps() {
    return true;
  }

  /** Whether what a teacher would have answered may be seen: in study tasks, too, where nobody judges. */
  protected get mayCompare() {
    const { mode, isAnswered = false } = this.props;
    this.#isCompared ||= this.isSubjective && mode === 0 && isAnswered;
    return this.isClosed || this.#isCompared;
  }

  /** Judges the answer and hands it in. */
  protected submitResult() {
    this.report();
  }

  /** Whoever has handed in a gap needn't be asked about it again. */
  protected override get isWhole() {
    return this.#hasGaps || this._answerIsEnd();
  }

  protected override keep(change: Partial<OwnResult<Answer>>) {
    const { answer } = this.userResult;
    super.keep(change);
    if (!isDeepEqual(answer, this.userResult.answer)) this.tellChange();
  }

  /** Where an exercise stays open once it is handed in, what is changed since counts, too. */
  private tellChange() {
    if (this.localVars.numOfTries === 0 || this.props.reportResultDone) return;
    this.offer(this.#uploads.size === 0 && this.isWhole);
  }

  /** The first question from one on that still lacks something, else the first of all; -1 when there is none. */
  protected findOpen(isOpen: boolean[], from: number) {
    const after = isOpen.indexOf(true, from);
    return after < 0 ? isOpen.indexOf(true) : after;
  }

  /** What comes next is in view: the question that is worked on, or the button when there is none any more. */
  protected showNext = () => this.scroll.current?.show(this.current.current ?? this.button.current);

  /** The same for a question that may be longer than the page. */
  protected showCursor = () =>
    this.scroll.current?.show(this.current.current ?? this.button.current, this.cursor.current);

  /** Puts away what was of use while answering. */
  protected beforeSubmit() {
    this.props.onSubmit?.();
    this.scroll.current?.scrollTo({ y: 0, animated: false });
  }

  /** Keeps a drawing and sends it. Nothing is handed in before it has arrived. */
  protected saveImage(...[id, base64, callback]: Parameters<SaveImage>) {
    const upload = new Promise<void>((done) => {
      handSaveImage(this, id, base64, (saved) => {
        callback(saved);
        this.#uploads.delete(upload);
        this.tellChange();
        done();
      });
    });
    this.#uploads.add(upload);
    this.tellChange();
  }

  async #uploadsEnd() {
    while (this.#uploads.size > 0) await Promise.all(this.#uploads);
  }

  protected override renderBelowBody(): ReactNode {
    if (this.isClosed) return null;
    return (
      <SubmitButton
        ref={this.button}
        waitsFor={() => (this.#uploads.size > 0 ? this.#uploadsEnd() : undefined)}
        isComplete={() => !this.takesGaps || this._answerIsEnd()}
        onSubmit={() => {
          this.#hasGaps = !this._answerIsEnd();
          this.beforeSubmit();
          this.submitResult();
        }}
      />
    );
  }
}
