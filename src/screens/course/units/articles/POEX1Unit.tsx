import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { AreasUnitBase } from '../base/AreasUnitBase';
import type { ArticleData } from '../base/BasePracticeUnitWithGeneralArticle';
import { RightAnswers } from '../shared/RightAnswers';
import { shuffleParts } from './shuffleParts';

type Data = ArticleData & {
  /** The parts of each sentence in their order. */
  sentences: string[][];
  /** For each sentence further orders that are right. */
  extraAnswers?: ((string[] | null)[] | null)[] | null;
};

/** The parts of several sentences are put in order, each below the place for it. */
export class POEX1Unit extends AreasUnitBase<Data> {
  choices = this.data.sentences.map(shuffleParts);
  emptyAnswer = this.data.sentences.map((): number[] => []);
  /** Of each sentence, below the place for it. */
  private readonly tiles = this.choices.map((): (View | null)[] => []);

  /** Equal parts are one as good as the other, but each lies at a place of its own. */
  private placesOf(sentence: number, parts: string[]) {
    const places: number[] = [];
    for (const part of parts) {
      const place =
        this.choices[sentence]?.findIndex((other, i) => other === part && !places.includes(i)) ?? -1;
      if (place >= 0) places.push(place);
    }
    return places;
  }

  /** An order of the learner's own that is right stays as it is. */
  override rightAnswer() {
    return this.data.sentences.map((parts, sentence) => {
      const own = this.userResult.answer[sentence] ?? [];
      return this.isRight(sentence, own) ? own : this.placesOf(sentence, parts);
    });
  }

  override store(answer: number[][]) {
    return answer.map((places, sentence) => places.map((place) => this.textOf(sentence, place)));
  }

  override restore(stored: (string[] | null)[]) {
    return this.choices.map((_, sentence) => this.placesOf(sentence, stored[sentence] ?? []));
  }

  private partsOf(sentence: number) {
    return this.data.sentences[sentence] ?? [];
  }

  textOf(sentence: number, place: number) {
    return this.choices[sentence]?.[place] ?? '';
  }

  isRight(sentence: number, places: number[]) {
    const text = places.map((place) => this.textOf(sentence, place)).join('');
    const orders = [this.partsOf(sentence), ...(this.data.extraAnswers?.[sentence] ?? [])];
    return orders.some((order) => order?.length === places.length && order.join('') === text);
  }

  isTileRight(sentence: number, places: number[], at: number) {
    const isExpected = this.textOf(sentence, places[at] ?? -1) === this.partsOf(sentence)[at];
    return isExpected || this.isRight(sentence, places);
  }

  countMissing(sentence: number, places: number[]) {
    return this.isRight(sentence, places) ? 0 : this.partsOf(sentence).length - places.length;
  }

  _answerIsEnd() {
    return this.userResult.answer.every((places, sentence) => this.countMissing(sentence, places) === 0);
  }

  selectChoice(sentence: number, place: number) {
    const places = this.userResult.answer[sentence] ?? [];
    this.fill(sentence, this.countMissing(sentence, places) > 0 ? [...places, place] : places);
  }

  override showMore() {
    const { selectedAnswerArea: sentence } = this.state;
    const places = this.userResult.answer[sentence] ?? [];
    const [next, ...others] = this.findFree(this.tiles[sentence] ?? [], (place) => places.includes(place));
    if (!next) return this.showNext();
    this.scroll.current?.show(this.current.current, ...others.reverse(), this.cursor.current, next);
  }

  _renderBody() {
    const lying = this.isClosed ? 'placed' : 'free';
    return this.currentResult.answer.map((places, sentence) => (
      <View key={sentence} style={styles.sentence} ref={this.isCurrent(sentence) ? this.current : undefined}>
        <View style={UnitStyles.flexDirectionRow}>
          <Touchable
            aria-current={this.isCurrent(sentence)}
            style={styles.number}
            onPress={() => this.selectArea(sentence)}
          >
            <ScalableText style={UnitStyles.defFont}>{`${sentence + 1}.`}</ScalableText>
          </Touchable>
          <View style={UnitStyles.flex1}>
            {this.renderArea(sentence, this.cursor)}
            <View style={[UnitStyles.flexRowWrap, styles.choices]}>
              {this.choices[sentence]?.map((_, place) =>
                this.renderTile(sentence, place, {
                  ref: (tile) => {
                    if (this.tiles[sentence]) this.tiles[sentence][place] = tile;
                  },
                  state: places.includes(place) ? 'gone' : lying,
                  onPress: () => this.selectChoice(sentence, place),
                }),
              )}
            </View>
          </View>
        </View>
        {this.showRightOrWrong && !this.isRight(sentence, places) && (
          <RightAnswers>{this.partsOf(sentence)}</RightAnswers>
        )}
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  sentence: { marginBottom: 20 },
  number: { justifyContent: 'center', alignSelf: 'flex-start', minWidth: 30, minHeight: 54 },
  choices: { marginTop: 4 },
});
