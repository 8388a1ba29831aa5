import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { WaitOverlay } from '#/screens/course/units/runner/WaitOverlay';
import type { UnitResult } from '#/screens/course/units/types';
import { SessionHelper } from '#/store/session/SessionHelper';
import { BaseRunnerScreen } from '../runner/BaseRunnerScreen';
import { resultViewOf } from '../runner/resultViews';
import type { RunnerUnit } from '../runner/runnerSlice';
import { reviewUnit } from './reducer';

const { homework } = NamespaceRegistry.screens;
const { reviewUnit: review } = reviewUnit.steps;

/** What went wrong is done once more, one exercise after the other. */
class ReviewUnitScreenView extends BaseRunnerScreen<PropsOf<typeof reviewUnit>> {
  protected override readonly resultMode = 3;

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    return on(review, {
      done: ({ userHomeworkUnitId }) => {
        this.endReport();
        const { unit } = this;
        if (unit && !unit.isResultShown && unit.userHomeworkUnitId === userHomeworkUnitId)
          this.offerNext(unit);
      },
      error: ({ error }) => {
        this.endReport();
        this.displayAsyncActionError(error, 'reviewUnitFailure');
      },
    });
  }

  /** How a spoken exercise went shows at once, and stays if the network goes. */
  protected override report(unit: RunnerUnit, result: UnitResult) {
    const { userHomeworkUnitId, unitType, reportResultDone } = unit;
    // What is mended in a row is told, too, but counts as reviewed. Others have begun anew before they tell more.
    if (reportResultDone && unitType === 'CP') return this.endReport();
    const showsResult =
      Boolean(result.answer && resultViewOf(unitType)) && SessionHelper.isNetworkConnected();
    this.props.reviewUnitAsync({ userHomeworkUnitId, result, showsResult });
  }

  protected override resultViewOf({ unitType, isResultShown }: RunnerUnit) {
    return isResultShown ? resultViewOf(unitType) : undefined;
  }

  protected override restart({ userHomeworkUnitId }: RunnerUnit) {
    this.props.restartUnit({ userHomeworkUnitId });
  }

  protected override finish() {
    this.onceSeen(() => {
      // The way back from the end doesn't lead to the last exercise.
      NavigationService.goBack();
      NavigationService.navigateToPage(this, homework.homeworkcomplete, { type: 2 });
    });
  }

  protected override leave() {
    NavigationService.goBack();
  }

  protected override leaveTakenBack() {
    NavigationService.navigateToPage(this, homework.newlist, { activeTab: 0 });
  }

  protected override renderOverlay() {
    return this.isActionExecuting(review) && <WaitOverlay />;
  }
}

export const ReviewUnitScreen = connectScreen(ReviewUnitScreenView, reviewUnit);
