import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { type MyReward, MyRewardsApi, type SearchVO } from './MyRewardsApi';

type State = {
  myRewardList: MyReward[];
  totalCount: number;
  /** The filter and the page of the last answer. */
  searchVO: SearchVO;
  /** Another filter is asked for. The rewards of the one before come back if that fails. */
  isLoading: boolean;
};
const searchVO: SearchVO = { rewardCycle: '', userId: '', pageIndex: 1, pageSize: 10 };
const INITIAL_STATE: State = { myRewardList: [], totalCount: 0, searchVO, isLoading: false };

export const hasMore = ({ searchVO: { pageIndex, pageSize }, totalCount }: State) =>
  pageIndex * pageSize < totalCount;

export const myRewards = defineScreen(NamespaceRegistry.screens.me.myRewards, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: MyRewardsApi.loadScreenView,
      success: (_, { pagedMyRewards }) => ({
        totalCount: pagedMyRewards.totalCount,
        myRewardList: pagedMyRewards.myRewardList,
        searchVO,
      }),
    },
    loadMoreRewards: {
      call: MyRewardsApi.loadMoreRewards,
      latest: true,
      start: (_, { pageIndex }) => ({ isLoading: pageIndex === 1 }),
      success: ({ myRewardList }, { pagedMyRewards }, searchVO) => ({
        totalCount: pagedMyRewards.totalCount,
        myRewardList: [
          ...myRewardList.slice(0, (searchVO.pageIndex - 1) * searchVO.pageSize),
          ...pagedMyRewards.myRewardList,
        ],
        searchVO,
        isLoading: false,
      }),
      failure: () => ({ isLoading: false }),
    },
  },
});
