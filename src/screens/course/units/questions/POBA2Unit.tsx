import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { AnswerField } from '../shared/AnswerField';
import { cutTyped } from '../shared/cutTyped';
import { recordedAnswer } from '../shared/RecordedAnswer';
import { toChinesNum } from './numerals';

type Data = { content: { number: number | string; audioPath?: string } };

const SHORTEST_LIMIT = 10;

/** A number is written in Chinese numerals and then read aloud. */
export class POBA2Unit extends BaseStandardUnit<Data, string, { showSpeechTestBox: boolean }> {
  override state = { showSpeechTestBox: false };
  emptyAnswer = '';
  chinese = toChinesNum(this.data.content.number);
  /** The last recording since the exercise was opened. */
  audioFiles: string[] = [];

  override rightAnswer() {
    return this.chinese;
  }

  override scoreOf(answer: string) {
    return answer === this.chinese ? 1 : 0;
  }

  protected override get isWhole() {
    return this.userResult.answer !== '';
  }

  _changeAnswer = (text: string) => {
    this.keep({ answer: cutTyped(text, Math.max(SHORTEST_LIMIT, this.chinese.length)) });
  };

  _onLeave = () => {
    if (!this.isWhole) return this.props.onDraftChange?.(null);
    this.setState({ showSpeechTestBox: true });
    if (this.audioFiles.length > 0) this.report({ files: this.audioFiles });
  };

  _onEndRecord = (files: string[]) => {
    this.audioFiles = files;
    if (this.isWhole) this.report({ files });
  };

  _renderBody() {
    const { number } = this.data.content;
    const { answer } = this.currentResult;
    return (
      <View style={styles.row}>
        <ScalableText style={UnitStyles.defFont}>{`${number} ——`}</ScalableText>
        <AnswerField
          aria-label={String(number)}
          value={answer}
          expected={this.chinese}
          initialCharCount={8}
          mark={this.verdict(answer === this.chinese)}
          onChangeText={this._changeAnswer}
          onLeave={this._onLeave}
        />
      </View>
    );
  }

  override _renderFooter() {
    const earlier = this.props.result?.files;
    return recordedAnswer({
      earlier,
      model: earlier?.[0] ?? this.data.content.audioPath,
      isClosed: !this.state.showSpeechTestBox,
      onRecorded: this._onEndRecord,
      onRecording: this.noteRecording,
    });
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 10 },
});
