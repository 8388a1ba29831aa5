import type { Callbacks } from '#/common/callbacks';
import type { RankEntry } from '#/components/ranking/RankingPage';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export const PlanRankingApi = {
  loadScreenView: (searchVO: { unitId: string }, ...ends: Callbacks<{ rankingList: RankEntry[] }>) =>
    ApiClient.post('/mobile/parlova/ranking/loadscreenview', { searchVO }, ...withLists(ends, 'rankingList')),
};
