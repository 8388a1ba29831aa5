import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { NavigationService } from '#/navigation/NavigationService';
import { ResultPage } from '#/screens/course/units/results/ResultPage';
import { ResultViewRegistry } from '#/screens/course/units/results/ResultViewRegistry';
import type { ResultViewProps } from '#/screens/course/units/results/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { offerUpgrade } from '../common/offerUpgrade';
import type { PlanUnitIds, Visit } from '../practice/reports';
import { planPracticeResult } from './reducer';

const { updateUnitResult } = planPracticeResult.steps;

/** The results of a review are the student's own matter. */
const REVIEW = 3;

type Props = PropsOf<typeof planPracticeResult> &
  PlanUnitIds &
  Omit<ResultViewProps, 'data' | 'onReportResult'> & { mode: number };

/** How an exercise of the plan went. It stands within the practice, in the exercise's place. */
class PlanPracticeResultScreenView extends BaseAuthorizedScreen<Props> {
  private visit: Visit = { isOver: false };

  override load() {
    const { planId, unitId, result, loadScreenViewAsync } = this.props;
    loadScreenViewAsync({ planId, unitId, result });
  }

  override componentWillUnmount() {
    this.visit.isOver = true;
    super.componentWillUnmount();
  }

  override get actionHandlers() {
    return on(updateUnitResult, {
      done: ({ data }) => offerUpgrade(data),
      error: ({ error }) => this.displayError(error),
    });
  }

  private reportAgain = (result: UnitResult) => {
    const { mode, planId, unitId, takeResult, updateUnitResultAsync } = this.props;
    // A line may be judged when the next page is there.
    if (!this.visit.isOver) takeResult({ result });
    if (mode !== REVIEW) updateUnitResultAsync({ planId, unitId, result, visit: this.visit });
  };

  private goToRanking = () =>
    NavigationService.navigateToPage(null, NamespaceRegistry.screens.parlova.ranking, {
      unitId: this.props.unitId,
    });

  override renderScreen() {
    const { localState, ...given } = this.props;
    const { data, result } = localState;
    const View =
      data && Object.hasOwn(ResultViewRegistry, data.unitType) && ResultViewRegistry[data.unitType];
    if (!View || !result)
      return (
        <ResultPage onClose={given.onClose} overlay={given.overlay}>
          <LoadingIndicator />
        </ResultPage>
      );
    return (
      <View
        {...given}
        data={data}
        result={result}
        onReportResult={this.reportAgain}
        goToRanking={this.goToRanking}
      />
    );
  }

  /** The way out is that of the practice, also when nothing could be loaded. */
  protected override get wayOut() {
    return { onBack: this.props.onClose, closes: true };
  }
}

export const PlanPracticeResultScreen = connectScreen(PlanPracticeResultScreenView, planPracticeResult);
