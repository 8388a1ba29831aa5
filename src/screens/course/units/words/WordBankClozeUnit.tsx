import { View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { randomizeArray, replaceAt } from '#/common/utils/lists';
import { isTwoWordsSame } from '#/common/utils/words';
import { WordView } from '#/components/chinese/WordView';
import { SubmitUnitBase } from '../base/SubmitUnitBase';
import { Bank } from '../shared/Bank';
import { Translation } from '../shared/sentences';
import { Tile } from '../shared/Tile';
import { ClozeSentence, type Gap } from './ClozeSentence';

type Data = {
  article: { sentences: SentenceData[] };
  choices: WordData[];
  /** For each blank of the text the place of its word in `choices`. */
  answers: number[];
};

type Words = (WordData | undefined)[];

const NONE = -1;

/** Neither the bank nor an answer tells how a word is spoken. */
const withoutPinyin = (word: WordData) => ({ ...word, syllables: word.chars.map(() => '') });

/** Words of a text are missing, and lie in a bank above it. */
export class WordBankClozeUnit extends SubmitUnitBase<Data, Words, { currentSelectIndex: number }> {
  choices = this.data.choices.map(withoutPinyin);
  randomizedChoices = randomizeArray(this.choices);
  private missing = this.findMissing();
  /** The right words of the blanks. */
  right = this.missing.map(({ word }) => word);
  emptyAnswer: Words = this.right.map(() => undefined);
  /** For each sentence the numbers of its blanks, by the places of their words. */
  blanks = this.numberBlanks();
  /** The blank that the next word goes to. */
  override state = { currentSelectIndex: 0 };
  /** Always the same, so that a sentence rests while the blanks of others change. */
  pressBlank = (blank: number) => this.removeSelectedChoice(blank);

  override get hasTask() {
    return this.right.length > 0;
  }

  /** Each expected word is missing where it stands next in the text. One that doesn't has no blank to be filled. */
  private findMissing() {
    const text = this.data.article.sentences.flatMap(({ words }) => words);
    let next = 0;
    return this.data.answers.flatMap((choice) => {
      const word = this.choices[choice];
      const place = text.findIndex((other, i) => i >= next && isTwoWordsSame(other, word));
      if (place === NONE) return [];
      next = place + 1;
      return [{ word, place }];
    });
  }

  private numberBlanks() {
    const blankAt = new Map(this.missing.map(({ place }, blank) => [place, blank]));
    let place = 0;
    return this.data.article.sentences.map(({ words }) => words.map(() => blankAt.get(place++)));
  }

  override rightAnswer() {
    return this.right;
  }

  override scoreOf(answer: Words) {
    return this.right.every((right, blank) => isTwoWordsSame(answer[blank], right)) ? 1 : 0;
  }

  override restore(stored: Partial<WordData>[]): Words {
    return this.right.map((_, blank) => this.choices.find((word) => isTwoWordsSame(word, stored[blank])));
  }

  override store(answer: Words) {
    return answer.map((word) => word ?? {});
  }

  _answerIsEnd() {
    return !this.userResult.answer.includes(undefined);
  }

  override submitResult() {
    this.setState({ currentSelectIndex: NONE });
    this._handleUserResult();
  }

  _handleUserResult() {
    this.report({ files: this.userResult.files ?? [] });
  }

  /** Puts a word into the current blank. Where there is none, the first empty one becomes current. */
  selectChoice(word: WordData) {
    const { currentSelectIndex: current } = this.state;
    const answer = replaceAt(this.userResult.answer, current, word);
    const after = answer.indexOf(undefined, current + 1);
    const next = after === NONE ? answer.indexOf(undefined) : after;
    this.keep({ answer });
    this.setState({ currentSelectIndex: next }, this.showCursor);
  }

  removeSelectedChoice(blank: number) {
    this.keep({ answer: replaceAt(this.userResult.answer, blank, undefined) });
    this.setState({ currentSelectIndex: blank });
  }

  override _renderFixedTop() {
    return (
      <Bank share={0.3} isClosed={this.isClosed}>
        {this.randomizedChoices.map((word, i) => (
          <Tile key={i} state={this.isClosed ? 'placed' : 'free'} onPress={() => this.selectChoice(word)}>
            {(ink) => <WordView data={word} pinyinVisible={false} style={ink} />}
          </Tile>
        ))}
      </Bank>
    );
  }

  /** How the blanks of a sentence are drawn. */
  private gapsOf(blanks: (number | undefined)[]): (Gap | undefined)[] {
    const { answer } = this.currentResult;
    return blanks.map((blank) => {
      if (blank === undefined) return undefined;
      const [word, right] = [answer[blank], this.right[blank]];
      const isCurrent = !this.isClosed && blank === this.state.currentSelectIndex;
      const mark = this.verdict(isTwoWordsSame(word, right));
      return { blank, word, right, mark, isCurrent, cursor: this.cursor, isResting: this.isClosed };
    });
  }

  _renderBody() {
    const { currentSelectIndex: current } = this.state;
    return this.data.article.sentences.map((sentence, i) => (
      <View key={i} ref={this.blanks[i]?.includes(current) ? this.current : undefined}>
        <ClozeSentence data={sentence} gaps={this.gapsOf(this.blanks[i] ?? [])} onPress={this.pressBlank} />
        <Translation of={sentence} />
      </View>
    ));
  }
}
