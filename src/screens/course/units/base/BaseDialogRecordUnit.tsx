import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { wantsLessMotion } from '#/common/motion';
import { AppSizes } from '#/common/theme';
import { type Playing, sound } from '#/components/media/sound';
import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { Button } from '#/components/ui/Button';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { answersOf } from '#/services/recording/answers';
import { ALL_ROLES, listLines, type SpokenContent, type SpokenSentence } from '#/services/recording/lines';
import type { Run } from '#/services/recording/run';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { type SpokenSentenceAnswer, scoreSpoken } from '#/services/speech/spokenScore';
import { RecordingView, type RecordingViewProps } from '../recording/RecordingView';
import type { UnitResult } from '../types';
import { BaseStandardUnit } from './BaseStandardUnit';

/** Above the turn that is heard, something of the one before stays in view. */
const DISTANCE_TO_TOP = 60;
const ERROR_TIME = 5000;

/** A turn of the dialogue or a paragraph, with the places of its sentences among all. */
export type Turn = { role?: number; sentences: SpokenSentence[]; places: number[] };

type State = {
  /** The student speaks; else he listens. */
  showRecordingModal: boolean;
  /** Everything is played, not only one turn. */
  playingAll: boolean;
  /** The sentence that was begun last. Two may share a recording, so its path doesn't tell. */
  place: number;
  /** A result was handed in, which the way on may have to send again. */
  hasSpoken: boolean;
};

const WhilePlaying = ({ children }: { children: (playing: Playing | null) => ReactNode }) =>
  children(sound.usePlaying());

/**
 * A dialogue or a text that the student first listens to and then speaks, line by line. Subclasses draw what there is to
 * listen to, and may ask for another way of recording or another result.
 */
export abstract class BaseDialogRecordUnit<Data extends SpokenContent> extends BaseStandardUnit<
  Data,
  SpokenSentenceAnswer[],
  State
> {
  protected abstract readonly texts: (key: 'playAll' | 'stop' | 'start' | 'result') => string;
  /** What there is to listen to. `heard` is the place of the sentence that sounds now, or -1. */
  protected abstract _renderPracticeView(heard: number): ReactNode;

  override emptyAnswer = [];
  override state: State = { showRecordingModal: false, playingAll: false, place: 0, hasSpoken: false };

  protected readonly turns = listTurns(this.data);
  private readonly files = this.turns.flatMap(({ sentences }) =>
    sentences.map(({ audioPath }) => audioPath ?? ''),
  );
  private readonly drawnTurns: (View | null)[] = [];
  private readonly startOn = Date.now();
  private endSetUp = () => {};

  override componentDidMount() {
    if (this.props.mode !== 2) this.endSetUp = SpeechRecognizeService.initWithoutKey(leaveWithoutSpeech);
    this.props.onMounted?.(this);
  }

  override componentWillUnmount() {
    this.endSetUp();
  }

  protected override get hasTask() {
    return listLines(this.unitType, this.data).length > 0;
  }

  /** The runner's switch works the other way round here: who reads aloud sees pinyin from the start. */
  protected get isPinyinVisible() {
    return !this.props.settings.pinyinVisible;
  }

  /** Whether the student speaks this role. */
  protected _isPracticeDialog(role: number | undefined) {
    const { practiceRole } = this.data;
    return practiceRole === ALL_ROLES || practiceRole === role;
  }

  /** The whole dialogue, from which "Play All" takes what it plays. */
  protected get allPlaces() {
    return this.files.map((_, place) => place);
  }

  /** Lets sentences be heard, one after the other. What can't be played counts as heard. */
  private play([place, ...rest]: number[], playingAll: boolean) {
    if (place === undefined) return;
    this.setState({ place, playingAll });
    if (playingAll) this.scrollToPracticeDialog(place);
    sound.play(this.files[place] ?? '', {
      rate: AppConfig.AUDIO_RATE_OF_ROBOT || undefined,
      onEnd: () => this.play(rest, playingAll),
    });
  }

  protected _handlePlayAll = () => this.play(this.allPlaces, true);

  /** The speaker of one turn: plays it, or ends it. */
  protected _handlePlaySingle({ places }: Turn, heard: number) {
    if (places.includes(heard)) sound.stop();
    else this.play(places, false);
  }

  /** For a subclass to hand to each turn that it draws. */
  protected keepTurn = (index: number) => (view: View | null) => {
    this.drawnTurns[index] = view;
  };

  /** Brings a turn into view with its first sentence. In the middle of it, the student may have scrolled on himself. */
  protected scrollToPracticeDialog(place: number) {
    const turn = this.drawnTurns[this.turns.findIndex(({ places }) => places[0] === place)];
    const scroll = this.scroll.current?.getNativeScrollRef();
    if (!turn || !scroll) return;
    const distance = turn.getBoundingClientRect().y - scroll.getBoundingClientRect().y;
    this.scroll.current?.scrollTo({
      y: Math.max(0, scroll.scrollTop + distance - DISTANCE_TO_TOP),
      animated: !wantsLessMotion(),
    });
  }

  protected _handleStart = () => {
    sound.stop();
    this.setState({ showRecordingModal: true });
  };

  /** Back to listening. What was recorded goes with the recording view. */
  protected _handleRestart = () => this.setState({ showRecordingModal: false });

  /** What is handed in of a run. */
  protected resultOf(run: Run): UnitResult {
    const answers = answersOf(run);
    return { answer: this.store(answers), score: scoreSpoken(answers) };
  }

  /** Each run is a result of its own: the runner decides what it takes. */
  override processUnitResult(result: UnitResult) {
    const { onReportResult, onCompleted } = this.props;
    this.setState({ showRecordingModal: false, hasSpoken: true }, () => {
      onReportResult?.(result);
      onCompleted?.();
    });
  }

  override displayError(error?: string | { message?: string } | null) {
    const text = typeof error === 'string' ? error : error?.message;
    if (text) ToastHelper.danger({ text, duration: ERROR_TIME });
  }

  /** How the student speaks: as he has set it, unless the exercise knows better. */
  protected get recordingOptions(): Pick<RecordingViewProps, 'recording' | 'hasLevel' | 'practiceType'> {
    const { recording } = this.props.settings;
    // Not every runner knows of such settings; they would change nothing there.
    return { recording, hasLevel: recording !== undefined };
  }

  private heardAmong(playing: Playing | null) {
    const { place } = this.state;
    return playing && playing.path === this.files[place] ? place : -1;
  }

  override _renderBody() {
    return <WhilePlaying>{(playing) => this._renderPracticeView(this.heardAmong(playing))}</WhilePlaying>;
  }

  override _renderFooter() {
    return <WhilePlaying>{(playing) => this.renderButtons(this.heardAmong(playing) >= 0)}</WhilePlaying>;
  }

  private renderButtons(isPlaying: boolean) {
    const { texts: t } = this;
    const isPlayingAll = isPlaying && this.state.playingAll;
    return (
      <View style={styles.buttons}>
        <Button
          kind="light"
          title={t(isPlayingAll ? 'stop' : 'playAll')}
          style={styles.button}
          onPress={isPlayingAll ? sound.stop : this._handlePlayAll}
        />
        {this.isReadonly ? (
          <Button title={t('result')} style={styles.button} onPress={this.props.showResult} />
        ) : (
          <Button
            // Once it is done, the way on is what most will take.
            kind={this.props.reportResultDone || this.state.hasSpoken ? 'light' : 'primary'}
            title={t('start')}
            disabled={isPlaying}
            style={styles.button}
            onPress={this._handleStart}
          />
        )}
      </View>
    );
  }

  override render() {
    const { ownerId, ownerType, unitId } = this.props;
    return (
      <>
        {super.render()}
        {this.state.showRecordingModal && (
          <RecordingView
            {...this.recordingOptions}
            label={this.texts('start')}
            unit={{
              unitType: this.unitType,
              data: this.data,
              ownerId,
              ownerType,
              unitId,
              startOn: this.startOn,
            }}
            onClose={this._handleRestart}
            resultOf={(run) => this.resultOf(run)}
            onResult={(result) => this.processUnitResult(result)}
          />
        )}
      </>
    );
  }
}

function listTurns({ dialogs, paragraphs }: SpokenContent): Turn[] {
  let count = 0;
  return (dialogs ?? paragraphs ?? []).map(({ role, sentences = [] }) => ({
    role,
    sentences,
    places: sentences.map(() => count++),
  }));
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 70,
    gap: AppSizes.edge,
    paddingHorizontal: AppSizes.edge,
  },
  button: { flex: 1, maxWidth: 200 },
});
