import type { Callbacks } from '#/common/callbacks';
import type { RankEntry } from '#/components/ranking/RankingPage';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export const ClassRankingApi = {
  loadScreenView: (
    searchVO: { userHomeworkUnitId: string },
    ...ends: Callbacks<{ classRankingList: { rankList: RankEntry[] } }>
  ) =>
    ApiClient.post(
      '/mobile/homework/classranking/loadscreenview',
      { searchVO },
      ...withLists(ends, 'classRankingList.rankList'),
    ),
};
