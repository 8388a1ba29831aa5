import { StyleSheet } from 'react-native';

import { sound } from '#/components/media/sound';
import { FlatList } from '#/components/ui/FlatList';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { textsOf } from '#/translations/textsOf';
import type { Attempt } from './attempt';
import { FreeRow } from './FreeRow';
import { type FreeAnswer, type FreeTurn, isUntranslated, readTurns, sayFreely } from './freeTurns';
import { ResultPage } from './ResultPage';
import { ResultRecorderBase, type Track } from './ResultRecorderBase';
import { Toolbar } from './Toolbar';
import { translateTurns } from './translateTurns';
import type { ResultViewProps } from './types';

const t = textsOf('screens.homework.resultviews.pska1resultview');

/** Nobody knows what will be said. */
const NO_REFERENCE = { text: '' };

const resultOf = (turns: FreeTurn[]) => ({
  answer: turns.flatMap(({ isOwn, counted }, dialogIndex) =>
    isOwn ? { dialogIndex, result: counted?.result ?? {}, audioPath: counted?.audioPath } : [],
  ),
  score: null,
});

type State = {
  turns: FreeTurn[];
  /** What was said before has its translations. */
  isTranslated: boolean;
};

/** How a role play went: what was understood of each turn that the student made up. A teacher says how good it was. */
export class Pska1ResultView extends ResultRecorderBase<State> {
  override state: State = this.begin();
  /** What the school knows. */
  private reported?: FreeTurn[];
  /** The exercise begins anew. */
  private isUndone = false;

  private begin() {
    const { data, result } = this.props;
    const turns = readTurns(data, Array.isArray(result.answer) ? (result.answer as FreeAnswer[]) : []);
    return { turns, isTranslated: !turns.some(isUntranslated) };
  }

  override componentDidMount() {
    super.componentDidMount();
    if (!this.state.isTranslated)
      void translateTurns(this.state.turns).then((turns) => this.setState({ turns, isTranslated: true }));
  }

  /** The page would be gone if the exercise had begun anew. */
  override componentDidUpdate({ overlay }: ResultViewProps) {
    if (!this.isUndone || !overlay || this.props.overlay) return;
    this.isUndone = false;
    this.note();
  }

  /** Whichever way the student leaves. */
  override componentWillUnmount() {
    if (!this.isUndone) this.report();
    super.componentWillUnmount();
  }

  private report({ turns } = this.state) {
    if (this.props.readonly || turns === this.reported) return;
    this.reported = turns;
    this.props.onReportResult?.(resultOf(turns));
  }

  private note() {
    this.props.onNoteResult?.(resultOf(this.state.turns));
  }

  private show(turns: FreeTurn[]) {
    this.setState({ turns }, () => this.note());
  }

  private take(place: number, made: Attempt) {
    const turns = this.state.turns.map((turn, i) => (i === place ? sayFreely(turn, place, made) : turn));
    if (this.isLeft) {
      if ('remotePath' in made) this.report({ ...this.state, turns });
      return;
    }
    if ('error' in made.result) this.props.onError?.(made.result.error as Error);
    // Who leaves before it is translated has said it all the same.
    this.show(turns);
    const translating = translateTurns(turns);
    void this.follow({ line: place, is: 'recorded' }, translating, (turns) => this.show(turns));
  }

  protected override _handleRecordOne(place: number) {
    this.startRecordAndUpload(place, NO_REFERENCE, (made) => this.take(place, made));
  }

  protected override _handleReIdentification(place: number) {
    const { wavFilePath: file = '', audioPath: remotePath } = this.state.turns[place]?.currAnswer ?? {};
    this.startReIdentification(place, { file, remotePath }, NO_REFERENCE, (made) => this.take(place, made));
  }

  private _handleContinue = () => {
    this.report();
    sound.stop();
    this.props.onContinue?.();
  };

  /** What was said so far goes with the exercise that is done again. */
  private _handleRerecording = () => {
    this.isUndone = true;
    this.props.onNoteResult?.();
    this.props.onRestart?.();
  };

  private ownTracks({ currAnswer }: FreeTurn, place: number): Track[] {
    const { wavFilePath, audioPath } = currAnswer ?? {};
    const path = (!this.props.readonly && wavFilePath) || audioPath;
    return path ? [{ id: `own ${place}`, path, isOwn: true }] : [];
  }

  /** What the student said of a turn, or else how it should sound. */
  private tracksOf(turn: FreeTurn, place: number): Track[] {
    const own = this.ownTracks(turn, place);
    if (own.length > 0) return own;
    return turn.sentences.flatMap(({ audioPath }, i) =>
      audioPath ? { id: `model ${place} ${i}`, path: audioPath, isOwn: false } : [],
    );
  }

  private _handlePlayAll = () =>
    this.play(
      this.state.turns.flatMap((turn, place) => this.ownTracks(turn, place)),
      true,
    );

  override render() {
    const { data, readonly, onClose, onContinue, showTopic, overlay } = this.props;
    const { turns, isTranslated } = this.state;
    const isBusy = this.work !== undefined;
    const ways = readonly ? {} : { onClose, onContinue: onContinue && this._handleContinue };
    if (!isTranslated)
      return (
        <ResultPage title={t('headertitle')} {...ways} overlay={overlay}>
          <LoadingIndicator />
        </ResultPage>
      );
    return (
      <ResultPage title={t('headertitle')} isBusy={isBusy} {...ways} overlay={overlay}>
        <FlatList
          style={styles.list}
          contentContainerStyle={styles.rows}
          data={turns.map((turn, place) => ({ turn, place }))}
          initialNumToRender={5}
          windowSize={5}
          keyExtractor={({ place }) => `item_${place}`}
          ListHeaderComponent={
            <Toolbar
              {...{ readonly, showTopic }}
              onRestart={this._handleRerecording}
              current={this.track}
              disabled={isBusy}
              onPlayAll={this._handlePlayAll}
              heading={t('aidesc')}
            />
          }
          renderItem={({ item: { turn, place } }) => (
            <FreeRow
              turn={turn}
              content={data}
              tracks={this.tracksOf(turn, place)}
              {...this.lineProps(place)}
            />
          )}
        />
      </ResultPage>
    );
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { paddingBottom: 100 },
});
