import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { RewardCycle } from '../common/cycles';

export type MyReward = { rewardCycle: RewardCycle; rewardData: string; addedOn: string };

/** One page of the rewards of a cycle, "0" to "4", or of all cycles: "". Pages are counted from 1. */
export type SearchVO = { rewardCycle: string; userId: string; pageIndex: number; pageSize: number };

type Answer = { pagedMyRewards: { totalCount: number; myRewardList: MyReward[] } };

export const MyRewardsApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<Answer>) =>
    ApiClient.forcePost(
      '/mobile/me/myrewards/loadscreenview',
      {},
      ...withLists(ends, 'pagedMyRewards.myRewardList'),
    ),
  loadMoreRewards: (searchVO: SearchVO, ...ends: Callbacks<Answer>) =>
    ApiClient.forcePost(
      '/mobile/me/myrewards/loadmorerewards',
      { searchVO },
      ...withLists(ends, 'pagedMyRewards.myRewardList'),
    ),
};
