import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { unbroken } from '#/common/utils/unbroken';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { HeaderButton } from '#/components/ui/Header';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { SettingRow } from '#/components/ui/SettingRow';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { addStudyPlan } from '../addStudyPlan/reducer';
import { DeletePlan, PlanCard } from '../common/PlanCard';
import { CurrentPlans, PastPlans, PlanList } from '../common/PlanList';
import { PlanListScreen } from '../common/PlanListScreen';
import { editReportMail } from '../editReportMail/reducer';
import { studyPlanList } from './reducer';
import type { StudyPlan } from './StudyPlanListApi';

const { me } = NamespaceRegistry.screens;
const { loadScreenView, deleteStudyPlan } = studyPlanList.steps;

/** How often and how long the student means to study, and who is told of it. */
class StudyPlanListScreenView extends PlanListScreen<PropsOf<typeof studyPlanList>> {
  override get actionHandlers() {
    return {
      ...on(deleteStudyPlan, {
        done: this.load,
        error: ({ error }) => this.displayAsyncActionError(error, 'deleteStudyPlanFailure'),
      }),
      ...this.follow(addStudyPlan.steps.saveStudyPlan),
      ...this.follow(editReportMail.steps.saveReportMail),
    };
  }

  private _onAdd = () => NavigationService.navigateToPage(this, me.addStudyPlan);

  private editReportMails = () => {
    const { reportMails } = this.props.localState;
    NavigationService.navigateToPage(this, me.editReportMail, { reportMails });
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const { currentStudyPlan, historyStudyPlans, reportMails } = localState;
    return (
      <PlanList
        title={t('studyPlan')}
        right={
          <HeaderButton
            icon="add"
            accessibilityLabel={t('screens.me.addStudyPlan:addStudyPlan')}
            onPress={this._onAdd}
          />
        }
        isLoaded={this.isLoaded}
      >
        {() => (
          <>
            <CurrentPlans>{currentStudyPlan.map(this.renderCurrentStudyPlan)}</CurrentPlans>
            <Button
              kind="outline"
              title={t('setRewardPlan')}
              style={styles.reward}
              onPress={() => NavigationService.navigateToPage(this, me.setRewardPlan)}
            />
            <ListGroup first>
              <SettingRow
                label={t('reportMail')}
                last={reportMails.length === 0}
                onPress={this.editReportMails}
              />
              {reportMails.map(({ email }, i) => (
                <ListRow
                  // biome-ignore lint/suspicious/noArrayIndexKey: an address may stand there twice
                  key={i}
                  title={<Text look="note">{email}</Text>}
                  last={i + 1 === reportMails.length}
                />
              ))}
            </ListGroup>
            <PastPlans title={t('history')}>{historyStudyPlans.map(this.renderHistoryStudyPlan)}</PastPlans>
          </>
        )}
      </PlanList>
    );
  }

  private describe({ duration, frequency, startOn, endOn }: StudyPlan, isOver = false) {
    const { t } = this.props;
    return {
      title: t('minutesAndTimesEveryWeek', { duration, frequency }),
      notes: [
        t('startTime') + unbroken(startOn),
        ...(endOn || isOver ? [t('endTime') + unbroken(endOn)] : []),
      ],
    };
  }

  private renderCurrentStudyPlan = (plan: StudyPlan) => {
    const { t, deleteStudyPlanAsync } = this.props;
    const isWaiting = this.isActionExecuting(deleteStudyPlan) || this.isActionExecuting(loadScreenView);
    return (
      <PlanCard
        key={plan.id}
        {...this.describe(plan)}
        right={
          <DeletePlan
            title={t('delete')}
            isWaiting={isWaiting}
            onPress={() => deleteStudyPlanAsync({ id: plan.id })}
          />
        }
      />
    );
  };

  private renderHistoryStudyPlan = (plan: StudyPlan) => (
    <PlanCard
      key={plan.id}
      {...this.describe(plan, true)}
      results={[`${this.props.t('planCompletion')}${plan.completion || 0}`]}
    />
  );
}

export const StudyPlanListScreen = connectScreen(StudyPlanListScreenView, studyPlanList);

const styles = StyleSheet.create({ reward: { alignSelf: 'center' } });
