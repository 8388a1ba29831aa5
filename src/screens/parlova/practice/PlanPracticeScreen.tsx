import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { removeSepcialUnicode } from '#/common/utils/values';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { NavigationService } from '#/navigation/NavigationService';
import { ResultViewRegistry } from '#/screens/course/units/results/ResultViewRegistry';
import { aidsOf, switchAid } from '#/screens/course/units/runner/aids';
import { RunnerPage } from '#/screens/course/units/runner/RunnerPage';
import { WaitOverlay } from '#/screens/course/units/runner/WaitOverlay';
import type { UnitResult } from '#/screens/course/units/types';
import { UnitView } from '#/screens/course/units/UnitView';
import { parse } from '#/services/homework/UnitResultBuilder';
import { offerUpgrade } from '../common/offerUpgrade';
import { PlanPracticeResultScreen } from '../practiceResult/PlanPracticeResultScreen';
import type { Completed, PlanUnit, Report } from './PlanPracticeApi';
import { planPractice, REVIEW, STUDY } from './reducer';
import { queueRecording, queueReport, type Visit } from './reports';

const { parlova } = NamespaceRegistry.screens;
const { loadScreenView, updateUnitResult, reviewUnit, restart, complete } = planPractice.steps;

const hasResultView = (unitType: string) => Object.hasOwn(ResultViewRegistry, unitType);

/** One study or one review of the plan for speaking, exercise by exercise. */
class PlanPracticeScreenView extends BaseAuthorizedScreen<PropsOf<typeof planPractice>> {
  private visit: Visit = { isOver: false };
  /** In a review, the latest score of each exercise that the student has gone on from, by its place. */
  private scores = new Map<number, number>();

  override load() {
    const { planId, type } = this.params;
    this.props.loadScreenViewAsync({ planId, type });
  }

  override componentWillUnmount() {
    const { isUnsent, unitResult } = this.props.localState;
    if (isUnsent && unitResult)
      queueReport('/mobile/parlova/practice/updateunitresult', unitResult, unitResult);
    this.visit.isOver = true;
    super.componentWillUnmount();
  }

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {
        done: () => {
          const { pageIndex, totalUnitCount } = this.props.localState;
          // All of it was done before, only the end is missing.
          if (!this.isReview && (pageIndex ?? 0) >= totalUnitCount) this.finish();
        },
        error: ({ error }) => this.displayError(error),
      }),
      ...on(updateUnitResult, {
        done: ({ data }) => offerUpgrade(data),
        error: ({ error }) => this.displayError(error),
      }),
      // The queue sends it.
      ...on(reviewUnit, {}),
      ...on(restart, { error: ({ error }) => this.displayError(error) }),
      ...on(complete, {
        done: ({ data }) => this.openSummary(data),
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  private get isReview() {
    return this.params.type === REVIEW;
  }

  private get unit(): PlanUnit | undefined {
    const { units, pageIndex } = this.props.localState;
    return units[pageIndex ?? -1];
  }

  private idsOf = ({ id: unitId }: PlanUnit) => ({ planId: this.params.planId, unitId });

  /** The phone's own way back does the same. */
  override onBack() {
    this.leave();
  }

  private leave = () => NavigationService.navigateToPage(this, parlova.default, { reload: true });

  private report(unit: PlanUnit, { answer, files, ...result }: UnitResult) {
    if (unit.id !== this.unit?.id) return;
    const ids = this.idsOf(unit);
    const report: Report = {
      ...result,
      answer: answer ? JSON.stringify(removeSepcialUnicode(answer)) : answer,
      ...(files && { files: this.isReview ? files : JSON.stringify(files) }),
      startOn: this.props.localState.startOn,
      endOn: Date.now(),
      ...ids,
    };
    this.props.reportResult({ report });
    if (this.isReview) return this.props.reviewUnitAsync({ report, visit: this.visit });
    for (const path of files ?? []) if (path) queueRecording(path, ids);
    this.props.updateUnitResultAsync({ report, visit: this.visit });
  }

  /** Its result follows where there is a page for it, else the way on. */
  private offerNext({ id, unitType }: PlanUnit) {
    if (id !== this.unit?.id) return;
    if (hasResultView(unitType)) this.props.showPracticeResult({ val: true });
    else this.props.showFooter({ val: true });
  }

  private continue(from: PlanUnit) {
    const { localState, nextUnit, updateUnitResultAsync } = this.props;
    const { pageIndex, totalUnitCount, unitResult, isUnsent } = localState;
    if (from.id !== this.unit?.id) return;
    if (isUnsent && unitResult) return updateUnitResultAsync({ report: unitResult, visit: this.visit });
    const place = pageIndex ?? 0;
    const score = unitResult?.unitId === from.id ? Number(unitResult.score ?? 0) : 0;
    this.scores.set(place, score);
    if (place < totalUnitCount - 1) nextUnit();
    else this.finish();
  }

  private finish() {
    if (!this.isActionExecuting(complete)) this.props.completeAsync({ planId: this.params.planId });
  }

  private openSummary(learned: Completed) {
    const { plan, totalUnitCount } = this.props.localState;
    if (!this.isReview) {
      const { dialogCount = 0, keywordCount = 0, finished = false, book = '' } = learned ?? {};
      const study = { type: STUDY, dialogCount, keywordCount, finished, book } as const;
      return NavigationService.navigateToPage(this, parlova.complete, study);
    }
    const scores = [...this.scores.values()];
    NavigationService.navigateToPage(this, parlova.complete, {
      type: REVIEW,
      reviewCount: scores.length,
      passingCount: scores.filter((score) => Math.round(score * 1e4) / 100 > (plan?.passingScore ?? 0))
        .length,
      finished: scores.length === totalUnitCount,
    });
  }

  private get isResultShown() {
    const { showPracticeResult, isReporting, isUnsent } = this.props.localState;
    return showPracticeResult && !isReporting && !isUnsent;
  }

  override renderScreen() {
    const { unit } = this;
    const { t, localState } = this.props;
    if (this.isLoaded && unit) return this.isResultShown ? this.renderResult(unit) : this.renderUnit(unit);
    const isEmpty = this.isLoaded && localState.units.length === 0;
    // Nothing was left to do but the end, and that has failed.
    const isStuck = !isEmpty && this.getExecutedAction(complete)?.error;
    return (
      <RunnerPage onClose={this.leave} onContinue={isStuck ? () => this.finish() : undefined}>
        {isEmpty && <EmptyState text={t('noContent')} />}
        {!isEmpty && !isStuck && <LoadingIndicator />}
      </RunnerPage>
    );
  }

  private callbacksOf(unit: PlanUnit) {
    return {
      onContinue: () => this.continue(unit),
      onRestart: () => {
        const { localState, restartAsync } = this.props;
        if (unit.id === this.unit?.id) restartAsync({ ...this.idsOf(unit), undone: localState.unitResult });
      },
      onError: (error: { message: string }) => this.displayError(error),
    };
  }

  private renderResult(unit: PlanUnit) {
    const { score, answer, files } = this.props.localState.unitResult ?? {};
    return (
      <PlanPracticeResultScreen
        {...this.callbacksOf(unit)}
        key={unit.id}
        navigation={this.props.navigation}
        mode={this.isReview ? 3 : 0}
        result={{ score, answer: parse(answer), files: parse(files) as string[] }}
        {...this.idsOf(unit)}
        onClose={this.leave}
        overlay={this.renderOverlay()}
      />
    );
  }

  private renderUnit(unit: PlanUnit) {
    const { t, localState, updateSettings } = this.props;
    const { pageIndex, totalUnitCount, settings, showFooter, isReporting, isUnsent } = localState;
    const callbacks = this.callbacksOf(unit);
    return (
      <RunnerPage
        title={`${t('headertitle')}${(pageIndex ?? 0) + 1}/${totalUnitCount}`}
        aids={aidsOf(unit, settings, false)}
        onSwitch={(aid) => updateSettings({ settings: switchAid(settings, aid) })}
        onClose={this.leave}
        onContinue={(showFooter && !isReporting) || isUnsent ? callbacks.onContinue : undefined}
        unitType={unit.unitType}
        placeMessages={this.placeMessages}
        overlay={this.renderOverlay()}
      >
        <UnitView
          {...callbacks}
          id={unit.id}
          unitType={unit.unitType}
          data={unit.data || '{}'}
          childIndex={0}
          cover={unit.cover}
          settings={settings}
          unitId={unit.id}
          onReportResult={(result) => this.report(unit, result)}
          onCompleted={() => this.offerNext(unit)}
        />
      </RunnerPage>
    );
  }

  private renderOverlay() {
    // A result stays until its exercise begins again. A word that is said again is there all along.
    const isRestarting = this.isResultShown && this.isActionExecuting(restart);
    const isWaiting = this.props.localState.isReporting || this.isActionExecuting(complete) || isRestarting;
    return isWaiting && <WaitOverlay />;
  }
}

export const PlanPracticeScreen = connectScreen(PlanPracticeScreenView, planPractice);
