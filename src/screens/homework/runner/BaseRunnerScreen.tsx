import type { ReactNode } from 'react';

import { MOTION } from '#/common/motion';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { isDrawn } from '#/components/blanks/drawings';
import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
import { CommonModal } from '#/components/ui/CommonModal';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { SecondTap } from '#/components/ui/SecondTap';
import { showAlert } from '#/platform/alert';
import { type Aid, aidsOf, mayShowAnswer, switchAid } from '#/screens/course/units/runner/aids';
import { receiveResults } from '#/screens/course/units/runner/drafts';
import { RunnerPage } from '#/screens/course/units/runner/RunnerPage';
import type { UnitResult, UnitSettings } from '#/screens/course/units/types';
import { UnitView } from '#/screens/course/units/UnitView';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { parse } from '#/services/homework/UnitResultBuilder';
import type { StepState } from '#/store/AsyncActionReducers';
import { StoreManager } from '#/store/StoreManager';
import { type ResultView, resultViewOf } from './resultViews';
import { listOpen, type RunnerState, type RunnerUnit } from './runnerSlice';

type Actions = {
  nextUnitAsync: (fields: { unit: RunnerUnit }) => void;
  showFooter: (fields: { val: boolean }) => void;
  keepDraft: (fields: { draft: UnitResult | null }) => void;
  updateSettings: (fields: { settings: UnitSettings }) => void;
  toggleAnswerIcon: () => void;
  closeAlert: () => void;
};
export type RunnerProps = ScreenProps<RunnerState & StepState, Actions>;

/** An exercise may be passed by undone: it can never be shown, or something that belongs to it can't be had just now. */
export type WhyUndone = 'broken' | 'outOfReach';

/** Whether the homework was taken from the student while it is open. */
export const isTakenBack = ({ recalled, removed }: Pick<RunnerState, 'recalled' | 'removed'>) =>
  Boolean(recalled || removed);

/** Nothing can be missing: a dialogue has files, and a blank may lack a drawing. */
const isComplete = ({ answer, files }: UnitResult) =>
  typeof answer === 'string' ||
  (answer !== null && typeof answer === 'object' && !files?.length && !isDrawn(JSON.stringify(answer)));

/** Shows exercises one after the other. What becomes of their results is the matter of each runner. */
export abstract class BaseRunnerScreen<P extends RunnerProps> extends BaseAuthorizedScreen<P> {
  private dialog: CommonModal | null = null;
  /** The exercise on screen, if it has handed itself over. */
  private exercise: { cleanUpAfterLeave?: () => void } | undefined;

  private isReporting = false;
  /** What was handed in last had waited for "Continue". */
  private isGoingOn = false;
  /**
   * Exercises that were left undone. They come again when nothing else is left. A broken one counts as done without an
   * answer then; one that is out of reach keeps the homework open.
   */
  private readonly passedBy = new Map<string, WhyUndone>();
  /** Where rows go on that were left in the middle. */
  private readonly places = new Map<string, number | undefined>();

  protected abstract report(unit: RunnerUnit, result: UnitResult): void;
  protected abstract restart(unit: RunnerUnit): void;
  /** No exercise is left. */
  protected abstract finish(): void;
  protected abstract leave(): void;
  /** The homework isn't the student's any more. */
  protected abstract leaveTakenBack(): void;
  /** What lies over the exercise while its result is on the way. */
  protected abstract renderOverlay(): ReactNode;
  /** The page that takes the place of an exercise once it is done. */
  protected abstract resultViewOf(unit: RunnerUnit): ResultView | undefined;
  /** How that page takes what is said again there: 0 hands it in, 3 doesn't. */
  protected readonly resultMode: number = 0;

  override onBack() {
    if (this.isLoaded) this.askToLeave();
    else this.leave();
  }

  override componentDidUpdate(before: P) {
    super.componentDidUpdate(before);
    const isDue = ({ navigation, localState }: P) => navigation.isShown && isTakenBack(localState);
    if (!isDue(this.props) || isDue(before)) return;
    const { t } = this.props;
    const text = t(this.props.localState.recalled ? 'recalledByTeacher' : 'removedFromClass');
    const leave = () => {
      this.props.closeAlert();
      this.leaveTakenBack();
    };
    showAlert('', text, [{ text: t('ok'), onPress: leave }]);
  }

  /**
   * Who leaves, whichever way, loses no text that he had put away or was still writing. Of drawings and turns only he knows
   * when they are complete.
   */
  override componentWillUnmount() {
    // What stands in an open sheet becomes a draft, after the last drawing.
    BottomPopInputInstance.hide();
    const { unit, openDraft } = this;
    if (unit && openDraft && isComplete(openDraft)) this.handIn(unit, openDraft);
    super.componentWillUnmount();
  }

  protected get unit(): RunnerUnit | undefined {
    const { units, pageIndex } = this.props.localState;
    return units?.[pageIndex ?? -1];
  }

  /** What "Continue" hands in. The slice may be ahead of what is drawn. */
  private get openDraft() {
    const slice = StoreManager.getStore().getState().screens[this.reducer.key] as RunnerState | undefined;
    return this.unit?.reportResultDone ? null : slice?.draft;
  }

  /** What an exercise tells when the next one is there already doesn't concern that one. */
  protected isOnScreen({ userHomeworkUnitId }: Pick<RunnerUnit, 'userHomeworkUnitId'>) {
    return userHomeworkUnitId === this.unit?.userHomeworkUnitId;
  }

  /** Also who leaves while his result is on its way hands it in once. */
  private handIn(unit: RunnerUnit, result: UnitResult, isGoingOn = false) {
    if (this.isReporting) return;
    this.isReporting = true;
    this.isGoingOn = isGoingOn;
    // Should it be refused, all of the row is to be done again.
    this.places.delete(unit.userHomeworkUnitId);
    this.report(unit, result);
  }

  /** A result has been taken, or hasn't got through. */
  protected endReport() {
    this.isReporting = false;
  }

  /** A result has been taken that no page shows: the next exercise follows, or the button that leads there. */
  protected offerNext(unit: RunnerUnit) {
    // A row marks nothing: who has pressed "Continue" there has nothing more to see.
    const hasLed =
      this.passedBy.get(unit.userHomeworkUnitId) === 'broken' || (this.isGoingOn && unit.unitType === 'CP');
    if (hasLed || resultViewOf(unit.unitType) || OfflineDataLoader.shouldContinueAutomatically(unit))
      this.continue(unit);
    else this.props.showFooter({ val: true });
  }

  protected continue(from: RunnerUnit, why: WhyUndone = 'broken') {
    if (!this.isOnScreen(from)) return;
    const open = listOpen(this.props.localState);
    const isUndone = open.some((unit) => this.isOnScreen(unit));
    if (isUndone) this.passedBy.set(from.userHomeworkUnitId, why);
    // Its result leads on once it has been taken.
    if (this.isReporting) return;
    this.exercise?.cleanUpAfterLeave?.();
    const find = (reason?: WhyUndone) =>
      open.find(({ userHomeworkUnitId }) => this.passedBy.get(userHomeworkUnitId) === reason);
    const next = find();
    if (next) return this.show(next);
    if (isUndone && why === 'broken') return this.handIn(from, {});
    const again = find('broken') ?? (isUndone ? undefined : open[0]);
    if (again) this.show(again);
    else if (isUndone) this.askToLeave();
    else this.finish();
  }

  private show(unit: RunnerUnit) {
    this.passedBy.delete(unit.userHomeworkUnitId);
    // It would lie over what the next exercise asks.
    this.takeErrorAway();
    this.props.nextUnitAsync({ unit });
  }

  protected askToLeave = () => {
    const { t, localState } = this.props;
    const { completedUnitCount, totalUnitCount } = localState;
    const count = completedUnitCount ?? 0;
    const rate = totalUnitCount ? Math.ceil((100 * count) / totalUnitCount) : 0;
    this.dialog?.show({
      body: t('finishedQuestions', { count, rate }),
      showConfirmButton: true,
      confirmButtonText: t('continueWork'),
      showCancelButton: true,
      cancelButtonText: t('goAhead'),
      onCancelButtonPress: () => {
        this.dialog?.hide();
        this.leave();
      },
    });
  };

  /** After some wrong answers the right one may be seen, but not while one waits: it would be copied. */
  private offerAnswer = (...given: Parameters<typeof mayShowAnswer>) => {
    const { localState, toggleAnswerIcon } = this.props;
    if (!this.openDraft && mayShowAnswer(...given) && !localState.answerIconVisible) toggleAnswerIcon();
  };

  /** One element for all drawings: an answer changes nothing in it. */
  private readonly leaveDialog = (
    <CommonModal
      childRef={(dialog) => {
        this.dialog = dialog;
      }}
    />
  );

  override renderScreen() {
    return (
      <>
        {this.renderPage()}
        {this.leaveDialog}
      </>
    );
  }

  private renderPage() {
    const { unit } = this;
    if (this.isLoaded && unit) return this.renderResult(unit) ?? this.renderUnit(unit);
    const { t, localState } = this.props;
    const isEmpty = localState.units?.length === 0;
    return (
      <RunnerPage onClose={() => this.onBack()} overlay={this.renderOverlay()}>
        {!this.isLoaded && <LoadingIndicator />}
        {isEmpty && <EmptyState text={t('noContent')} />}
      </RunnerPage>
    );
  }

  /** What an exercise and the page with its result have in common. */
  private callbacksOf(unit: RunnerUnit) {
    return {
      onContinue: () => this.continue(unit),
      onRestart: () => {
        if (!this.isOnScreen(unit)) return;
        if (unit.reportResultDone) this.restart(unit);
        // Nobody has taken a result that could be taken back. What was refused is said better now.
        else this.props.keepDraft({ draft: null });
      },
      onError: (error: { message: string }) => this.displayError(error),
    };
  }

  private renderResult(unit: RunnerUnit) {
    const View = this.resultViewOf(unit);
    const { score, answer, files } = this.props.localState.unitResult ?? {};
    const { homeworkAssignmentId } = this.params as { homeworkAssignmentId?: string };
    return (
      View && (
        <View
          {...this.props}
          {...this.callbacksOf(unit)}
          mode={this.resultMode}
          result={{ score, answer: parse(answer), files }}
          assignmentId={homeworkAssignmentId}
          userHomeworkUnitId={unit.userHomeworkUnitId}
          onClose={this.askToLeave}
          overlay={this.renderOverlay()}
        />
      )
    );
  }

  private renderUnit(unit: RunnerUnit) {
    const { t, localState } = this.props;
    const { pageIndex, totalUnitCount, settings, answerIconVisible, showFooter, draft } = localState;
    const goOn = () => {
      if (draft && !unit.reportResultDone) this.handIn(unit, draft, true);
      else this.continue(unit);
    };
    return (
      <RunnerPage
        title={`${t('headertitle')}${(pageIndex ?? 0) + 1}/${totalUnitCount}`}
        aids={aidsOf(unit, settings, answerIconVisible)}
        onSwitch={this.switchAid}
        onClose={this.askToLeave}
        onContinue={showFooter || draft ? goOn : undefined}
        isHandedIn={showFooter}
        // Only the second press leads to the next one, where there are marks to be seen.
        continueTitle={draft && !unit.reportResultDone ? undefined : t('continue')}
        unitType={unit.unitType}
        placeMessages={this.placeMessages}
        overlay={
          <>
            {/* The way on stays where it was pressed: who taps it twice would miss what was right and wrong. */}
            {this.isGoingOn && unit.reportResultDone && <SecondTap time={3 * MOTION} />}
            {this.renderOverlay()}
          </>
        }
      >
        {this.exerciseOf(unit, settings)}
      </RunnerPage>
    );
  }

  private switchAid = (aid: Aid) => {
    const { localState, updateSettings } = this.props;
    updateSettings({ settings: switchAid(localState.settings, aid) });
  };

  private drawnExercise: { unit: RunnerUnit; settings: UnitSettings; view: ReactNode } | undefined;

  /** What changes around the exercise, such as the footer, doesn't draw it again. */
  private exerciseOf(unit: RunnerUnit, settings: UnitSettings) {
    const { drawnExercise: last } = this;
    if (last?.unit === unit && last.settings === settings) return last.view;
    const view = this.renderExercise(unit, settings);
    this.drawnExercise = { unit, settings, view };
    return view;
  }

  private renderExercise(unit: RunnerUnit, settings: UnitSettings) {
    const { userHomeworkUnitId, homeworkUnitId, unitType, childUnitIndex, restarts = 0 } = unit;
    return (
      <UnitView
        {...this.callbacksOf(unit)}
        onPostpone={(place) => {
          this.places.set(userHomeworkUnitId, place);
          this.continue(unit, 'outOfReach');
        }}
        startsAt={this.places.get(userHomeworkUnitId)}
        id={[homeworkUnitId, userHomeworkUnitId, childUnitIndex, restarts].join('-')}
        unitType={unitType}
        data={unit.data}
        childIndex={childUnitIndex}
        countsAsOne
        cover={unit.cover}
        mode={0}
        settings={settings}
        result={{ score: unit.score, answer: parse(unit.answer), files: parse(unit.files) as string[] }}
        reportResultDone={unit.reportResultDone}
        ownerId={this.props.localState.userHomeworkId ?? undefined}
        ownerType={0}
        unitId={userHomeworkUnitId}
        {...receiveResults(unitType, {
          report: (result) => {
            if (this.isOnScreen(unit)) this.handIn(unit, result);
          },
          keep: (draft) => {
            if (!this.isOnScreen(unit)) return;
            // The field in which he was writing goes after its screen.
            if (!this.isGone) this.props.keepDraft({ draft });
            else if (draft && isComplete(draft)) this.handIn(unit, draft);
          },
        })}
        onResultGenerated={(...given) => {
          if (this.isOnScreen(unit)) this.offerAnswer(...given);
        }}
        onMounted={(exercise) => {
          this.exercise = exercise;
        }}
      />
    );
  }
}
