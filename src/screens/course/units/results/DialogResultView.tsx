import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { spokenIn } from '#/common/utils/units';
import { sound } from '#/components/media/sound';
import { FlatList } from '#/components/ui/FlatList';
import { SpokenPicture } from '#/images/SpokenPicture';
import { ALL_ROLES, listLines } from '#/services/recording/lines';
import { countSpoken, type SpokenSentenceAnswer, scoreSpoken } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import type { Attempt } from './attempt';
import { Comparison } from './Comparison';
import { percentOf } from './figures';
import { ResultPage } from './ResultPage';
import { ResultRecorderBase, type Track } from './ResultRecorderBase';
import { SaidRow } from './SaidRow';
import { type OwnLine, readSaid, referenceOf, type Said, sayAgain } from './said';
import { Toolbar } from './Toolbar';
import type { ResultViewProps } from './types';

const t = textsOf('screens.homework.resultviews.poka1resultview');

type State = {
  said: Said[];
  /** The line whose last two attempts are compared. */
  compared?: Said;
  isComparing: boolean;
};

/** How a dialogue or a text was spoken: the score, and each line that wasn't right at once. */
export class DialogResultView extends ResultRecorderBase<State> {
  override state: State = { said: this.read(), isComparing: false };

  override componentDidUpdate({ result }: ResultViewProps) {
    if (result !== this.props.result) this.setState({ said: this.read(this.state.said) });
  }

  /** What the student speaks of the exercise. */
  protected listLines(): OwnLine[] {
    const { unitType, practiceRole = 1, ...content } = this.props.data;
    // A text is read by everybody or by nobody.
    if (spokenIn(unitType) === 'text' && ![1, ALL_ROLES].includes(practiceRole)) return [];
    return listLines(unitType, { ...content, practiceRole }).flatMap(({ isOwn, number, sentences }) =>
      isOwn ? sentences.map((sentence) => ({ number, sentence })) : [],
    );
  }

  protected readAnswers(answer: unknown) {
    return Array.isArray(answer) ? (answer as SpokenSentenceAnswer[]) : [];
  }

  protected writeAnswers(answers: SpokenSentenceAnswer[]): unknown {
    return answers;
  }

  protected isListed({ firstPassed }: SpokenSentenceAnswer) {
    return firstPassed !== true;
  }

  private read(known?: Said[]) {
    return readSaid(this.listLines(), this.readAnswers(this.props.result.answer), known);
  }

  private take(place: number, made: Attempt) {
    const said = this.state.said.map((line, i) => (i === place ? sayAgain(line, made) : line));
    this.setState({ said, compared: said[place], isComparing: true });
    if ('error' in made.result) return;
    const answers = said.map(({ counted }) => counted);
    this.props.onReportResult?.({ answer: this.writeAnswers(answers), score: scoreSpoken(answers) });
  }

  protected override _handleRecordOne(place: number) {
    const { sentence } = this.state.said[place] as Said;
    this.startRecordAndUpload(place, referenceOf(sentence), (made) => this.take(place, made));
  }

  protected override _handleReIdentification(place: number) {
    const { sentence, currAnswer } = this.state.said[place] as Said;
    const { wavFilePath: file = '', audioPath: remotePath } = currAnswer;
    this.startReIdentification(place, { file, remotePath }, referenceOf(sentence), (made) =>
      this.take(place, made),
    );
  }

  /** What the student said; only the school's copy of it is sure to be there later. */
  private ownTrack({ sentence, currAnswer }: Said, place: number): Track | undefined {
    const path = this.props.readonly ? currAnswer.audioPath : currAnswer.wavFilePath;
    return path && path !== sentence.audioPath ? { id: `own ${place}`, path, isOwn: true } : undefined;
  }

  private modelTrack({ sentence }: Said, place: number): Track | undefined {
    return sentence.audioPath ? { id: `model ${place}`, path: sentence.audioPath, isOwn: false } : undefined;
  }

  private _handlePlayAllAudios = () =>
    this.play(
      this.state.said.flatMap(
        (line, place) => this.ownTrack(line, place) ?? this.modelTrack(line, place) ?? [],
      ),
      true,
    );

  private _handleContinue = () => {
    sound.stop();
    this.props.onContinue?.();
  };

  private _handleCloseDialog = () => this.setState({ isComparing: false });

  private goToRanking = () => {
    sound.stop();
    this.props.goToRanking?.();
  };

  override render() {
    const { readonly, onClose, onContinue, goToRanking, onRestart, showTopic, overlay } = this.props;
    const { said, compared, isComparing } = this.state;
    const shown = said.map(({ currAnswer }) => currAnswer);
    const percent = percentOf(shown);
    const { totalChars } = countSpoken(shown);
    const listed = said.flatMap((line, place) => (this.isListed(line.counted) ? { line, place } : []));
    return (
      <ResultPage
        percent={percent}
        isBusy={this.isSpeaking}
        onClose={readonly ? undefined : onClose}
        onContinue={readonly || !onContinue ? undefined : this._handleContinue}
        onRanking={goToRanking && this.goToRanking}
        overlay={overlay}
      >
        {percent === 100 && listed.length === 0 ? (
          <View style={styles.perfect}>
            <SpokenPicture shows="perfect" />
          </View>
        ) : (
          <FlatList
            style={styles.list}
            contentContainerStyle={styles.rows}
            data={listed}
            initialNumToRender={5}
            windowSize={5}
            keyExtractor={({ place }) => `item_${place}`}
            ListHeaderComponent={
              <Toolbar
                {...{ readonly, showTopic, onRestart }}
                current={this.track}
                disabled={this.isSpeaking}
                onPlayAll={this._handlePlayAllAudios}
                heading={t('errAnalysis')}
              />
            }
            renderItem={({ item: { line, place } }) => (
              <SaidRow
                said={line}
                totalChars={totalChars}
                model={this.modelTrack(line, place)}
                own={this.ownTrack(line, place)}
                {...this.lineProps(place)}
              />
            )}
          />
        )}
        <Comparison
          said={compared}
          visible={isComparing}
          totalChars={totalChars}
          onHide={this._handleCloseDialog}
        />
      </ResultPage>
    );
  }
}

const styles = StyleSheet.create({
  perfect: { flex: 1, alignItems: 'center', paddingTop: 50 },
  list: { flex: 1, backgroundColor: AppColors.cardBackground },
  rows: { paddingBottom: 60 },
});
