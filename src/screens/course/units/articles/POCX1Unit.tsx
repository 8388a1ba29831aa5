import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { ChineseText } from '#/components/chinese/ChineseText';
import type { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { AreasUnitBase } from '../base/AreasUnitBase';
import type { ArticleData } from '../base/BasePracticeUnitWithGeneralArticle';
import { Bank } from '../shared/Bank';
import { RightAnswers } from '../shared/RightAnswers';
import { type Text, textOf } from '../shared/textOf';

type Data = ArticleData & {
  choices: Text[];
  /** A choice may go into several areas. */
  repeatable?: boolean | null;
  /** For each area the places of what belongs there, in any order. */
  answers: number[][];
  questions?: Text[] | null;
};

/** Choices are distributed among numbered areas. */
export class POCX1Unit extends AreasUnitBase<Data> {
  emptyAnswer = this.data.answers.map((): number[] => []);
  /** The tiles of the bank. */
  private readonly bank = createRef<KeyboardAwareScrollView>();
  private readonly tiles: (View | null)[] = [];

  override get hasTask() {
    return this.data.answers.length > 0 && this.data.choices.length > 0;
  }

  override rightAnswer() {
    return this.data.answers;
  }

  private rightOf(area: number) {
    return this.data.answers[area] ?? [];
  }

  textOf(_area: number, choice: number) {
    return textOf(this.data.choices[choice]);
  }

  /** Equal choices are one as good as the other, and each counts once. */
  isTileRight(area: number, chosen: number[], at: number) {
    const text = this.textOf(area, chosen[at] ?? -1);
    const count = (places: number[]) => places.filter((place) => this.textOf(area, place) === text).length;
    return count(chosen.slice(0, at + 1)) <= count(this.rightOf(area));
  }

  isRight(area: number, chosen: number[]) {
    return (
      this.countMissing(area, chosen) === 0 && chosen.every((_, at) => this.isTileRight(area, chosen, at))
    );
  }

  countMissing(area: number, chosen: number[]) {
    return this.rightOf(area).length - chosen.length;
  }

  _answerIsEnd() {
    return this.userResult.answer.every((chosen) => chosen.length > 0);
  }

  selectChoice(choice: number) {
    const area = this.state.selectedAnswerArea;
    const chosen = this.userResult.answer[area];
    if (!chosen) return;
    this.fill(area, chosen.includes(choice) ? chosen : [...chosen, choice]);
    this.showBank(choice);
  }

  override deselectChoice(area: number, choice: number) {
    super.deselectChoice(area, choice);
    this.showBank(choice);
  }

  override showMore = this.showCursor;

  /** One that can still be taken is always in view. */
  private showBank(next: number) {
    this.bank.current?.showOneOf(...this.findFree(this.tiles, (choice) => this.isTaken(choice), next));
  }

  private isTaken(choice: number) {
    return !this.data.repeatable && this.currentResult.answer.some((chosen) => chosen.includes(choice));
  }

  override _renderFixedTop() {
    const lying = this.isClosed ? 'placed' : 'free';
    return (
      <Bank ref={this.bank} share={0.4} isClosed={this.isClosed}>
        {this.data.choices.map((_, choice) =>
          this.renderTile(this.state.selectedAnswerArea, choice, {
            ref: (tile) => {
              this.tiles[choice] = tile;
            },
            state: this.isTaken(choice) ? 'gone' : lying,
            onPress: () => this.selectChoice(choice),
          }),
        )}
      </Bank>
    );
  }

  _renderBody() {
    return this.currentResult.answer.map((chosen, area) => (
      <View key={area} style={styles.area} ref={this.isCurrent(area) ? this.current : undefined}>
        <Touchable
          aria-current={this.isCurrent(area)}
          style={styles.label}
          onPress={() => this.selectArea(area)}
        >
          <ChineseText>{`${area + 1}. ${textOf(this.data.questions?.[area])}`}</ChineseText>
        </Touchable>
        {this.renderArea(area, this.cursor)}
        {this.showRightOrWrong && !this.isRight(area, chosen) && (
          <RightAnswers>{this.rightOf(area).map((choice) => this.textOf(area, choice))}</RightAnswers>
        )}
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  area: { marginBottom: 15 },
  label: { paddingVertical: 5 },
});
