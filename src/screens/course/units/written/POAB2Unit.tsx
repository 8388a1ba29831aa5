import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { trimUnseen } from '#/common/utils/unseen';
import { ShortAnswersUnitBase } from '../base/ShortAnswersUnitBase';
import { type Article, ArticleToAnswer } from './ArticleToAnswer';

/** Which answers are right, in any order. Each expected one counts once, and none before all are there. */
function getAnswersState(answers: string[], expected: string[]): (boolean | undefined)[] {
  const rest = [...expected];
  if (!answers.every(Boolean)) return answers.map(() => undefined);
  return answers.map((answer) => {
    const found = rest.findIndex((each) => SentenceMarkup.IsAnswerRightForInput(answer, each));
    if (found >= 0) rest.splice(found, 1);
    return found >= 0;
  });
}

/** A short text asks for several things, which are written in any order. */
export class POAB2Unit extends ShortAnswersUnitBase<{ article: Article; answers: string[] }> {
  /** Nobody can write an empty one. Earlier answers have a text for it, and are looked back at as they were judged. */
  private expected = this.data.answers.filter(
    (text, _, all) =>
      trimUnseen(text) ||
      (this.props.mode === 2 && (this.props.result?.answer as string[] | null)?.length === all.length),
  );
  emptyAnswer = this.expected.map(() => '');

  override rightAnswer() {
    return this.expected;
  }

  override scoreOf(answer: string[]) {
    return getAnswersState(answer, this.expected).every(Boolean) ? 1 : 0;
  }

  _renderBody() {
    const states = getAnswersState(this.currentResult.answer, this.expected);
    return (
      <>
        <ArticleToAnswer {...this.data.article} />
        <View style={UnitStyles.dividingLine} />
        <View style={styles.fields}>
          {this.emptyAnswer.map((_, place) => {
            const isRight = states[place];
            return this.renderField(place, {
              'aria-label': String(place + 1),
              expected: this.expected,
              initialCharCount: 14,
              mark: isRight === undefined ? undefined : this.verdict(isRight),
            });
          })}
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({ fields: { alignItems: 'center', gap: 15, marginTop: 15 } });
