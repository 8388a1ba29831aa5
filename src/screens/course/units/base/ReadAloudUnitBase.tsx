import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { within } from '#/common/utils/within';
import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { exerciseOf, JUDGING_PATIENCE, UPLOAD_PATIENCE } from '#/services/recording/exerciseOf';
import { type Recorded, spokenWork } from '#/services/recording/spokenWork';
import { secondsToRecord } from '#/services/speech/secondsToRecord';
import { i18nKey } from '#/services/speech/speechEnums';
import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import type { RecognitionResult } from '#/services/speech/types';
import { t as translate } from '#/translations';
import type { en } from '#/translations/en/tables';
import { textsOf } from '#/translations/textsOf';
import { NoWayOn } from '../shared/NoWayOn';
import { Settings } from '../shared/sentences';
import { WaitingPanel } from '../shared/WaitingPanel';
import { type Attempt, attempts, type Found, READY } from '../spoken/attempt';
import type { UnitResult } from '../types';
import { BaseStandardUnit } from './BaseStandardUnit';
import { hasMessage } from './BaseUnit';

const TIP = 5000;
const ONLY_LINE = { dialogIndex: 0, sentenceIndex: 0 };

/** What was said, with the words that were to be said. */
export type ReadAloudAnswer = SpokenSentenceAnswer & { words?: unknown[] };

const isBeingJudged = ({ resultStatus, lastFile }: Attempt) => resultStatus === 1 && lastFile !== undefined;

const recordedIn = ({ lastFile = '', lastRemoteFile, response }: Attempt): Recorded => ({
  file: lastFile,
  remotePath: lastRemoteFile,
  result: response,
});

/** One that has the texts which are shown here. */
type OwnTable = {
  [Name in keyof typeof en]: 'timeoutTips' | 'recordFailure' | 'clickToStop' extends keyof (typeof en)[Name]
    ? Name
    : never;
}[keyof typeof en];

/** Under this name the judgement looks for what is to be said (`getReference`). */
type Spoken = { content: { chars: string[]; syllables: string[] } };

/** Something is read aloud. Each recording is judged, sent and handed in. */
export abstract class ReadAloudUnitBase<Data extends Spoken> extends BaseStandardUnit<Data, ReadAloudAnswer> {
  emptyAnswer: ReadAloudAnswer = {};
  private attempt = READY;
  /** The latest that has become a result. It counts, and is shown, until another one takes its place. */
  private handedIn?: Attempt;
  private readonly work = spokenWork({ ...this.spokenUnit, startOn: Date.now() });

  protected abstract readonly table: OwnTable;
  /** Shown while what was said is being judged. */
  protected abstract readonly waitingText: string;
  /** What was to be said, as the answer names it. */
  protected abstract readonly reference: Pick<ReadAloudAnswer, 'words' | 'chars'>;
  /** How the speech box differs from one that only records. */
  protected abstract readonly box: ComponentProps<typeof SpeechTestBox>;

  /** Counts as the judgement where there could be none. Without one it has to be said again. */
  protected _buildZeroResult(): RecognitionResult | undefined {
    return undefined;
  }

  protected override get hasTask() {
    return Boolean(this.reference.chars);
  }

  protected get recording() {
    return this.attempt.recording;
  }

  protected get resultStatus() {
    return this.isReadonly ? 2 : this.attempt.resultStatus;
  }

  private get spokenUnit() {
    const { ownerId, ownerType, unitId } = this.props;
    return { unitType: this.unitType, data: this.data, ownerId, ownerType, unitId };
  }

  protected get hasResult() {
    return this.isReadonly || this.handedIn !== undefined;
  }

  /** What was said can be heard again. */
  protected override get isCovered() {
    return false;
  }

  /** Who leaves while it is being judged has handed it in. */
  override componentWillUnmount() {
    if (isBeingJudged(this.attempt)) this.work.queue();
    this.attempt = READY;
  }

  /** Every result counts. */
  override processUnitResult(result: UnitResult) {
    this.props.onReportResult?.(result);
    this.props.onCompleted?.();
  }

  private answerOf({ file, remotePath, result }: Recorded): ReadAloudAnswer {
    return { ...this.reference, audioPath: remotePath ?? '', wavFilePath: file, result };
  }

  /** What was said counts from the end of the recording on, wherever the student goes. */
  private note(attempt: Attempt) {
    if (attempt.lastFile === undefined) return;
    this.work.note((complete) => {
      const answer = this.answerOf(complete(recordedIn(attempt), ONLY_LINE));
      return { answer, score: this.scoreOf?.(answer) };
    }, this.handedIn !== undefined);
  }

  private go(next: Attempt) {
    if (next === this.attempt) return;
    const { handedIn } = this;
    if (next !== READY) this.note(next);
    else if (isBeingJudged(this.attempt)) this.work.forget();
    // What comes to nothing changes nothing.
    const attempt = next === READY && handedIn ? handedIn : next;
    this.attempt = attempt;
    if (attempt.resultStatus < 2 || attempt === handedIn) return this.forceUpdate();
    // Only now is the one before taken back: the school is never without a result.
    if (handedIn) this.props.onRestart?.();
    this.handedIn = attempt;
    this.report({ answer: this.answerOf(recordedIn(attempt)) });
  }

  private _onStartRecord = () => {
    this.setLastRecordDate();
    this.go(attempts.start());
  };

  private _onEndRecord = () => this.go(attempts.stop(this.attempt));

  private _onRecordTimeout = () => {
    // It also stays while the result takes the place of the exercise: who was cut short is to know why.
    ToastHelper.warning({ text: this.t('timeoutTips', { seconds: secondsToRecord() }), duration: TIP });
  };

  /** Either there is no recording, or it couldn't be judged. */
  private _onRecordError = (error: Error) => {
    if (this.isInResetting) return;
    if (hasMessage(error)) ToastHelper.danger(this.t('recordFailure', { reason: error.message }));
    const { lastFile } = this.attempt;
    if (lastFile === undefined) this.go(READY);
    else this.answer(lastFile, { response: this.handedIn ? undefined : this._buildZeroResult() });
  };

  private answer(file: string, found: Found) {
    this.go(attempts.answer(this.attempt, file, found));
  }

  private _customRecognizeFile = (file: string) =>
    // Nobody wants to know what an interruption has left of a sentence.
    this.isInResetting ? new Promise<never>(() => {}) : this.ask(file);

  /** A recording is sent while it is being judged: who has sat through one silence is spared another. */
  private ask(file: string): Promise<RecognitionResult> {
    const { upload, recognize } = exerciseOf(this.spokenUnit);
    const isWanted = () => file === this.attempt.lastFile;
    // What belongs to no homework can't be put aside. Who has a mark already goes on with that one.
    const canFail = this.handedIn !== undefined && !this.props.ownerId;
    this.go(attempts.ask(file));
    const uploading = upload(file, isWanted);
    const sending = canFail ? within(UPLOAD_PATIENCE, uploading) : uploading;
    sending.then(
      ({ virtualPath }) => this.answer(file, { lastRemoteFile: virtualPath }),
      (error) => {
        if (!canFail && isWanted() && hasMessage(error)) ToastHelper.danger(error.message);
        this.answer(file, {});
      },
    );
    const judging = recognize(file, ONLY_LINE, isWanted);
    if (!canFail) return judging;
    // What can't be sent needn't be judged, and is told of once.
    return within(JUDGING_PATIENCE, Promise.all([judging, sending])).then(([result]) => result);
  }

  private _handleTestResult = (response: RecognitionResult, file: string) => {
    // Who is silent hasn't said it again.
    const isSilentNow = this.handedIn !== undefined && response?.rawResult === '';
    const isHeard = !isSilentNow && Object.keys(response ?? {}).length > 0;
    if (!isHeard) ToastHelper.danger(translate(`${i18nKey}:PleaseSpeak`));
    this.answer(file, isHeard ? { response } : {});
  };

  private get t() {
    return textsOf(this.table);
  }

  /** The header's switches mean the opposite here: pinyin and translation show until they are switched. */
  override render() {
    const { pinyinVisible, translationVisible } = this.props.settings;
    return (
      <Settings value={{ pinyinVisible: !pinyinVisible, translationVisible: !translationVisible }}>
        {super.render()}
      </Settings>
    );
  }

  override _renderFooter(): ReactNode {
    return (
      <View style={styles.foot}>
        <SpeechTestBox
          enableSpeechRecognize
          showScoreInside={false}
          readonly={this.isReadonly}
          recordingTitle={this.t('clickToStop')}
          maxRecordLimit={1000 * secondsToRecord()}
          customRecognizeFileFunction={this._customRecognizeFile}
          onRawTestResultCallBack={this._handleTestResult}
          onStartRecord={this._onStartRecord}
          onEndRecord={this._onEndRecord}
          onRecordTimeout={this._onRecordTimeout}
          onError={this._onRecordError}
          backgroundStopRecordCallback={(stop) =>
            this.resetScreen(() => {
              stop();
              this.go(READY);
            })
          }
          {...leaveWithoutSpeech}
          {...this.box}
        />
        {this.resultStatus === 1 && (
          <View style={StyleSheet.absoluteFill}>
            <WaitingPanel text={this.waitingText} />
            {/* Who went on now would get another judgement of what he said, or none. */}
            <NoWayOn />
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  /** With the footer's own margin. */
  foot: { marginBottom: 25 },
});
