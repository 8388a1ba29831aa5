import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { CommonModal } from '#/components/ui/CommonModal';
import { NavigationService } from '#/navigation/NavigationService';
import type { CourseUnitResult } from '#/services/study/types';
import type { StepState } from '#/store/AsyncActionReducers';
import { StoreManager } from '#/store/StoreManager';
import type { Step } from '#/store/step';
import type { RunnerProps, UnitResult } from '../types';
import { UnitView } from '../UnitView';
import { isDrafted } from './drafts';
import { countPages, isLastPage, type PagesState, unitOnScreen } from './pages';
import { RunnerPage, type RunnerPageProps } from './RunnerPage';
import { WaitOverlay } from './WaitOverlay';

type Actions = {
  reportUnit: (result: UnitResult) => void;
  endPage: (result: Pick<UnitResult, 'childUnitIndex'>) => void;
  completeUnit: () => void;
  takeBack: () => void;
};
type Texts = 'confirmToSave' | 'sureToDo' | 'yes' | 'no';
export type PagesProps = ScreenProps<PagesState & StepState, Actions> & { t: (key: Texts) => string };

/** Runs exercises page by page, notes how each went, and hands all of it in at the end. */
export abstract class BasePagesScreen<P extends PagesProps> extends BaseAuthorizedScreen<P> {
  protected dialog: CommonModal | null = null;

  /** No page is left. */
  protected abstract finish(results: CourseUnitResult[]): void;
  /** The student leaves in the middle, and what is done shall count. */
  protected save(results: CourseUnitResult[]) {
    this.finish(results);
  }
  /** The student leaves in the middle, and nothing shall count. */
  protected abstract discard(): void;
  /** The step that hands the results in. */
  protected abstract readonly handIn: Step;
  /** Where "Continue" and "Yes" lead once the results are handed in. */
  protected showOutcome() {}
  /** The results are on their way, or have arrived. Nothing is handed in twice. */
  private get isHandedIn() {
    return this.isActionExecuting(this.handIn) || this.isActionDone(this.handIn);
  }
  /** What would be handed in if the student left now. */
  protected get resultsSoFar() {
    return this.pages.unitResults;
  }

  /** What the header shows besides the cross. `place` is such as "3 / 12". */
  protected headerOf(place: string): Partial<RunnerPageProps> {
    return { title: place };
  }
  protected get unitProps(): Omit<RunnerProps, 'data'> {
    return { mode: 0 };
  }

  /** The slice as it is now. An exercise may call back several times before the next drawing. */
  protected get pages(): PagesState {
    const slice = StoreManager.getStore().getState().screens[this.reducer.key];
    return (slice as PagesState | undefined) ?? this.props.localState;
  }

  override onBack() {
    if (this.resultsSoFar.length > 0) this.askToLeave();
    else NavigationService.goBack();
  }

  protected continue = () => {
    if (this.isHandedIn) return this.showOutcome();
    const isLast = isLastPage(this.pages);
    this.props.completeUnit();
    if (isLast) this.finish(this.pages.unitResults);
  };

  protected askToLeave = () => {
    const { t } = this.props;
    this.dialog?.show({
      showModalHeader: true,
      headerSubject: t('confirmToSave'),
      body: t('sureToDo'),
      showConfirmButton: true,
      confirmButtonText: t('yes'),
      onConfirmButtonPress: () => {
        if (this.isHandedIn) this.showOutcome();
        else this.save(this.resultsSoFar);
      },
      showCancelButton: true,
      cancelButtonText: t('no'),
      onCancelButtonPress: () => this.discard(),
    });
  };

  override renderScreen() {
    const { localState, reportUnit, endPage, takeBack } = this.props;
    const { units, startIndex, pageIndex, showFooter } = localState;
    const unit = unitOnScreen(localState);
    if (!units || !unit) return null;
    /** What an exercise tells when the next one is there already, or the same one anew, doesn't concern that one. */
    const whileOnScreen =
      <Told extends unknown[]>(act: (...told: Told) => void) =>
      (...told: Told) => {
        if (!this.isGone && this.pages.pageIndex === pageIndex) act(...told);
      };
    const complete = (result?: UnitResult) => endPage({ childUnitIndex: result?.childUnitIndex });
    const isHandingIn = this.isActionExecuting(this.handIn);
    return (
      <>
        <RunnerPage
          {...this.headerOf(`${pageIndex + 1} / ${countPages(units)}`)}
          closesAtRight
          unitType={unit.unitType}
          placeMessages={this.placeMessages}
          onClose={this.askToLeave}
          onContinue={showFooter ? this.continue : undefined}
          overlay={isHandingIn && <WaitOverlay />}
        >
          <UnitView
            {...this.unitProps}
            // A task may hold the same exercise twice.
            id={String(startIndex)}
            unitType={unit.unitType}
            data={unit.data}
            // A draft may still grow, and what others would say is not to be read before that.
            isAnswered={showFooter && !isDrafted(unit.unitType)}
            onReportResult={whileOnScreen(reportUnit)}
            onDraftChange={whileOnScreen((draft) => {
              if (!draft) return takeBack();
              reportUnit(draft);
              complete(draft);
            })}
            onCompleted={whileOnScreen(complete)}
            onContinue={whileOnScreen(this.continue)}
            onError={(error) => this.displayError(error)}
          />
        </RunnerPage>
        <CommonModal
          busy={isHandingIn}
          childRef={(dialog) => {
            this.dialog = dialog;
          }}
        />
      </>
    );
  }
}
