import { Component } from 'react';

import { isSubjective, spokenIn } from '#/common/utils/units';
import { isDeepEqual } from '#/common/utils/values';
import type { Ending } from '#/components/typing/ending';
import type { UnitCode, UnitProps, UnitResult } from '../types';

/** Two kinds are reported as another, whose component they share. */
const REPORTED_AS: Partial<Record<UnitCode, UnitCode>> = { A6: 'A5', POCX4: 'POCA1' };

export const hasMessage = (error?: { message?: string } | null): error is { message: string } =>
  Boolean(error?.message);

/** How a part of the answer is shown: as right, as wrong, or just as chosen. */
export type Mark = 'yes' | 'no' | 'picked';

/** The learner's work as the exercise draws it. */
export type OwnResult<Answer> = Pick<UnitResult, 'score' | 'files'> & { answer: Answer };

/**
 * What all exercises have in common that take an answer.
 *
 * Nothing that a subclass supplies is read before the whole exercise has been made, so its fields may build on
 * `data` and on each other.
 */
export abstract class BaseUnit<Data, Answer, State = object> extends Component<UnitProps<Data>, State> {
  /** The content, as it was when the exercise was opened. */
  protected readonly data = this.props.data;

  /** The answer of somebody who hasn't begun. */
  protected abstract readonly emptyAnswer: Answer;
  /** Shown while the runner shows answers. Where a teacher judges there is none. */
  protected rightAnswer?(): Answer;
  /** 1 is fully right. Where a teacher judges it is left out, or null. */
  protected scoreOf?(answer: Answer): UnitResult['score'];

  /** The answer as it is reported, for an exercise that draws it in another shape. */
  protected store(answer: Answer): unknown {
    return answer;
  }

  /** The way back: from a stored answer, which was JSON. */
  protected restore(stored: unknown): Answer {
    return stored as Answer;
  }

  /** The result that was reported last, and how many there were. */
  localVars = { result: { score: 0, answer: null } as UnitResult, numOfTries: 0 };
  lastResetDate: string | null = null;
  lastRecordDate: string | null = null;

  // No state of React's: an input calls back several times in a row, and each call has to see what the last one noted.
  #own?: OwnResult<Answer>;

  /** The learner's own work; at first the stored one. */
  get userResult(): OwnResult<Answer> {
    if (!this.#own) {
      const { answer, score, files } = this.props.result ?? {};
      this.#own = { score, files, answer: answer == null ? this.emptyAnswer : this.restore(answer) };
    }
    return this.#own;
  }

  get correctResult(): OwnResult<Answer> {
    if (!this.rightAnswer) throw new Error('Not implemented.');
    return { score: 1, answer: this.rightAnswer() };
  }

  /** What is to be drawn. */
  get currentResult(): OwnResult<Answer> {
    return this.props.settings.answerVisible && this.rightAnswer ? this.correctResult : this.userResult;
  }

  /** Notes what the learner has done and draws it. */
  protected keep(change: Partial<OwnResult<Answer>>) {
    this.#own = { ...this.userResult, ...change };
    this.forceUpdate();
  }

  /** Notes and judges the answer, and gives it as it is reported. */
  protected makeResult(change: Partial<OwnResult<Answer>> = {}): UnitResult {
    const { answer } = { ...this.userResult, ...change };
    this.keep({ score: this.scoreOf?.(answer), ...change });
    return { ...this.userResult, answer: this.store(answer) };
  }

  /** Judges the answer and hands it in. */
  protected report(change: Partial<OwnResult<Answer>> = {}) {
    const result = this.makeResult(change);
    this.#isDue = this.#isRecording;
    if (this.#isDue) this.offer(true);
    else this.processUnitResult(result);
  }

  /** Whether all is there that belongs to the answer. */
  protected get isWhole() {
    return true;
  }

  /** The runner has this answer, as a draft or as a result. */
  #isKnown = false;

  /**
   * Takes a part of the answer. What is complete is handed in when that part is sent. Who only leaves it may want to hear
   * something again, or to mend another part: the answer waits as a draft until he goes on, where the runner keeps drafts.
   */
  protected takeAnswer(change: Partial<OwnResult<Answer>>, ending: Ending) {
    const { reportResultDone, onDraftChange, takesAtOnce } = this.props;
    const before = this.userResult.answer;
    this.keep(change);
    // `noteRecording` comes next and hands in what was said. As a draft it would show the way on for a moment.
    if (change.files) {
      this.takeBack();
      this.#isDue = true;
      return;
    }
    // He has only looked into a field, or into a sheet.
    if (ending !== 'sent' && this.#isKnown && isDeepEqual(this.userResult.answer, before)) return;
    const { isWhole } = this;
    const isDue = ending === 'sent' || reportResultDone || takesAtOnce || !onDraftChange;
    if (isWhole && isDue) return this.report();
    this.offer(isWhole);
    if (isWhole && ending === 'left') this.countTry();
  }

  /** Tells the runner with what the learner may go on, or that something is missing. */
  protected offer(isWhole: boolean) {
    this.#isKnown = isWhole;
    if (this.props.reportResultDone) return;
    if (isWhole) this.localVars.result = this.makeResult();
    this.props.onDraftChange?.(isWhole ? this.localVars.result : null);
  }

  /** The learner is changing his answer. Only the first letter tells the runner, not each. */
  protected takeBack = () => {
    if (this.#isKnown) this.offer(false);
  };

  #isRecording = false;
  #isDue = false;

  /**
   * For `RecordedAnswer`: what is handed in while the learner speaks waits for what he says. Meanwhile he may have taken a
   * part of it back.
   */
  protected noteRecording = (isRecording: boolean) => {
    this.#isRecording = isRecording;
    if (!isRecording && this.#isDue && this.isWhole) this.report();
    this.#isDue = false;
  };

  /** Tells the runner of a result. Once it has taken one, that one stays. */
  processUnitResult(result: UnitResult) {
    const { mode, reportResultDone, onReportResult, onCompleted } = this.props;
    const vars = this.localVars;
    this.#isKnown = true;
    if (mode === 1) {
      onReportResult?.(result);
      onCompleted?.(result);
    } else {
      if (!reportResultDone) {
        vars.result = { ...result };
        onReportResult?.(vars.result);
      }
      onCompleted?.(vars.result);
    }
    this.countTry();
  }

  private countTry() {
    const vars = this.localVars;
    vars.numOfTries += 1;
    this.props.onResultGenerated?.(vars.result, vars.numOfTries, this.unitType);
  }

  displayError(error?: string | { message?: string } | null) {
    const told = typeof error === 'string' ? { message: error } : error;
    if (hasMessage(told)) this.props.onError?.(told);
  }

  setLastRecordDate() {
    this.lastRecordDate = new Date().toISOString();
  }

  /** Throws the running recording away: what is heard of it later doesn't count. */
  resetScreen(onDone?: () => void) {
    this.lastResetDate = new Date().toISOString();
    onDone?.();
  }

  get isInResetting() {
    const { lastResetDate, lastRecordDate } = this;
    return Boolean(lastResetDate && lastRecordDate && Date.parse(lastResetDate) > Date.parse(lastRecordDate));
  }

  /** The code that results go under. */
  get unitType(): UnitCode {
    const { unitType } = this.props;
    return REPORTED_AS[unitType] ?? unitType;
  }

  get isSubjective() {
    return isSubjective(this.unitType);
  }

  get isSpokenOrReadingUnit() {
    return !['word', undefined].includes(spokenIn(this.unitType));
  }

  get supportOverallReadonly() {
    return !['PSAC1', 'PSAC2'].includes(this.unitType);
  }

  get isReadonly() {
    return Boolean(this.props.settings.answerVisible) || this.props.mode === 2;
  }

  /** Nothing can be handed in any more. */
  get isClosed() {
    return this.isReadonly || Boolean(this.props.reportResultDone);
  }

  /**
   * What the learner did stays as it is. Where a teacher judges, that begins when it has been handed in: nobody would get
   * another answer. What the app judges can go on being tried.
   */
  get isFinal() {
    return this.isSubjective ? this.isClosed : this.isReadonly;
  }

  /** Whether the learner may see what is right and what is wrong. */
  get showRightOrWrong() {
    return this.props.mode === 2 || (this.props.mode === 0 && Boolean(this.props.reportResultDone));
  }

  /** How an answer is marked that is written, not chosen: once that may be seen, as right or wrong. */
  protected verdict(isRight: boolean) {
    if (!this.showRightOrWrong) return undefined;
    return isRight ? 'yes' : 'no';
  }

  /** How one of several answers is marked: as chosen, or as right or wrong once that may be seen. */
  protected markOf(isChosen: boolean, isRight: boolean): Mark | undefined {
    return isChosen ? (this.verdict(isRight) ?? 'picked') : undefined;
  }
}
