import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { ChineseText } from '#/components/chinese/ChineseText';
import { SentenceView } from '#/components/chinese/SentenceView';
import { textsOf } from '#/translations/textsOf';
import type { Mark } from '../base/BaseUnit';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { findPhrase, GappedText } from '../shared/AroundPhrase';
import { openFalseGaps } from '../shared/openFalseGaps';
import { Piece } from '../shared/Piece';
import { PinyinWord } from '../shared/sentences';
import { textOf } from '../shared/textOf';

const t = textsOf('screens.course.unit');

type Phrase = WordData & { sentenceCommand?: number };
type Data = { choices: [Phrase, ...Phrase[]]; article: { sentences: SentenceData[] } };

/** Words and false gaps. In a stored answer the chosen place, right or wrong, holds the phrase. */
type Layout = (WordData | null)[];
type Stored = ((WordData & { isAnswer?: 1; isSelected?: 1 }) | null)[];

/** The layout that an answer was given in. A false gap that was chosen makes one word too many. */
function layOutAgain(stored: Stored, words: WordData[]): Layout {
  const isFalse = stored.filter(Boolean).length > words.length;
  const rest = [...words];
  return stored.map((entry) => (entry && !(isFalse && entry.isSelected) ? (rest.shift() as WordData) : null));
}

const draw = (word: WordData) => <PinyinWord data={word} />;

/** A phrase was taken out of a sentence. Where does it belong? */
export class POCA5Unit extends ChoiceUnitBase<Data, number> {
  phrase = this.data.choices[0];
  words = this.data.article.sentences[0]?.words ?? [];
  place = findPhrase(this.words, this.phrase, true);
  layout = this.props.result?.answer
    ? layOutAgain(this.props.result.answer as Stored, this.words)
    : openFalseGaps(this.words, this.place);

  override get hasTask() {
    return super.hasTask && this.words.length > 0;
  }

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

  _renderBody() {
    const { phrase, layout } = this;
    return (
      <>
        <View style={[UnitStyles.centerCross, UnitStyles.marginBottom30]}>
          <SentenceView
            data={{ words: [phrase], sentenceCommand: phrase.sentenceCommand }}
            pinyinVisible={this.props.settings.pinyinVisible ?? false}
          />
        </View>
        <GappedText
          layout={layout}
          phrase={phrase}
          right={this.rightAnswer()}
          draw={draw}
          renderGap={(place) => this.renderGap(place)}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginLeft: 4, marginRight: 4, paddingHorizontal: 7 },
  hidden: { color: 'transparent' },
});
