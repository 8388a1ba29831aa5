import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { createArrayWithNumbers, randomizeArray } from '#/common/utils/lists';
import { ChineseText } from '#/components/chinese/ChineseText';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { colors } from '../colors';
import { isSeen, type Text, textOf } from '../shared/textOf';
import type { UnitProps } from '../types';
import { PairView } from './PairView';
import { judge, type Match, type OpenPair, type Pair, pick, type Side, undo } from './pairs';

const t = textsOf('screens.course.units.poea7unit');
const tExample = textsOf('screens.course.units.poea6unit');

type Data = {
  /** Stands between the two phrases of each pair. */
  phrase?: Text | null;
  /** Each belongs to the one at its place in the other list, which may be longer. */
  firstPhrases: Text[];
  secondPhrases: Text[];
};

/** The lists of an answer. What is written about a pair follows its text. */
type Stored = { right?: (string | string[])[]; wrong?: string[][] };

/** Phrases are joined into pairs. In POEA7 the learner also writes the pinyin and the meaning of each. */
export class PhraseMatchUnit extends BaseStandardUnit<Data, Match> {
  joiner = textOf(this.data.phrase);
  /** A line that lacks a phrase is no pair. Its second one stays to choose from. */
  private pairs = this.data.firstPhrases
    .map((first, line) => [first, this.data.secondPhrases[line]])
    .filter((pair) => pair.every(isSeen));
  first = this.pairs.map(([first]) => textOf(first));
  second = this.data.secondPhrases.filter(isSeen).map(textOf);
  answerList = this.pairs.map((pair) => pair.map(textOf).join(this.joiner));

  emptyAnswer: Match = {
    first: randomizeArray(this.first),
    second: randomizeArray(this.second),
    picked: {},
    open: [],
    right: [],
  };

  override get hasTask() {
    return this.pairs.length > 0;
  }

  get isWritten() {
    return this.unitType === 'POEA7';
  }

  override rightAnswer(): Match {
    const right = this.answerList.map((text) => ({ text, pinyin: '', meaning: '' }));
    return { first: [], second: [], picked: {}, open: [], right };
  }

  override scoreOf(answer: Match) {
    return judge(answer, this.answerList).open.length === 0 ? 1 : 0;
  }

  override store(answer: Match): Stored {
    const { right, open } = judge(answer, this.answerList);
    const written = ({ pinyin, meaning }: Pair) => (this.isWritten ? [pinyin, meaning] : []);
    return {
      right: right.map((pair) => (this.isWritten ? [pair.text, ...written(pair)] : pair.text)),
      wrong: open.map((pair) => [pair.first, pair.second, pair.isWrong ? 'wrong' : '', ...written(pair)]),
    };
  }

  override restore({ right, wrong }: Stored): Match {
    return {
      ...this.emptyAnswer,
      right: (right ?? []).map((stored) => {
        const [text = '', pinyin = '', meaning = ''] = [stored].flat();
        return { text, pinyin, meaning };
      }),
      open: (wrong ?? []).map(([first = '', second = '', mark, pinyin = '', meaning = ''], id) => {
        const text = first + this.joiner + second;
        return { id, first, second, text, pinyin, meaning, isWrong: mark === 'wrong' };
      }),
      isRestored: true,
    };
  }

  /** Nothing is left to be joined, or to be written. */
  protected override get isWhole() {
    const { first, open } = this.userResult.answer;
    return first.length === 0 && (!this.isWritten || open.every(({ pinyin, meaning }) => pinyin && meaning));
  }

  /** Parts the right pairs from the others. In a test they stay among them. */
  private judge() {
    if (this.props.mode !== 1) this.keep({ answer: judge(this.userResult.answer, this.answerList) });
  }

  protected override report() {
    this.judge();
    super.report();
  }

  /** What waited has been handed in. */
  override componentDidUpdate({ reportResultDone }: UnitProps<Data>) {
    if (this.props.reportResultDone && !reportResultDone) this.judge();
  }

  _handleSelectWord(side: Side, place: number) {
    this.takeAnswer({ answer: pick(this.userResult.answer, side, place, this.joiner) }, 'sent');
  }

  _handleReSelect(pair: OpenPair) {
    this.takeBack();
    this.keep({ answer: undo(this.userResult.answer, pair) });
  }

  _changeAnswer({ id }: OpenPair, written: Partial<Pair>) {
    this.takeBack();
    const { answer } = this.userResult;
    const open = answer.open.map((pair) => (pair.id === id ? { ...pair, ...written } : pair));
    this.keep({ answer: { ...answer, open } });
  }

  renderOpen(pair: OpenPair) {
    const canWrite = this.isWritten && this.currentResult.answer.showInput;
    return (
      <PairView
        key={pair.id}
        of={pair}
        mark={this.showRightOrWrong && pair.isWrong ? 'no' : undefined}
        onPress={() => this._handleReSelect(pair)}
        onWrite={canWrite ? (written) => this._changeAnswer(pair, written) : undefined}
        onLeave={(ending) => this.takeAnswer({}, ending)}
      />
    );
  }

  /** A phrase to pick, or the place of one that is used. */
  renderPhrase(side: Side, place: number) {
    const answer = this.currentResult.answer;
    const text = answer[side][place];
    const width = { width: this.joiner && !this.isWritten ? '33%' : '45%' } as const;
    if (text === undefined) return <View style={width} />;
    const isPicked = answer.picked[side] === place;
    return (
      <Touchable
        accessibilityRole="radio"
        aria-checked={isPicked}
        style={[styles.phrase, width, isPicked && styles.picked]}
        onPress={() => this._handleSelectWord(side, place)}
      >
        <ChineseText style={[styles.text, isPicked && styles.onPicked]}>{text}</ChineseText>
      </Touchable>
    );
  }

  _renderBody() {
    const { first, second, open, right, showInput } = this.currentResult.answer;
    const isFull = right.length + open.length >= this.answerList.length;
    // The second column may be longer, and any of its phrases may be the one that is needed.
    const rows = isFull ? 0 : Math.max(first.length, second.length);
    return (
      <>
        {this.joiner !== '' && (
          <ScalableText style={UnitStyles.defFont}>
            {tExample('example')}：<ChineseText>{this.answerList[0]}</ChineseText>
          </ScalableText>
        )}
        {this.isWritten && showInput && <ScalableText look="note">{t('message')}</ScalableText>}
        <View style={styles.pairs}>
          {right.map((pair, i) => (
            <PairView key={i} of={pair} mark={this.showRightOrWrong ? 'yes' : undefined} />
          ))}
          {open.map((pair) => this.renderOpen(pair))}
        </View>
        {createArrayWithNumbers(rows).map((place) => (
          <View key={place} style={styles.row}>
            {this.renderPhrase('first', place)}
            <ChineseText style={styles.joiner}>{this.joiner}</ChineseText>
            {this.renderPhrase('second', place)}
          </View>
        ))}
      </>
    );
  }
}

const styles = StyleSheet.create({
  pairs: { marginVertical: AppSizes.padding },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  phrase: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: AppSizes.touch,
    padding: 5,
    borderRadius: 6,
    backgroundColor: colors.phrase,
  },
  picked: { backgroundColor: colors.pickedPhrase },
  onPicked: { color: AppColors.textWhite },
  text: { textAlign: 'center' },
  joiner: { flex: 1, textAlign: 'center' },
});
