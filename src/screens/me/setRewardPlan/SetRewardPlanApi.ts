import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import type { RewardCycle } from '../common/cycles';

type NewRewardPlan = {
  id?: string;
  userId: string;
  rewardCycle: RewardCycle;
  /** 0: today, 1: next Monday. */
  startTimeFlag: number;
  /** A moment of the last day. */
  deadline?: string;
  prize: string;
};

export const SetRewardPlanApi = {
  saveRewardPlan: (saveVO: NewRewardPlan, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/setrewardplan/saverewardplan', { saveVO }, ...ends, ONCE),
};
