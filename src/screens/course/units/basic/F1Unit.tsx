import { createRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { createTwoDimensionArray, randomizeArray, replaceAt } from '#/common/utils/lists';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { colors, texts } from '../colors';
import { type Spot, spotOf } from '../shared/movements';
import type { Ink } from '../shared/Piece';
import { Translation } from '../shared/sentences';
import { Tile } from '../shared/Tile';
import { isSeen } from '../shared/textOf';

const t = textsOf('screens.course.unit');

type Placed = {
  word: WordData;
  /** Where it lay in the bank, unless the answer is an earlier one. */
  place?: number;
  mark?: 'yes' | 'no';
};

type Dialogue = {
  /** For each reply the words in its slots. */
  selectedWords: Placed[][];
  /** The reply that is put together now. In the end it is the last one, or none when a closing line follows. */
  answerIndex: number;
  isFinished: boolean;
  /** The reply was wrong when it was last full. */
  hasFailed: boolean;
};

const textOf = ({ chars }: WordData) => chars.join('');

const drawWord = (word: WordData) => (ink: Ink) => (
  <WordView data={word} syllableStyle={texts.linePinyin} style={[texts.line, styles.word, ink]} />
);

/** A dialogue in which each reply is put together from its words. */
export class F1Unit extends BaseStandardUnit<{ sentences: SentenceData[] }, Dialogue> {
  private replies = this.data.sentences
    .filter((_, i) => i % 2 === 1)
    .map(({ words }) => words.filter(isSeen));
  private banks = this.replies.map(randomizeArray);
  private lastIndex = Math.floor((this.data.sentences.length - 1) / 2);
  private readonly bank = createRef<View>();

  /** The word that was moved last, and where it was pressed. */
  private moved?: { reply: number; place: number; start: Spot };

  emptyAnswer: Dialogue = {
    selectedWords: createTwoDimensionArray(this.replies.length),
    answerIndex: 0,
    isFinished: false,
    hasFailed: false,
  };

  override get hasTask() {
    return this.replies.length > 0 && this.replies.every((words) => words.length > 0);
  }

  override rightAnswer(): Dialogue {
    const selectedWords = this.replies.map((words, reply) =>
      words.map((word): Placed => ({ word, place: this.banks[reply]?.indexOf(word), mark: 'yes' })),
    );
    return { ...this.userResult.answer, selectedWords, hasFailed: false };
  }

  /** Only the last reply counts. */
  override scoreOf({ selectedWords }: Dialogue) {
    const last = this.replies.length - 1;
    return this._handleValidateAnswers(selectedWords[last] ?? [], last).every(({ mark }) => mark === 'yes')
      ? 1
      : 0;
  }

  override store({ selectedWords }: Dialogue) {
    return selectedWords.map((reply) => reply.map(({ word }) => word));
  }

  override restore(stored: WordData[][]): Dialogue {
    const selectedWords = stored.map((words, reply) =>
      this._handleValidateAnswers(
        words.filter(isSeen).map((word) => ({ word })),
        reply,
      ),
    );
    return { selectedWords, answerIndex: this.lastIndex, isFinished: true, hasFailed: false };
  }

  /** The same words with their marks. */
  _handleValidateAnswers(placed: Placed[], reply: number): Placed[] {
    const right = this.replies[reply]?.map(textOf);
    return placed.map((each, slot) => ({
      ...each,
      mark: textOf(each.word) === right?.[slot] ? 'yes' : 'no',
    }));
  }

  _handleSelectAnswer(word: WordData, place: number) {
    const { answer } = this.userResult;
    const { answerIndex } = answer;
    const placed = [...(answer.selectedWords[answerIndex] ?? []), { word, place }];
    const withReply = (reply: Placed[]) => replaceAt(answer.selectedWords, answerIndex, reply);
    if (placed.length < (this.replies[answerIndex]?.length ?? 0))
      return this.keep({ answer: { ...answer, selectedWords: withReply(placed) } });

    const isPractice = this.props.mode === 0;
    const judged = this._handleValidateAnswers(placed, answerIndex);
    const selectedWords = withReply(isPractice ? judged : placed);
    if (isPractice && judged.some(({ mark }) => mark === 'no'))
      return this.keep({ answer: { ...answer, selectedWords, hasFailed: true } });

    const isFinished = answerIndex === this.replies.length - 1;
    const next = isFinished ? this.lastIndex : answerIndex + 1;
    const after = { selectedWords, answerIndex: next, isFinished, hasFailed: false };
    if (isFinished) return this.report({ answer: after });
    this.keep({ answer: after });
    // What the other one says next is read first.
    this.forceUpdate(() => this.scroll.current?.show(this.bank.current, this.current.current));
  }

  /** Those behind it move up. */
  _handleRemoveSelectedAnswer(slot: number) {
    const { answer } = this.userResult;
    const left = answer.selectedWords[answer.answerIndex]
      ?.filter((_, i) => i !== slot)
      .map(({ word, place }) => ({ word, place }));
    const selectedWords = replaceAt(answer.selectedWords, answer.answerIndex, left ?? []);
    this.keep({ answer: { ...answer, selectedWords } });
  }

  /**
   * When the reply grows above the words, they stay in view, or those around the one that was pressed. Else nothing moves:
   * who presses fast would hit others.
   */
  private showBankIfPushed(pressed: GestureResponderEvent['currentTarget']) {
    const bank = this.bank.current;
    const top = () => bank?.getBoundingClientRect().top ?? 0;
    const before = top();
    this.forceUpdate(() => {
      if (top() > before) this.scroll.current?.show(bank, pressed);
    });
  }

  /** Once, so that what the other one says last is read above the way on. */
  private showEnding = () => {
    if (this.moved) this.scroll.current?.scrollToEnd({ animated: !wantsLessMotion() });
    this.moved = undefined;
  };

  private startOf(reply: number, place: number | undefined) {
    const { moved } = this;
    return moved?.reply === reply && moved.place === place ? moved.start : undefined;
  }

  private renderPrompt(sentence: SentenceData) {
    const length = sentence.words.flatMap(({ chars }) => chars).length;
    return (
      <>
        <View style={[styles.bubble, { width: Math.min(40 * length, WIDEST) }]}>
          <SentenceView data={{ words: sentence.words }} style={texts.line} />
          <Translation of={{ translation: sentence.translation }} style={texts.lineMeaning} />
        </View>
        <Speaker kind="line" color={colors.prompt} path={sentence.audioPath} />
      </>
    );
  }

  private renderReply({ audioPath }: SentenceData, reply: number) {
    const words = this.replies[reply] ?? [];
    const { selectedWords, answerIndex, isFinished, hasFailed } = this.currentResult.answer;
    const isCurrent = reply === answerIndex;
    const hasWrong = selectedWords[reply]?.some(({ mark }) => mark === 'no');
    return (
      <>
        <View style={[styles.bubble, styles.words]}>
          {words.map((own, slot) => {
            const placed = selectedWords[reply]?.[slot];
            const shown = isCurrent ? placed?.word : own;
            const mark = isCurrent || this.props.mode === 1 ? placed?.mark : this.verdict(true);
            return (
              <Tile
                // It stays the same one when it moves up.
                key={placed?.place ?? -1 - slot}
                start={this.startOf(reply, placed?.place)}
                mark={mark}
                // Each wrong word has its cross. One tick is enough when there is none.
                sign={mark === 'no' || (slot === words.length - 1 && !hasWrong) ? 'corner' : 'none'}
                accessibilityLabel={shown ? undefined : t('gap')}
                hitSlop={HIT}
                style={styles.tile}
                onPress={(event) => {
                  if (!isCurrent || isFinished || placed?.place === undefined) return;
                  this.moved = { reply, place: placed.place, start: spotOf(event) };
                  this._handleRemoveSelectedAnswer(slot);
                }}
              >
                {shown ? drawWord(shown) : () => null}
              </Tile>
            );
          })}
        </View>
        <Speaker
          kind="line"
          color={isCurrent && hasFailed ? colors.failedReply : colors.reply}
          path={audioPath}
        />
      </>
    );
  }

  private renderBank(reply: number, placed: Placed[]) {
    const lying = this.isCovered ? 'placed' : 'free';
    return (
      <View key={reply} ref={this.bank} style={[styles.words, styles.bank]}>
        {this.banks[reply]?.map((word, place) => {
          const isGone = placed.some((each) => each.place === place);
          return (
            <Tile
              key={place}
              start={isGone ? undefined : this.startOf(reply, place)}
              state={isGone ? 'gone' : lying}
              hitSlop={HIT}
              style={[styles.tile, isGone && styles.gone]}
              onPress={(event) => {
                this.moved = { reply, place, start: spotOf(event) };
                this.showBankIfPushed(event.currentTarget);
                this._handleSelectAnswer(word, place);
              }}
            >
              {drawWord(word)}
            </Tile>
          );
        })}
      </View>
    );
  }

  _renderBody() {
    const { selectedWords, answerIndex, isFinished } = this.currentResult.answer;
    const { moved } = this;
    const isPlaced = moved && selectedWords[moved.reply]?.some(({ place }) => place === moved.place);
    return (
      <>
        <View style={[styles.dialogue, isPlaced && styles.above]}>
          {this.data.sentences.slice(0, 2 * answerIndex + 2).map((sentence, i) => {
            const isReply = i % 2 === 1;
            return (
              <View
                key={i}
                ref={i === 2 * answerIndex ? this.current : undefined}
                style={[styles.line, isReply && styles.reply]}
              >
                {isReply ? this.renderReply(sentence, (i - 1) / 2) : this.renderPrompt(sentence)}
              </View>
            );
          })}
        </View>
        {!isFinished && this.renderBank(answerIndex, selectedWords[answerIndex] ?? [])}
        {isFinished && moved && <View onLayout={this.showEnding} />}
      </>
    );
  }
}

/** Up to the neighbours. */
const HIT = 4;

/** Of a bubble. Phones shrink one that would be wider to this only: the loudspeaker beside it would leave a narrow one. */
const WIDEST = 280;

const styles = StyleSheet.create({
  dialogue: { gap: 15, marginBottom: 20 },
  /** A word on its way from the bank passes over it. */
  above: { zIndex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  reply: { justifyContent: 'flex-end' },
  bubble: { maxWidth: WIDEST, flexShrink: 1, padding: 10, borderRadius: 6, backgroundColor: colors.bubble },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { marginRight: 0, marginVertical: 0 },
  word: { marginVertical: 0 },
  /** As wide as the page. */
  bank: { marginHorizontal: -15, padding: 15, backgroundColor: colors.bank },
  gone: { opacity: 0 },
});
