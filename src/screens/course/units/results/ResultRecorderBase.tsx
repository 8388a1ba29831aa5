import { Component } from 'react';

import { AppConfig } from '#/common/AppConfig';
import { sound } from '#/components/media/sound';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { type Recording, SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { secondsToRecord } from '#/services/speech/secondsToRecord';
import { i18nKey } from '#/services/speech/speechEnums';
import type { SpeechReference } from '#/services/speech/types';
import { t as translate } from '#/translations';
import { textsOf } from '#/translations/textsOf';
import { type Attempt, evaluate } from './attempt';
import type { ResultViewProps } from './types';

const t = textsOf('screens.homework.resultviews.poka1resultview');

const TIP_TIME = 5000;

/** Something to hear. Lines may share a recording, so its path doesn't tell which of them sounds. */
export type Track = { id: string; path: string; isOwn: boolean };

/** The track that was begun last, and whether the others follow it. */
export type CurrentTrack = Track & { isOfAll: boolean };

/** What the student does again. `line` is a place among his own lines. */
export type Work = { line: number; is: 'recording' | 'recorded' | 'judgedAgain' };

/** What each line can do, and what goes on with it. */
export type LineProps = {
  /** What was begun last, of all that can be heard. */
  current?: Track;
  /** What is done again with this line. */
  work?: Work['is'];
  /** Something is done again with a line. */
  isBusy: boolean;
  readonly?: boolean;
  onPlay: (tracks: Track[]) => void;
  onSpeak: () => void;
  onStop: () => void;
  onJudge: () => void;
};

/** Shows how a spoken exercise went. Its lines can be heard, spoken again, and judged again, one at a time. */
export abstract class ResultRecorderBase<State = unknown> extends Component<ResultViewProps, State> {
  protected work?: Work;
  protected track?: CurrentTrack;
  private recording?: Recording;
  /** Whose outcome is waited for. */
  private awaited?: Promise<unknown>;
  private limit?: ReturnType<typeof setTimeout>;
  private hideTip = () => {};
  private endSetUp = () => {};
  protected isLeft = false;

  protected abstract _handleRecordOne(line: number): void;
  protected abstract _handleReIdentification(line: number): void;

  override componentDidMount() {
    if (this.props.readonly) return;
    this.endSetUp = SpeechRecognizeService.initWithoutKey({ backgroundStopRecordCallback: this.resetScreen });
  }

  /** What has been said counts, though nobody sees it any more. */
  override componentWillUnmount() {
    this.isLeft = true;
    if (this.work?.is !== 'recorded') this.drop();
    this.hideTip();
    this.endSetUp();
    sound.stop();
  }

  /** The student speaks, or waits for what comes of it. */
  protected get isSpeaking() {
    return this.work !== undefined && this.work.is !== 'judgedAgain';
  }

  protected lineProps(line: number): LineProps {
    return {
      current: this.track,
      work: this.work?.line === line ? this.work.is : undefined,
      isBusy: this.work !== undefined,
      readonly: this.props.readonly,
      onPlay: (tracks) => this.play(tracks),
      onSpeak: () => this._handleRecordOne(line),
      onStop: this.endRecord,
      onJudge: () => this._handleReIdentification(line),
    };
  }

  protected startRecordAndUpload(line: number, reference: SpeechReference, onDone: (made: Attempt) => void) {
    sound.stop();
    this.drop();
    this.recording = SpeechRecognizeService.record();
    this.limit = setTimeout(() => {
      const text = t('timeoutTips', { seconds: secondsToRecord() });
      this.hideTip = ToastHelper.warning({ text, duration: TIP_TIME });
      this.endRecord();
    }, 1000 * secondsToRecord());
    const { sendLater } = this.props;
    const evaluation = evaluate(this.recording.file, reference, { sendLater });
    void this.follow({ line, is: 'recording' }, evaluation, this.unlessSilent(onDone));
  }

  protected startReIdentification(
    line: number,
    recorded: { file: string; remotePath?: string },
    reference: SpeechReference,
    onDone: (made: Attempt) => void,
  ) {
    const { sendLater } = this.props;
    const { file, remotePath } = recorded;
    const evaluation = evaluate(file, reference, { remotePath, sendLater });
    void this.follow({ line, is: 'judgedAgain' }, evaluation, this.unlessSilent(onDone));
  }

  /** Who is silent hasn't said it again: what he said before stays. */
  private unlessSilent = (onDone: (made: Attempt) => void) => (made: Attempt) => {
    if (!('rawResult' in made.result) || made.result.rawResult !== '') onDone(made);
    else if (!this.isLeft) ToastHelper.danger(translate(`${i18nKey}:PleaseSpeak`));
  };

  /** What was dropped meanwhile changes nothing. */
  protected async follow<Made>(work: Work, making: Promise<Made>, onDone: (made: Made) => void) {
    this.work = work;
    this.awaited = making;
    this.forceUpdate();
    const made = await making;
    if (this.awaited !== making) return;
    this.drop();
    onDone(made);
    this.forceUpdate();
  }

  private endRecord = () => {
    clearTimeout(this.limit);
    this.recording?.stop();
    if (this.work) this.work = { ...this.work, is: 'recorded' };
    this.forceUpdate();
  };

  private drop() {
    clearTimeout(this.limit);
    this.recording?.stop();
    this.recording = undefined;
    this.awaited = undefined;
    this.work = undefined;
  }

  /** The student looks at something else: what he was just saying doesn't count. */
  private resetScreen = () => {
    if (this.work?.is !== 'recording') return;
    this.drop();
    this.forceUpdate();
  };

  protected play(tracks: Track[], isOfAll = false) {
    const [track, ...rest] = tracks;
    if (!track) return;
    this.track = { ...track, isOfAll };
    this.forceUpdate();
    sound.play(track.path, {
      rate: track.isOwn ? 1 : AppConfig.AUDIO_RATE_OF_ROBOT || undefined,
      onEnd: () => this.play(rest, isOfAll),
    });
  }
}
