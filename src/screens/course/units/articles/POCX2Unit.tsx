import { StyleSheet, View } from 'react-native';

import { replaceAt } from '#/common/utils/lists';
import { ChineseText } from '#/components/chinese/ChineseText';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { colors, texts } from '../colors';
import { Choice } from '../shared/Choice';
import { RightAnswers } from '../shared/RightAnswers';
import { shareText } from '../shared/share';
import { type Text, textOf } from '../shared/textOf';

type Data = ArticleData & {
  questions?: Text[] | null;
  /** For each question what can be chosen, and the places of what is right. */
  choicesList: Text[][];
  answers: number[][];
};

/** Two choices share a row if none of them is longer. */
const SHORT = 5;

/** Questions about an article, each with one or several right choices. */
export class POCX2Unit extends BasePracticeUnitWithGeneralArticle<Data, number[][]> {
  emptyAnswer = this.data.answers.map((): number[] => []);
  isNarrow = this.data.choicesList.map((choices) =>
    choices.every(({ chars }) => (chars?.length ?? 0) <= SHORT),
  );

  override get hasTask() {
    return this.data.answers.some((_, question) => this.data.choicesList[question]?.length);
  }

  override rightAnswer() {
    return this.data.answers;
  }

  private rightOf(question: number) {
    return this.data.answers[question] ?? [];
  }

  isRight(question: number, chosen: number[]) {
    const right = this.rightOf(question);
    return chosen.length === right.length && chosen.every((choice) => right.includes(choice));
  }

  override scoreOf(answer: number[][]) {
    return shareText(answer.map((chosen, question) => this.isRight(question, chosen)));
  }

  _answerIsEnd() {
    return this.userResult.answer.every((chosen) => chosen.length > 0);
  }

  /** The open question that follows the latest answer; -1 when there is none. */
  private next = -1;

  selectChoice(question: number, choice: number) {
    const { answer } = this.userResult;
    const chosen = answer[question] ?? [];
    const toggled = chosen.includes(choice)
      ? chosen.filter((other) => other !== choice)
      : [...chosen, choice];
    const isSingle = this.rightOf(question).length === 1;
    this.keep({ answer: replaceAt(answer, question, isSingle ? [choice] : toggled) });
    // Where several can be chosen, more may follow. Who changes his answer goes on where he likes.
    if (!isSingle || chosen.length > 0) return;
    const isOpen = this.userResult.answer.map(({ length }) => length === 0);
    this.next = this.findOpen(isOpen, question);
    this.forceUpdate(this.showNext);
  }

  private textOf(question: number, choice: number) {
    return `${String.fromCharCode(65 + choice)}. ${textOf(this.data.choicesList[question]?.[choice])}`;
  }

  _renderBody() {
    return this.currentResult.answer.map((chosen, question) => {
      const right = this.rightOf(question);
      return (
        <View key={question} ref={question === this.next ? this.current : undefined} style={styles.question}>
          <ChineseText>{`${question + 1}. ${textOf(this.data.questions?.[question])}`}</ChineseText>
          <View style={styles.choices}>
            {this.data.choicesList[question]?.map((_, choice) => (
              <Choice
                key={choice}
                isOneOfMany={right.length !== 1}
                mark={this.markOf(chosen.includes(choice), right.includes(choice))}
                sign="corner"
                onPress={() => this.selectChoice(question, choice)}
                style={[styles.choice, this.isNarrow[question] && styles.narrow]}
              >
                {(ink) => (
                  <ChineseText style={[texts.option, ink]}>{this.textOf(question, choice)}</ChineseText>
                )}
              </Choice>
            ))}
          </View>
          {this.showRightOrWrong && !this.isRight(question, chosen) && (
            <RightAnswers>{right.map((choice) => this.textOf(question, choice))}</RightAnswers>
          )}
        </View>
      );
    });
  }
}

const styles = StyleSheet.create({
  question: { marginBottom: 20 },
  choices: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 10,
    marginTop: 10,
  },
  choice: { width: '100%', marginBottom: 0, paddingLeft: 15, paddingRight: 15, borderColor: colors.option },
  narrow: { width: '48.5%' },
});
