import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { isTwoWordsSame } from '#/common/utils/words';
import { ChineseText } from '#/components/chinese/ChineseText';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordFlow } from '#/components/chinese/WordFlow';
import { textsOf } from '#/translations/textsOf';
import type { Mark } from '../base/BaseUnit';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { openFalseGaps } from '../shared/openFalseGaps';
import { Piece } from '../shared/Piece';
import { PinyinWord } from '../shared/sentences';

const t = textsOf('screens.course.unit');

type Phrase = WordData & { sentenceCommand?: number };
type Data = { choices: [Phrase, ...Phrase[]]; article: { sentences: [SentenceData, ...SentenceData[]] } };

/** Words and false gaps. In a stored answer the chosen place, right or wrong, holds the phrase. */
type Layout = (WordData | null)[];
type Stored = ((WordData & { isAnswer?: 1; isSelected?: 1 }) | null)[];

const textOf = ({ chars }: WordData) => chars.join('');

/** The phrase's own place: the word itself, or else a longer one that holds it. */
function findPlace(words: WordData[], phrase: WordData) {
  const same = words.map((word) => isTwoWordsSame(word, phrase)).lastIndexOf(true);
  return same < 0 ? words.findIndex((word) => textOf(word).includes(textOf(phrase))) : same;
}

/** The layout that an answer was given in. A false gap that was chosen makes one word too many. */
function layOutAgain(stored: Stored, words: WordData[]): Layout {
  const isFalse = stored.filter(Boolean).length > words.length;
  const rest = [...words];
  return stored.map((entry) => (entry && !(isFalse && entry.isSelected) ? (rest.shift() as WordData) : null));
}

/** A phrase was taken out of a sentence. Where does it belong? */
export class POCA5Unit extends ChoiceUnitBase<Data, number> {
  phrase = this.data.choices[0];
  words = this.data.article.sentences[0].words;
  place = findPlace(this.words, this.phrase);
  layout = this.props.result?.answer
    ? layOutAgain(this.props.result.answer as Stored, this.words)
    : openFalseGaps(this.words, this.place);

  rightAnswer() {
    return this.place < 0 ? undefined : this.layout.indexOf(this.words[this.place] as WordData);
  }

  override restore(stored: Stored) {
    return stored.findIndex((entry) => entry?.isSelected);
  }

  override store(selected: number): Stored {
    const right = this.rightAnswer();
    return this.layout.map((entry, i) => {
      if (i !== selected && i !== right) return entry;
      return {
        ...this.phrase,
        ...(i === right && { isAnswer: 1 }),
        ...(i === selected && { isSelected: 1 }),
      };
    });
  }

  /** A test takes the answer without showing it. */
  protected override markOf(isChosen: boolean, isRight: boolean): Mark | undefined {
    const isHidden = this.props.mode === 1 && !this.props.settings.answerVisible;
    return isHidden ? undefined : super.markOf(isChosen, isRight);
  }

  /** Each gap has the phrase in it, so that all are alike and none grows when the phrase can be seen there. */
  renderGap(index: number) {
    const choice = this.choice(index);
    return (
      <Piece
        {...choice}
        accessibilityLabel={t('gap')}
        hitSlop={4}
        style={[UnitStyles.blockItem, UnitStyles.blockAnswer, styles.gap]}
      >
        {(ink) => (
          <ChineseText style={choice.mark ? ink : styles.hidden}>
            {SentenceMarkup.GetPlainTextFromSentence(textOf(this.phrase))}
          </ChineseText>
        )}
      </Piece>
    );
  }

  renderPlace({ chars, syllables }: WordData, index: number) {
    const start = textOf({ chars }).indexOf(textOf(this.phrase));
    const end = start + this.phrase.chars.length;
    const part = (from: number, to?: number) =>
      chars.slice(from, to).length > 0 && (
        <PinyinWord data={{ chars: chars.slice(from, to), syllables: syllables?.slice(from, to) }} />
      );
    return (
      <>
        {part(0, start)}
        {this.renderGap(index)}
        {part(end)}
      </>
    );
  }

  _renderBody() {
    const { phrase, layout } = this;
    const right = this.rightAnswer();
    return (
      <>
        <View style={[UnitStyles.centerCross, UnitStyles.marginBottom30]}>
          <SentenceView
            data={{ words: [phrase], sentenceCommand: phrase.sentenceCommand }}
            pinyinVisible={this.props.settings.pinyinVisible ?? false}
          />
        </View>
        <WordFlow words={layout.map((entry) => entry ?? phrase)}>
          {(word, i) => {
            if (layout[i] === null) return this.renderGap(i);
            return i === right ? this.renderPlace(word, i) : <PinyinWord data={word} />;
          }}
        </WordFlow>
      </>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginLeft: 4, marginRight: 4, paddingHorizontal: 7 },
  hidden: { color: 'transparent' },
});
