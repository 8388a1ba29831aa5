import { Component, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { MOTION } from '#/common/motion';
import { AppColors } from '#/common/theme';
import { sound } from '#/components/media/sound';
import { soundTurn } from '#/components/media/soundTurn';
import { SecondTap } from '#/components/ui/SecondTap';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { useIsLong } from '#/components/ui/useIsLong';
import { Icon } from '#/platform/icons';
import type { SpeechOptions } from '#/services/speech/getReady';
import { type Recording, SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult } from '#/services/speech/types';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { PANEL_HEIGHT, RecordingPanel } from './RecordingPanel';
import { PulsingStopButton, RoundButton } from './RoundButton';
import { WavingLine } from './WavingLine';

const t = textsOf('components.ui.speechTestBox');

type Props = Pick<SpeechOptions, 'serviceType' | 'rejectPermissionCallback' | 'initFailCallback'> & {
  /** What is to be said, and the syllable of each character. */
  charArray?: string[];
  pinyinArray?: string[];
  /** Has every recording judged. Without it the box only records. */
  enableSpeechRecognize?: boolean;
  /** The pronunciation counts too. Only read when the box opens. */
  enableSpeechReview?: boolean;
  /** Judges in place of the speech service. */
  customRecognizeFileFunction?: (file: string) => Promise<RecognitionResult>;
  onStartRecognize?: (file: string) => void;
  onRawTestResultCallBack?: (result: RecognitionResult, file: string) => void;

  /** The model: the button at the right plays it. Without one there is no button, unless somebody waits for it. */
  audioPath?: string | string[];
  onPlayAudio?: () => void;
  /** It has come to its end, or can't be played. */
  onAudioEnd?: () => void;
  showLeftPlayButton?: boolean;
  showRecordButton?: boolean;
  /** Colours the button at the left by the outcome, and shows the score on it. */
  showScoreInside?: boolean;
  /** Nothing can be recorded, only heard. */
  readonly?: boolean;
  /** What the student said before: it is heard until there is a new recording. */
  initUserWavPath?: string;
  /** The recording that counts: it is heard in place of a later one of which nothing has come. */
  countedWavPath?: string;

  /** The longest recording, in milliseconds. */
  maxRecordLimit?: number;
  onRecordTimeout?: () => void;
  onStartRecord?: () => void;
  /** The recording is over. `getLastWavFilePath` gives the file. */
  onEndRecord?: () => void;
  onError?: (error: Error) => void;
  /**
   * The student spoke, and has left the app or looks at another screen. Without it a recording goes on in the background,
   * and one that is covered is thrown away.
   */
  backgroundStopRecordCallback?: (stop: () => void) => void;
  /** A recording was thrown away. */
  onDropRecord?: () => void;
  /** Puts a running recording on a dark panel with these words. */
  recordingTitle?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

type Phase = 'idle' | 'recording' | 'stopped' | 'result' | 'error';
type State = {
  phase: Phase;
  response?: RecognitionResult;
  /** The latest recording, once it is complete. */
  take?: string;
  speechServiceReady: boolean;
  /** The microphone or the service is missing. Who stays all the same tries again by "Record". */
  isRefused?: boolean;
};

/** From this score on, what was said is nearly right. */
const MEDIUM = 60;

/** Records what a student says. At the left it can be heard again, at the right the model. */
export class SpeechTestBox extends Component<Props, State> {
  override state: State = { phase: 'idle', speechServiceReady: false };
  private endSetUp = () => {};
  private recording?: Recording;
  private limit?: ReturnType<typeof setTimeout>;
  /** Where a model of several recordings was stopped: it goes on with these. */
  private rest: readonly string[] = [];

  override componentDidMount() {
    const { showRecordButton = true } = this.props;
    if (showRecordButton) this.setUp();
  }

  private setUp() {
    const { enableSpeechReview, serviceType } = this.props;
    this.endSetUp();
    this.endSetUp = SpeechRecognizeService.initWithoutKey({
      forReview: enableSpeechReview,
      serviceType,
      onReady: () => this.setState({ speechServiceReady: true, isRefused: false }),
      onMissing: () => this.setState({ isRefused: true }),
      rejectPermissionCallback: () => this.props.rejectPermissionCallback?.(),
      initFailCallback: (...texts) => this.props.initFailCallback?.(...texts),
      backgroundStopRecordCallback: (isCovered) => {
        const { backgroundStopRecordCallback } = this.props;
        if (this.state.phase !== 'recording') return;
        if (backgroundStopRecordCallback) backgroundStopRecordCallback(this.stop);
        else if (isCovered) this.drop();
      },
    });
  }

  override componentWillUnmount() {
    clearTimeout(this.limit);
    this.recording?.stop();
    this.recording = undefined;
    this.endSetUp();
  }

  /** The recording that the button at the left plays, as soon as it is complete. */
  getLastWavFilePath(onFile: (path: string) => void) {
    const { initUserWavPath } = this.props;
    if (this.recording)
      this.recording.file.then(onFile, () => {}); // `onError` has told why there is none
    else if (initUserWavPath) onFile(initUserWavPath);
  }

  _onStartRecordPress = () => {
    const { readonly, maxRecordLimit = 0, onRecordTimeout, onStartRecord } = this.props;
    if (readonly || this.state.phase === 'recording') return;
    if (this.state.isRefused) {
      this.setState({ isRefused: false });
      return this.setUp();
    }
    soundTurn.end();
    this.recording = SpeechRecognizeService.record();
    this.setState({ phase: 'recording', response: undefined });
    if (maxRecordLimit > 0)
      this.limit = setTimeout(() => {
        onRecordTimeout?.();
        this.stop();
      }, maxRecordLimit);
    void this.follow(this.recording);
    onStartRecord?.();
  };

  private stop = () => {
    if (this.state.phase !== 'recording') return;
    clearTimeout(this.limit);
    this.recording?.stop();
    this.setState({ phase: 'stopped' });
    this.props.onEndRecord?.();
  };

  private drop() {
    clearTimeout(this.limit);
    this.recording?.stop();
    this.recording = undefined;
    this.setState(({ take }) => ({ phase: take ? 'stopped' : 'idle' }));
    this.props.onDropRecord?.();
  }

  /** What becomes of a recording. Once there is a newer one, nobody wants to know. */
  private async follow(recording: Recording) {
    const isLatest = () => recording === this.recording;
    try {
      const file = await recording.file;
      if (!isLatest()) return;
      this.setState({ take: file });
      if (!this.props.enableSpeechRecognize) return;
      this.props.onStartRecognize?.(file);
      const response = await this.recognize(file);
      if (!isLatest()) return;
      this.setState({ phase: 'result', response });
      this.props.onRawTestResultCallBack?.(response, file);
    } catch (error) {
      if (!isLatest()) return;
      clearTimeout(this.limit);
      this.setState({ phase: 'error' });
      this.props.onError?.(error as Error);
    }
  }

  private playModel = () => {
    const { audioPath = '', onPlayAudio, onAudioEnd } = this.props;
    const [next] = this.rest;
    sound.play(next && audioPath.includes(next) ? this.rest : audioPath, {
      onNext: (rest) => {
        this.rest = rest;
      },
      onEnd: () => {
        this.rest = [];
        onAudioEnd?.();
      },
    });
    onPlayAudio?.();
  };

  private recognize(file: string) {
    const { customRecognizeFileFunction, charArray = [], pinyinArray } = this.props;
    if (customRecognizeFileFunction) return customRecognizeFileFunction(file);
    const reference = { text: charArray.join(''), syllables: pinyinArray };
    return SpeechRecognizeService.recognizeFile(file, reference);
  }

  override render() {
    const { phase } = this.state;
    const { containerStyle, recordingTitle } = this.props;
    if (phase !== 'recording')
      return (
        <Buttons
          {...this.props}
          {...this.state}
          onRecord={this._onStartRecordPress}
          onPlayModel={this.playModel}
        />
      );
    return (
      <View style={containerStyle}>
        {recordingTitle ? (
          <RecordingPanel title={recordingTitle} onPress={this.stop} />
        ) : (
          <WavingLine style={styles.wave} onEnd={this.stop} />
        )}
        <SecondTap />
      </View>
    );
  }
}

type ButtonsProps = Props & State & { onRecord: () => void; onPlayModel: () => void };

function judge({ phase, response, enableSpeechRecognize }: ButtonsProps) {
  if (phase === 'error') return colors.bad;
  if (phase === 'idle' || (enableSpeechRecognize && !response)) return colors.plain;
  if (!enableSpeechRecognize || response?.passed) return colors.good;
  return Number(response?.accuracyScore) >= MEDIUM ? colors.medium : colors.bad;
}

function Buttons(props: ButtonsProps) {
  const { audioPath, phase, response, onRecord, readonly, speechServiceReady, isRefused } = props;
  const { showLeftPlayButton = true, showRecordButton = true, showScoreInside = true } = props;
  const playing = sound.usePlaying();
  const isPlaying = (path?: string | string[]) => playing !== null && [path].flat().includes(playing.path);
  // What loads may never come, and ends once he speaks. Most is there at once: the microphone would only flicker.
  // Where somebody waits for the model's end, it has to come to one.
  const isLate = useIsLong(MOTION, playing !== null && playing.time === undefined && !props.onAudioEnd);
  const own = props.countedWavPath ?? props.take ?? props.initUserWavPath;
  const outcome = showScoreInside ? judge(props) : colors.plain;
  const isJudged =
    showScoreInside && props.enableSpeechRecognize && (phase === 'result' || phase === 'error');
  const score = phase === 'error' ? 0 : Number(response?.accuracyScore);

  const slot = (isShown: boolean, content: ReactNode) =>
    (isShown || showRecordButton) && <View style={styles.slot}>{isShown && content}</View>;
  return (
    <View style={[styles.row, props.containerStyle]}>
      {slot(
        showLeftPlayButton,
        isPlaying(own) ? (
          <PulsingStopButton color={outcome} onPress={sound.stop} />
        ) : (
          <RoundButton
            accessibilityLabel={t('ownRecording')}
            color={outcome}
            icon={isJudged ? 'sad' : 'play'}
            disabled={!own || playing !== null}
            onPress={() => own && sound.play(own)}
          >
            {isJudged && score >= MEDIUM && (
              <Text look="strong" style={styles.panelText}>
                {Math.round(score)}
              </Text>
            )}
          </RoundButton>
        ),
      )}
      {showRecordButton && (
        <View style={styles.slot}>
          <Touchable
            accessibilityLabel={t('record')}
            disabled={readonly || !(speechServiceReady || isRefused) || (playing !== null && !isLate)}
            style={styles.record}
            onPress={onRecord}
          >
            <Icon name="mic" size={32} color={colors.microphone} />
          </Touchable>
        </View>
      )}
      {slot(
        Boolean(audioPath?.length || props.onPlayAudio || props.onAudioEnd),
        isPlaying(audioPath) ? (
          <PulsingStopButton color={colors.good} onPress={sound.stop} />
        ) : (
          <RoundButton
            accessibilityLabel={t('play')}
            icon="volume-medium"
            disabled={playing !== null}
            onPress={props.onPlayModel}
          />
        ),
      )}
      {/* A button that plays becomes the one that ends it. */}
      <SecondTap key={playing?.path} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: PANEL_HEIGHT },
  slot: { flex: 1, alignItems: 'center' },
  record: {
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.good,
    boxShadow: `0 0 0 5px ${colors.halo}`,
  },
  wave: { height: PANEL_HEIGHT, justifyContent: 'center' },
  panelText: { color: AppColors.textWhite },
});
