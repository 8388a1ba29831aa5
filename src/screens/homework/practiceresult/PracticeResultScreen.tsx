import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { NavigationService } from '#/navigation/NavigationService';
import { NextButton, ResultPage } from '#/screens/course/units/results/ResultPage';
import { ResultViewRegistry } from '#/screens/course/units/results/ResultViewRegistry';
import type { ResultViewProps } from '#/screens/course/units/results/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { spokenWork } from '#/services/recording/spokenWork';
import { queueUpload } from '../homeworkunit/withUploadedFiles';
import { practiceResult } from './reducer';

const { updateUnitResult } = practiceResult.steps;

/** An exercise is gone through again: its results are the student's own matter. */
const REVIEW = 3;

type Props = PropsOf<typeof practiceResult> &
  Omit<ResultViewProps, 'data' | 'result' | 'onReportResult'> & {
    userHomeworkUnitId: string;
    /** What has just been handed in. */
    result?: UnitResult;
    mode?: number;
  };

/** Stands within the screen that showed the exercise, in its place. */
class PracticeResultScreenView extends BaseAuthorizedScreen<Props> {
  override load() {
    const { userHomeworkUnitId, result, loadScreenViewAsync } = this.props;
    loadScreenViewAsync({ userHomeworkUnitId, result });
  }

  /** A refusal is told elsewhere, since the page may have gone by then. */
  override get actionHandlers() {
    return on(updateUnitResult, {});
  }

  /** What was said again counts, though the app may end before it is reported, or while that is on its way. */
  private noteResult = (result?: UnitResult) => {
    const { mode, localState } = this.props;
    if (mode === REVIEW || !localState.data) return;
    const { unitType, userHomeworkUnitId } = localState.data;
    const unit = { ownerId: this.params.userHomeworkId, unitId: userHomeworkUnitId };
    const work = spokenWork({ unitType, data: localState.data, ...unit });
    const unitResult = result && { ...result, userHomeworkUnitId };
    if (unitResult) work.note(() => unitResult);
    else work.forget();
  };

  private _handleReportResult = (given: UnitResult) => {
    const { mode, localState, updateUnitResultAsync } = this.props;
    if (mode === REVIEW || !localState.data) return;
    this.noteResult(given);
    const { answer, ...result } = given;
    const { userHomeworkUnitId } = localState.data;
    const unitResult = { ...result, userHomeworkUnitId, answer: JSON.stringify(answer) };
    updateUnitResultAsync({ userHomeworkId: this.params.userHomeworkId, userHomeworkUnitId, unitResult });
  };

  /** It waits with the homework. The result that names it goes behind it. */
  private sendLater = (file: string) => {
    const { userHomeworkUnitId } = this.props;
    return queueUpload({ userHomeworkId: this.params.userHomeworkId, userHomeworkUnitId }, file);
  };

  private goToRanking = () => {
    const { userHomeworkUnitId } = this.props;
    NavigationService.navigateToPage(this, NamespaceRegistry.screens.homework.classranking, {
      userHomeworkUnitId,
    });
  };

  override renderScreen() {
    const { localState, ...given } = this.props;
    const { data, result } = localState;
    // Where one result follows another, the slice still holds the one before at first.
    const isOwn = data?.userHomeworkUnitId === given.userHomeworkUnitId;
    if (!this.isLoaded || !data || !isOwn || !result)
      return (
        <ResultPage onClose={given.onClose} onContinue={given.onContinue} overlay={given.overlay}>
          <LoadingIndicator />
        </ResultPage>
      );
    const View = Object.hasOwn(ResultViewRegistry, data.unitType) && ResultViewRegistry[data.unitType];
    return (
      View && (
        <View
          {...given}
          data={data}
          result={result}
          onReportResult={this._handleReportResult}
          onNoteResult={this.noteResult}
          sendLater={given.mode === REVIEW ? undefined : this.sendLater}
          goToRanking={this.goToRanking}
        />
      )
    );
  }

  /** The ways out and on are those of the screen around it, also when nothing could be loaded. */
  protected override get wayOut() {
    const { onClose, onContinue, overlay } = this.props;
    const children = (
      <>
        {onContinue && <NextButton onPress={onContinue} />}
        {overlay}
      </>
    );
    return { onBack: onClose, closes: true, children };
  }
}

export const PracticeResultScreen = connectScreen(PracticeResultScreenView, practiceResult);
