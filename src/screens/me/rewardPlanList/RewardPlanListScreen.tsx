import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { unbroken } from '#/common/utils/unbroken';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import { nameCycle } from '../common/cycles';
import { DeletePlan, PlanCard } from '../common/PlanCard';
import { CurrentPlans, PastPlans, PlanList } from '../common/PlanList';
import { PlanListScreen } from '../common/PlanListScreen';
import { setRewardPlan } from '../setRewardPlan/reducer';
import type { PastRewardPlan, RewardPlan } from './RewardPlanListApi';
import { rewardPlanList } from './reducer';

const { me, course } = NamespaceRegistry.screens;
const { loadScreenView, deleteRewardPlan } = rewardPlanList.steps;

/** What there is to win by studying, and what was won. */
class RewardPlanListScreenView extends PlanListScreen<PropsOf<typeof rewardPlanList>> {
  override get actionHandlers() {
    return {
      ...on(deleteRewardPlan, {
        done: this.load,
        error: ({ error }) => this.displayAsyncActionError(error, 'deleteRewardPlanFailure'),
      }),
      ...this.follow(setRewardPlan.steps.saveRewardPlan),
    };
  }

  private _onPressSetRewardPlan = () => NavigationService.navigateToPage(this, me.setRewardPlan);

  override renderScreen() {
    const { t, localState } = this.props;
    const { rewardPlans, rewardPlansHistory } = localState;
    return (
      <PlanList title={t('rewardPlan')} isLoaded={this.isLoaded}>
        {() => (
          <>
            <CurrentPlans>{rewardPlans.map(this.renderPlan)}</CurrentPlans>
            <View style={styles.buttons}>
              <Button kind="outline" title={t('setNewReward')} onPress={this._onPressSetRewardPlan} />
              <Button
                kind="success"
                title={t('studyStart')}
                onPress={() => NavigationService.navigateToPage(this, course.list)}
              />
            </View>
            <PastPlans title={t('history')}>{rewardPlansHistory.map(this.renderPast)}</PastPlans>
          </>
        )}
      </PlanList>
    );
  }

  private renderPlan = ({ id, rewardCycle, startOn, endOn }: RewardPlan) => {
    const { t, deleteRewardPlanAsync } = this.props;
    const isWaiting = this.isActionExecuting(deleteRewardPlan) || this.isActionExecuting(loadScreenView);
    return (
      <PlanCard
        key={id}
        left={<Icon set="FontAwesome" name="dollar" size={24} color={AppColors.brand.warning} />}
        title={nameCycle(t, rewardCycle)}
        notes={[t('effectiveTime') + [startOn, endOn].filter(Boolean).map(unbroken).join(' ~ ')]}
        right={
          <DeletePlan
            title={t('delete')}
            isWaiting={isWaiting}
            onPress={() => deleteRewardPlanAsync({ id })}
          />
        }
      />
    );
  };

  private renderPast = ({ id, rewardCycle: cycle, rewardData: prize, amount }: PastRewardPlan) => {
    const { t } = this.props;
    const rewardCycle = nameCycle(t, cycle);
    return (
      <PlanCard
        key={id}
        title={rewardCycle}
        notes={[t('prize') + prize]}
        results={[`${t('numberTaskCompleted')}${amount || 0}`]}
        onPress={() => NavigationService.navigateToPage(this, me.rewardHistory, { id, prize, rewardCycle })}
      />
    );
  };
}

export const RewardPlanListScreen = connectScreen(RewardPlanListScreenView, rewardPlanList);

const styles = StyleSheet.create({
  buttons: { alignSelf: 'center', gap: AppSizes.paddingSml, width: '64%', maxWidth: 300 },
});
