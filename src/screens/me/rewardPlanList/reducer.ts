import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { setRewardPlan } from '../setRewardPlan/reducer';
import { type PastRewardPlan, type RewardPlan, RewardPlanListApi } from './RewardPlanListApi';

export const rewardPlanList = defineScreen(
  NamespaceRegistry.screens.me.rewardPlanList,
  { rewardPlans: [] as RewardPlan[], rewardPlansHistory: [] as PastRewardPlan[] },
  {
    steps: {
      loadScreenView: {
        call: RewardPlanListApi.loadScreenView,
        success: (_, { rewardPlanDetails }) => ({
          rewardPlans: rewardPlanDetails.rewardPlans,
          rewardPlansHistory: rewardPlanDetails.rewardPlansHistory,
        }),
      },
      deleteRewardPlan: { call: RewardPlanListApi.deleteRewardPlan, keeps: ['id'] },
    },
    follows: [setRewardPlan.steps.saveRewardPlan],
  },
);
