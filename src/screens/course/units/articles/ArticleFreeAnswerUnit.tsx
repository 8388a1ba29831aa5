import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { replaceAt } from '#/common/utils/lists';
import { ChineseText } from '#/components/chinese/ChineseText';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { colors, texts } from '../colors';
import { type ReferenceAnswer, ReferenceAnswerView } from '../shared/ReferenceAnswerView';
import { SheetAnswer } from '../shared/SheetAnswer';
import { share } from '../shared/share';
import { demandOf, isAnswerRight, tellParts } from './comparisons';

const t = textsOf('screens.course.units.pobx2unit');

type Data = ArticleData & {
  /** What is expected of each answer. */
  answers: string[];
  /** How each is compared with that. */
  comparisons?: (number | null)[] | null;
  referenceAnswers?: (ReferenceAnswer | null)[] | null;
};

/** Free answers about an article. Where a teacher judges, they are handed in once they hold what they have to. */
export class ArticleFreeAnswerUnit extends BasePracticeUnitWithGeneralArticle<
  Data,
  string[],
  { submitted: boolean }
> {
  override state = { submitted: false };
  emptyAnswer = this.data.answers.map(() => '');
  expected = this.data.answers.map(tellParts);

  override get noReadonlyOverlay() {
    return true;
  }

  override rightAnswer() {
    return this.expected;
  }

  private ruleOf(field: number) {
    return this.data.comparisons?.[field] ?? 0;
  }

  private judge(answer: string[]) {
    return this.data.answers.map((expected, field) =>
      isAnswerRight(answer[field] ?? '', expected, this.ruleOf(field)),
    );
  }

  override scoreOf(answer: string[]) {
    return this.isSubjective ? (this.userResult.score ?? 0) : share(this.judge(answer));
  }

  override store(answer: string[]) {
    return { answer: answer.map((text) => text.split('\n')), right: this.judge(answer) };
  }

  override restore(stored: { answer?: (string[] | null)[] | null }) {
    return this.emptyAnswer.map((_, field) => stored.answer?.[field]?.join('\n') ?? '');
  }

  _answerIsEnd() {
    return this.userResult.answer.every(Boolean);
  }

  /** The first field that the teacher needn't see yet. */
  private findRefused() {
    if (!this.isSubjective) return -1;
    return this.judge(this.userResult.answer).findIndex(
      (isRight, field) => !isRight && this.ruleOf(field) > 0 && this.expected[field],
    );
  }

  override get isWhole() {
    return super.isWhole && this.findRefused() < 0;
  }

  override submitResult() {
    const refused = this.findRefused();
    if (refused < 0) return this.report();
    this.setState({ submitted: true }, () => this.scrollToFocusedInput(`${refused}`));
  }

  /** A free answer without a rule is the teacher's to judge, where there is one. */
  private markOfField(field: number, isRight: boolean) {
    return this.isSubjective && this.ruleOf(field) === 0 ? undefined : this.verdict(isRight);
  }

  private renderDemand(field: number) {
    const answer = this.expected[field];
    if (!answer || !(this.isReadonly || this.showRightOrWrong || this.state.submitted)) return null;
    const demand = demandOf(this.ruleOf(field));
    const isMissing = !this.isClosed && demand !== undefined;
    return (
      <ChineseText
        role={isMissing ? 'alert' : undefined}
        style={[texts.option, styles.demand, isMissing && styles.missing]}
      >
        {demand ? t(demand, { answer }) : answer}
      </ChineseText>
    );
  }

  _renderBody() {
    const shown = this.currentResult.answer;
    const right = this.judge(this.userResult.answer);
    return shown.map((answer, field) => (
      <View key={field} style={styles.field} ref={(view) => this.setNodeRefs(`${field}`, view)}>
        <View style={styles.row}>
          <ScalableText style={[UnitStyles.defFont, styles.number]}>{`${field + 1}.`}</ScalableText>
          <View style={UnitStyles.flex1}>
            <SheetAnswer
              label={`${field + 1}`}
              answer={answer}
              mark={this.markOfField(field, right[field] || shown === this.expected)}
              disabled={this.isClosed}
              onOpen={() => this.scrollToFocusedInput(`${field}`)}
              closeCallback={(text) =>
                this.keep({ answer: replaceAt(this.userResult.answer, field, text.trim()) })
              }
            />
            {!right[field] && this.renderDemand(field)}
          </View>
        </View>
        {this.mayCompare && <ReferenceAnswerView {...this.data.referenceAnswers?.[field]} />}
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  field: { marginBottom: 15 },
  row: { flexDirection: 'row' },
  // Beside the first line of the field, past its margin, frame and padding: phones leave the padding out of a baseline.
  number: { minWidth: 26, marginTop: AppSizes.paddingSml + 11 },
  demand: { marginTop: 5, color: colors.right },
  missing: { color: AppColors.ground.warning },
});
