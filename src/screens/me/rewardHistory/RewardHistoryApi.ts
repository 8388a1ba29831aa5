import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

/** What was won when a cycle was finished. `redeemed` is "True" or "False". */
export type UserReward = { id: string; addedOn: string; redeemed: string };

export const RewardHistoryApi = {
  loadScreenView: (
    fields: { id?: string },
    ...ends: Callbacks<{ userRewardDetails: { userRewards: UserReward[] } }>
  ) =>
    ApiClient.forcePost(
      '/mobile/me/rewardhistory/loadscreenview',
      fields,
      ...withLists(ends, 'userRewardDetails.userRewards'),
    ),
  updateRedeem: (fields: { id: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/rewardhistory/updateredeem', fields, ...ends),
};
