import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { BasePagesScreen } from '#/screens/course/units/runner/BasePagesScreen';
import { recordPage } from '#/screens/course/units/runner/pages';
import type { CourseUnitResult } from '#/services/study/types';
import { wrongAnswerReview } from './reducer';

const { member, review } = NamespaceRegistry.screens;
const { loadScreenView, completeReview } = wrongAnswerReview.steps;

/** Once more through all that went wrong. It stays below its result: only the review can tell that sending failed. */
class WrongAnswerReviewScreenView extends BasePagesScreen<PropsOf<typeof wrongAnswerReview>> {
  protected override handIn = completeReview;

  override load() {
    const { units } = this.params;
    if (units) this.props.loadScreenViewAsync({ units });
  }

  /** A page counts as soon as it is answered. */
  protected override get resultsSoFar() {
    return this.pages.unitResult ? recordPage(this.pages) : super.resultsSoFar;
  }

  protected override finish(results: CourseUnitResult[]) {
    showAlert('', this.props.t('endOfReviewAlert'));
    this.save(results);
  }

  protected override save(unitResults: CourseUnitResult[]) {
    if (unitResults.length > 0) this.props.completeReviewAsync({ unitResults });
    this.openResult(unitResults);
  }

  protected override showOutcome() {
    this.openResult(this.getExecutedAction(completeReview)?.unitResults ?? []);
  }

  private openResult(results: CourseUnitResult[]) {
    this.dialog?.hide();
    const trueCount = results.filter(({ score }) => score === 1).length;
    const counts = { trueCount, answerCount: results.length };
    NavigationService.navigateToPage(this, review.completeReview, counts);
  }

  protected override discard() {
    this.dialog?.hide();
    NavigationService.navigateToPage(this, member.default);
  }

  protected override headerOf(place: string) {
    return { title: `${this.props.t('reviewProgress')}${place}` };
  }

  override renderScreen() {
    if (!this.isActionExecuting(loadScreenView)) return super.renderScreen();
    return <LoadingPage title={this.props.t('screens.review.default:review')} />;
  }
}

export const WrongAnswerReviewScreen = connectScreen(WrongAnswerReviewScreenView, wrongAnswerReview);
