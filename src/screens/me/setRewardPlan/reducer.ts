import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { SetRewardPlanApi } from './SetRewardPlanApi';

export const setRewardPlan = defineScreen(
  NamespaceRegistry.screens.me.setRewardPlan,
  {},
  { steps: { saveRewardPlan: { call: SetRewardPlanApi.saveRewardPlan } } },
);
