import type { Callbacks } from '#/common/callbacks';
import type { RankEntry } from '#/components/ranking/RankingPage';
import { ApiClient } from '#/services/apiClient/ApiClient';

export const PlanRankingApi = {
  loadScreenView: (searchVO: { unitId: string }, ...ends: Callbacks<{ rankingList?: RankEntry[] | null }>) =>
    ApiClient.post('/mobile/parlova/ranking/loadscreenview', { searchVO }, ...ends),
};
