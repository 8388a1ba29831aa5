import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { RewardCycle } from '../common/cycles';

export type RewardPlan = {
  id: string;
  rewardCycle: RewardCycle;
  /** Days as the service words them. A plan may have no end. */
  startOn: string;
  endOn: string;
};

/** One that is over, with its prize and how many tasks were done for it. */
export type PastRewardPlan = {
  id: string;
  rewardCycle: RewardCycle;
  rewardData: string;
  amount: string | number;
};

type Plans = {
  rewardPlanDetails: { rewardPlans: RewardPlan[]; rewardPlansHistory: PastRewardPlan[] };
};

export const RewardPlanListApi = {
  /** The cache would bring back what was just deleted. */
  loadScreenView: (_: undefined, ...ends: Callbacks<Plans>) =>
    ApiClient.forcePost(
      '/mobile/me/rewardplanlist/loadscreenview',
      {},
      ...withLists(ends, 'rewardPlanDetails.rewardPlans', 'rewardPlanDetails.rewardPlansHistory'),
    ),
  deleteRewardPlan: (fields: { id: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/rewardplanlist/deleterewardplan', fields, ...ends),
};
