import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import type { TestFigures } from '#/navigation/params';
import { BasePagesScreen } from '#/screens/course/units/runner/BasePagesScreen';
import { countPages } from '#/screens/course/units/runner/pages';
import { hadNoNetwork, willPass } from '#/services/apiClient/answers';
import type { CourseUnitResult } from '#/services/study/types';
import { testUnit } from './reducer';

const { member } = NamespaceRegistry.screens;
const { completeTest } = testUnit.steps;

/** How a test of so many pages went. What the student didn't get to is wrong. */
export function figuresOf(allCount: number, results: CourseUnitResult[]): TestFigures {
  const scores = results.map(({ score = 0 }) => score).filter((score) => score > 0);
  const sum = scores.reduce((all, score) => all + score, 0);
  return {
    allCount,
    rightCount: scores.length,
    wrongCount: allCount - scores.length,
    // Three times 0.6 is a little less than 1.8 for a computer.
    allScore: Number(sum.toFixed(10)),
  };
}

/** The level test: nothing tells the student what was right. */
class TestUnitScreenView extends BasePagesScreen<PropsOf<typeof testUnit>> {
  protected override handIn = completeTest;
  /** An answer got lost: the service may have taken the test, which it does once. */
  private mayBeTaken = false;

  override load() {
    const { units, startIndex } = this.params;
    this.props.loadScreenViewAsync({ units, startIndex });
  }

  override get actionHandlers() {
    return on(completeTest, {
      done: this.openResult,
      error: ({ error }) => {
        if (willPass(error)) this.mayBeTaken = true;
        else if (this.mayBeTaken) return this.openResult();
        this.displayError(error);
      },
    });
  }

  /** The test is gone before its result is there: no way leads back to it. */
  private openResult = () => {
    const { units, unitResults } = this.pages;
    const figures = figuresOf(countPages(units ?? []), unitResults);
    NavigationService.goBack();
    NavigationService.navigateToPage(this, member.testResult, figures);
  };

  protected override finish(unitResults: CourseUnitResult[]) {
    this.props.showFooter({ val: false });
    this.save(unitResults);
  }

  protected override save(unitResults: CourseUnitResult[]) {
    this.dialog?.hide();
    const { examId, takenExamId } = this.params;
    if (unitResults.length > 0) this.props.completeTestAsync({ examId, takenExamId, unitResults });
    else this.openResult();
  }

  /** "No" goes on with the test. Once it is on its way, or can't be handed in, there would be no way out. */
  protected override discard() {
    const error = this.getExecutedAction(completeTest)?.error;
    if (this.isActionExecuting(completeTest)) this.openResult();
    else if (!error) this.dialog?.hide();
    else if (this.mayBeTaken && !hadNoNetwork(error)) this.openResult();
    else NavigationService.goBack();
  }

  protected override get unitProps() {
    return { mode: 1 } as const;
  }
}

export const TestUnitScreen = connectScreen(TestUnitScreenView, testUnit);
