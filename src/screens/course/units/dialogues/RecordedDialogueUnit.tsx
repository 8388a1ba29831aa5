import { createRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { SpokenLine } from '#/components/chinese/SpokenLine';
import { Speaker } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';
import { colors as speech } from '#/components/speech/colors';
import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Touchable, type TouchableProps } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { colors } from '../colors';
import { Question, Settings } from '../shared/sentences';

const t = textsOf('components.ui.speechTestBox');

type Data = { question?: SentenceData | null };
type State = {
  /** The turn that is being recorded, until its file is complete. */
  recording?: number;
  /** What was played last: the speech box plays it again. */
  heard?: string;
};

const NO_AIDS = {};

const TurnButton = ({ icon, color, ...props }: TouchableProps & { icon: IconName; color: string }) => (
  <Touchable hitSlop={4} style={styles.disc} {...props}>
    <Icon name={icon} size={23} color={color} />
  </Touchable>
);

const roleOf = (turn: number) => (turn % 2 === 0 ? 'a' : 'b');

/** Stands in the place of a turn while it is spoken. */
const Speaking = ({ role }: { role: 'a' | 'b' }) => (
  <SpokenLine role={role}>
    <View style={styles.disc}>
      <Icon name="mic" size={23} color={speech.live} />
    </View>
  </SpokenLine>
);

/** A dialogue is recorded turn by turn: A begins. Each turn can be recorded again, and the last one deleted. */
export class RecordedDialogueUnit extends BaseStandardUnit<Data, string[], State> {
  override state: State = {};
  emptyAnswer: string[] = [];
  private readonly box = createRef<SpeechTestBox>();
  /** The turn whose place the next recording takes, unless it adds one. */
  private again?: number;
  /** The latest recording, which the speech box plays at its left as long as it is one of the turns. */
  private latest?: string;
  /** The turns of an earlier answer can be heard. They are no part of a new one. */
  private readonly earlier = Array.isArray(this.props.result?.answer)
    ? (this.props.result.answer as string[])
    : [];

  /** Its answer grows turn by turn, whatever is asked. */
  override get hasTask() {
    return true;
  }

  override restore() {
    return [];
  }

  override scoreOf() {
    return null;
  }

  private get canRecord() {
    return this.props.mode !== 2 && !this.props.reportResultDone;
  }

  recordAgain(turn: number) {
    this.again = turn;
    this.box.current?._onStartRecordPress();
    this.again = undefined;
  }

  handleStartRecord = () => {
    this.setState({ recording: this.again ?? this.userResult.answer.length });
    this.props.onDraftChange?.(null);
  };

  _handleEndRecord = () =>
    this.box.current?.getLastWavFilePath((path) => {
      const turns = [...this.userResult.answer];
      turns[this.state.recording ?? turns.length] = path;
      this.latest = path;
      this.setState({ recording: undefined });
      this.report({ answer: turns, files: turns });
    });

  handleDropRecord = () => {
    this.setState({ recording: undefined });
    this.tellDraft();
  };

  handleError = ({ message }: Error) => {
    this.handleDropRecord();
    ToastHelper.warning({ text: message, duration: 5000 });
  };

  _handleDeleteLastAudio = () => {
    sound.stop();
    const turns = this.userResult.answer.slice(0, -1);
    this.keep({ answer: turns, files: turns });
    this.tellDraft();
  };

  tellDraft() {
    this.props.onDraftChange?.(this.userResult.answer.length > 0 ? this.userResult : null);
  }

  /** The newest turn comes into view. */
  showLastTurn = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height > 0) this.scroll.current?.show(this.current.current);
  };

  _renderBody() {
    const question = <Question data={this.data.question} />;
    return this.unitType === 'PSAH2' ? <Settings value={NO_AIDS}>{question}</Settings> : question;
  }

  private renderTurn(path: string, turn: number, canChange = false) {
    const role = roleOf(turn);
    const isLast = turn === this.userResult.answer.length - 1;
    const again = canChange && (
      <TurnButton
        accessibilityLabel={t('recordAgain')}
        icon="mic"
        color={colors.recordAgain}
        onPress={() => this.recordAgain(turn)}
      />
    );
    return (
      <View key={turn} style={this.state.recording !== undefined && styles.resting}>
        <SpokenLine role={role}>
          {role === 'b' && again}
          <Speaker
            kind="line"
            color={colors.turnSound}
            path={path}
            onPlay={() => this.setState({ heard: path })}
          />
          {role === 'a' && again}
          {canChange && isLast && (
            <TurnButton
              accessibilityLabel={t('deleteTurn')}
              icon="ban"
              color={colors.deleteTurn}
              onPress={this._handleDeleteLastAudio}
            />
          )}
        </SpokenLine>
      </View>
    );
  }

  override renderBelowBody() {
    const { recording } = this.state;
    const isRecording = recording !== undefined;
    const turns: (string | null)[] = [...this.userResult.answer];
    if (isRecording) turns[recording] = null;
    return (
      <>
        <View style={UnitStyles.dividingLine} />
        <ReadonlyCover readonly={isRecording} onLayout={this.showLastTurn}>
          {turns.map((path, turn) =>
            path === null ? (
              <Speaking key={turn} role={roleOf(turn)} />
            ) : (
              this.renderTurn(path, turn, this.canRecord)
            ),
          )}
          <View ref={this.current} />
        </ReadonlyCover>
        {turns.length > 0 && this.earlier.length > 0 && <View style={UnitStyles.dividingLine} />}
        <ReadonlyCover readonly={isRecording}>
          {this.earlier.map((path, turn) => this.renderTurn(path, turn))}
        </ReadonlyCover>
      </>
    );
  }

  override _renderFooter() {
    if (!this.canRecord) return null;
    const { heard, recording } = this.state;
    const turns = this.userResult.answer;
    return (
      <SpeechTestBox
        ref={this.box}
        audioPath={[...turns, ...this.earlier].find((path) => path === heard)}
        showLeftPlayButton={this.latest === undefined || turns.includes(this.latest)}
        readonly={recording !== undefined}
        onStartRecord={this.handleStartRecord}
        onEndRecord={this._handleEndRecord}
        onError={this.handleError}
        onDropRecord={this.handleDropRecord}
        {...leaveWithoutSpeech}
      />
    );
  }
}

const styles = StyleSheet.create({
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.night,
  },
  resting: { opacity: 0.4 },
});
