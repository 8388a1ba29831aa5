import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { FormPage } from '#/components/form/FormPage';
import { leaveFor } from '../common/leaveFor';
import { momentOf } from '../common/planForm';
import { setRewardPlan } from './reducer';
import { type RewardPlanForm, SetRewardPlanForm } from './SetRewardPlanForm';

const { saveRewardPlan } = setRewardPlan.steps;

const leave = () => leaveFor(NamespaceRegistry.screens.me.rewardPlanList);

/** What there shall be to win, and for what. */
class SetRewardPlanScreenView extends BaseAuthorizedScreen<PropsOf<typeof setRewardPlan>> {
  override get actionHandlers() {
    return on(saveRewardPlan, {
      done: leave,
      error: ({ error }) => this.displayAsyncActionError(error, 'saveRewardPlanFailure'),
    });
  }

  private _handleSave = ({ deadline, ...plan }: RewardPlanForm) => {
    const { userId, saveRewardPlanAsync } = this.props;
    const { id } = this.params;
    saveRewardPlanAsync({ id, userId: userId ?? '', ...plan, deadline: momentOf(deadline) });
  };

  override renderScreen() {
    const { t } = this.props;
    return (
      <FormPage saysBelow title={t('setRewardPlan')} onBack={leave}>
        <SetRewardPlanForm
          t={t}
          isSaving={this.isActionExecuting(saveRewardPlan)}
          onSave={this._handleSave}
        />
      </FormPage>
    );
  }
}

export const SetRewardPlanScreen = connectScreen(SetRewardPlanScreenView, setRewardPlan);
