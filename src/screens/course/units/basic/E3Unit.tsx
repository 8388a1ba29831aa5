import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { WordView } from '#/components/chinese/WordView';
import { textsOf } from '#/translations/textsOf';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { colors } from '../colors';
import { findPhrase, GappedText } from '../shared/AroundPhrase';
import { openFalseGaps } from '../shared/openFalseGaps';
import { Piece } from '../shared/Piece';

const t = textsOf('screens.course.unit');

type Layout = (WordData | null)[];
type Stored = { answerArray: Layout; selectedIndex: number };

const draw = (word: WordData) => <WordView data={word} />;

/** Where in the sentence does the phrase belong? */
export class E3Unit extends ChoiceUnitBase<{ phrase: WordData; sentence: SentenceData }, number> {
  /** An answer is shown again among the gaps that it was given in. */
  layout =
    (this.props.result?.answer as Stored | null | undefined)?.answerArray ??
    openFalseGaps(this.data.sentence.words, findPhrase(this.data.sentence.words, this.data.phrase));

  override get hasTask() {
    return this.data.sentence.words.length > 0;
  }

  override restore({ selectedIndex }: Stored) {
    return selectedIndex;
  }

  override store(selectedIndex: number): Stored {
    return { answerArray: [...this.layout], selectedIndex };
  }

  rightAnswer() {
    return findPhrase(this.layout, this.data.phrase);
  }

  /** Every gap holds the phrase in ink that can't be seen, so that none differs from the true one. */
  renderGap(index: number) {
    const choice = this.choice(index);
    const { phrase } = this.data;
    return (
      <Piece
        {...choice}
        accessibilityLabel={t('gap')}
        style={[styles.gap, { minWidth: 38 * phrase.chars.length }]}
      >
        {(ink) => <WordView data={phrase} style={choice.mark === 'yes' ? ink : styles.hidden} />}
      </Piece>
    );
  }

  _renderBody() {
    const { phrase } = this.data;
    return (
      <>
        <View style={styles.phrase}>
          <WordView data={phrase} style={UnitStyles.fontSize20} />
        </View>
        <GappedText
          layout={this.layout}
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
  phrase: { alignItems: 'center', marginTop: 60, marginBottom: 40 },
  gap: {
    minHeight: 46,
    marginVertical: 6,
    borderRadius: 6,
    borderColor: colors.gap,
    backgroundColor: colors.gap,
  },
  hidden: { color: 'transparent' },
});
