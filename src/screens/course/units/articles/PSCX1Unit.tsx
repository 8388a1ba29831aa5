import { StyleSheet, View } from 'react-native';

import { ChineseText } from '#/components/chinese/ChineseText';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { textsOf } from '#/translations/textsOf';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { colors, texts } from '../colors';
import { Choice } from '../shared/Choice';
import { type ReferenceAnswer, ReferenceAnswerView } from '../shared/ReferenceAnswerView';
import { RightAnswers } from '../shared/RightAnswers';
import { SheetAnswer } from '../shared/SheetAnswer';
import { type Text, textOf } from '../shared/textOf';

const t = textsOf('screens.course.units.pscx1unit');

/** Every statement needs a reason. Else only those do that are judged wrong. */
const ALL_WITH_REASON = 1;

type Data = ArticleData & {
  questionType: number;
  questionCount: number;
  questions?: Text[];
  /** What is expected: "right", or any other text for wrong. Without one, the teacher alone judges. */
  answers?: (string | null)[] | null;
  referenceAnswers?: (ReferenceAnswer | null)[] | null;
};

/** Null until the student has judged the statement. */
type Judgement = { answer: boolean | null; reason: string };

const NAMES = { true: 'questiona', false: 'questionb' } as const;

/** Statements about an article are judged, and the student says why. */
export class PSCX1Unit extends BasePracticeUnitWithGeneralArticle<Data, Judgement[]> {
  emptyAnswer = Array.from(
    { length: this.data.questionCount },
    (): Judgement => ({ answer: null, reason: '' }),
  );

  override get noReadonlyOverlay() {
    return true;
  }

  override scoreOf() {
    return null;
  }

  /** The statement that was worked on last. */
  private latest = 0;

  private needsReason({ answer }: Judgement) {
    return this.data.questionType === ALL_WITH_REASON || answer === false;
  }

  /** Which statements still lack a judgement or its reason. */
  private listOpen() {
    return this.userResult.answer.map(
      (judgement) => judgement.answer === null || (judgement.reason === '' && this.needsReason(judgement)),
    );
  }

  _answerIsEnd() {
    return !this.listOpen().includes(true);
  }

  private change(question: number, change: Partial<Judgement>) {
    const { answer } = this.userResult;
    const wasOpen = this.listOpen()[question];
    this.latest = question;
    this.keep({ answer: answer.map((old, i) => (i === question ? { ...old, ...change } : old)) });
    // Who changes what was complete, and leaves it so, goes on where he likes.
    if (wasOpen || this.listOpen()[question]) this.forceUpdate(this.showCursor);
  }

  private renderChoice(question: number, choice: boolean, right?: boolean) {
    const isChosen = this.userResult.answer[question]?.answer === choice;
    const isJudged = this.isClosed && right !== undefined;
    const verdict = choice === right ? 'yes' : 'no';
    return (
      <Choice
        mark={isChosen ? (isJudged ? verdict : 'picked') : undefined}
        sign="corner"
        style={styles.choice}
        onPress={() => this.change(question, { answer: choice })}
      >
        {(ink) => <ChineseText style={[texts.option, ink]}>{t(NAMES[`${choice}`])}</ChineseText>}
      </Choice>
    );
  }

  _renderBody() {
    const next = this.findOpen(this.listOpen(), this.latest);
    return this.userResult.answer.map((judgement, question) => {
      const expected = this.data.answers?.[question];
      const right = expected ? expected === 'right' : undefined;
      return (
        <View key={question} ref={question === next ? this.current : undefined} style={styles.question}>
          <View ref={(view) => this.setNodeRefs(`${question}`, view)}>
            <ChineseText>{`${question + 1}. ${textOf(this.data.questions?.[question])}`}</ChineseText>
            <ReadonlyCover readonly={this.isClosed} style={styles.choices}>
              {this.renderChoice(question, true, right)}
              {this.renderChoice(question, false, right)}
            </ReadonlyCover>
          </View>
          {this.needsReason(judgement) && (
            <View ref={question === next && judgement.answer !== null ? this.cursor : undefined}>
              <SheetAnswer
                answer={judgement.reason}
                disabled={this.isClosed}
                onOpen={() => this.scrollToFocusedInput(`${question}`)}
                closeCallback={(reason) => this.change(question, { reason })}
              />
            </View>
          )}
          {this.isClosed && right !== undefined && right !== judgement.answer && (
            <RightAnswers>{[t(NAMES[`${right}`])]}</RightAnswers>
          )}
          {this.mayCompare && <ReferenceAnswerView {...this.data.referenceAnswers?.[question]} />}
        </View>
      );
    });
  }
}

const styles = StyleSheet.create({
  question: { marginBottom: 20 },
  choices: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 10 },
  choice: { width: '48%', marginBottom: 0, paddingLeft: 15, paddingRight: 15, borderColor: colors.option },
});
