import { Component } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { AppColors } from '#/common/theme';
import type { NickNames } from '#/components/speech/Avartar';
import { Layer, ScreenIsShown } from '#/components/ui/Layer';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { showAlert } from '#/platform/alert';
import { appLife } from '#/platform/appLife';
import { beginRun } from '#/services/recording/beginRun';
import type { SpokenUnit } from '#/services/recording/exerciseOf';
import type { SpokenContent } from '#/services/recording/lines';
import { progressOf } from '#/services/recording/progress';
import type { News, Press, Run, RunSettings } from '#/services/recording/run';
import { secondsToRecord } from '#/services/speech/secondsToRecord';
import { textsOf } from '#/translations/textsOf';
import type { UnitResult, UnitSettings } from '../types';
import { CountDownDots } from './CountDownDots';
import { LoadingMask } from './LoadingMask';
import { RecordingFooter } from './RecordingFooter';
import { RecordingLines } from './RecordingLines';
import { SettingOverlay } from './SettingOverlay';
import { SpokenReadingHeader } from './SpokenReadingHeader';
import { levelOfRecordSetting } from './settings/aids';

const t = textsOf('screens.course.units.base.recordingview');
const soundText = textsOf('screens.course.unit');

const TIP_TIME = 5000;

export type RecordingViewProps = {
  /** What a screen reader says when it opens. */
  label: string;
  unit: SpokenUnit<SpokenContent & { nickNames?: NickNames }>;
  /** With how much help the student speaks. */
  recording?: UnitSettings['recording'];
  /** The header shows how hard that is, and leads to the settings. */
  hasLevel?: boolean;
  /** Where the student makes up his lines: from keywords (1) or freely (2). */
  practiceType?: number;
  /** The student wants to begin anew, or to leave. */
  onClose: () => void;
  /** What is handed in of a run. */
  resultOf: (run: Run) => UnitResult;
  /** Everything was said, sent and judged. */
  onResult: (result: UnitResult) => void;
};

type State = { run?: Run; isSettingOpen: boolean };

/**
 * The student goes through the lines: hears those of others, and speaks his own. This lies over the exercise, but the run
 * belongs to that: it goes on beneath another screen, where nothing of it is drawn.
 */
export class RecordingView extends Component<RecordingViewProps, State> {
  static override contextType = ScreenIsShown;

  override state: State = { isSettingOpen: false };
  private performed?: Omit<ReturnType<typeof beginRun>, 'run'>;
  private stopWatching = () => {};

  override componentDidMount() {
    this.begin();
    this.stopWatching = appLife.onChange(this.holdUnlessSeen);
  }

  override componentDidUpdate() {
    this.holdUnlessSeen();
  }

  override componentWillUnmount() {
    this.stopWatching();
    this.performed?.leave();
  }

  /** Who looks at something else doesn't speak. What he has said so far stays, and he goes on from there. */
  private holdUnlessSeen = () => {
    const isSeen = this.context === true && appLife.state() === 'active' && !this.state.isSettingOpen;
    if (this.state.run?.isHeld === isSeen) this.press(isSeen ? 'goOn' : 'hold');
  };

  private get settings(): RunSettings {
    const { continuousPlay, playExample } = this.props.recording ?? {};
    return {
      continuous: Boolean(continuousPlay),
      playExample: Boolean(playExample),
      modelRate: AppConfig.AUDIO_RATE_OF_ROBOT || 0.5,
      studentRate: AppConfig.AUDIO_RATE_OF_USER || 0.5,
      recordLimit: 1000 * secondsToRecord(),
    };
  }

  private begin = () => {
    this.performed?.close();
    const { run, ...performed } = beginRun(this.props.unit, this.settings, {
      resultOf: this.props.resultOf,
      onChange: this.follow,
      askToSendAgain: (onSendAgain) =>
        showAlert('', t('uploadFailure'), [
          { text: t('rerecord'), style: 'destructive', onPress: this.begin },
          { text: t('retryUpload'), onPress: onSendAgain },
        ]),
    });
    this.performed = performed;
    this.setState({ run });
  };

  private follow = (run: Run, before: Run) => {
    this.setState({ run });
    if (run.news && run.news !== before.news) tell(run.news);
    if (run.step.is === 'left') this.props.onClose();
    if (run.step.is === 'reported') this.props.onResult(this.props.resultOf(run));
  };

  private press = (type: Press['type']) => this.performed?.press(type);

  private openSettings = () => this.setState({ isSettingOpen: true });

  /** Another setting begins the run anew; it comes with the next drawing. */
  private closeSettings = (isChanged: boolean, message?: string) => {
    if (isChanged) this.performed?.close();
    this.setState({ isSettingOpen: false }, isChanged ? this.begin : undefined);
    if (message) ToastHelper.success({ text: message, duration: TIP_TIME });
  };

  override render() {
    const { run } = this.state;
    return (
      // Only its own ways out close it: the back key would drop what was said.
      <Layer visible animationType="none" label={this.props.label} onBack={() => {}}>
        {run && this.renderPage(run)}
      </Layer>
    );
  }

  private renderPage(run: Run) {
    const { unit, recording = {}, hasLevel, practiceType, onClose } = this.props;
    const { own, passed, sent, judged } = progressOf(run);
    return (
      <View style={styles.page}>
        <SpokenReadingHeader
          title={`${Math.min(passed + 1, own)}/${own}`}
          level={hasLevel ? levelOfRecordSetting(this.props.recording) : undefined}
          onClose={onClose}
          onSetting={this.openSettings}
        />
        <RecordingLines
          run={run}
          nickNames={unit.data.nickNames}
          practiceType={practiceType}
          showPinYin={Boolean(recording.showPinYin)}
          showTranslate={Boolean(recording.showTranslate)}
          onSpeakerPress={() => this.press('speaker')}
        />
        {run.step.is === 'countdown' && <CountDownDots left={run.step.left} />}
        <RecordingFooter run={run} onPress={this.press} />
        {run.isSubmitted && <LoadingMask own={own} sent={sent} judged={judged} />}
        {this.state.isSettingOpen && <SettingOverlay onClose={this.closeSettings} />}
      </View>
    );
  }
}

function tell({ about, error }: News) {
  if (about === 'tooLong')
    ToastHelper.warning({ text: t('timeoutTips', { seconds: secondsToRecord() }), duration: TIP_TIME });
  else if (about === 'noSound') ToastHelper.warning(soundText('noSound'));
  else ToastHelper.danger({ text: (error as Error).message, duration: TIP_TIME });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.cardBackground },
});
