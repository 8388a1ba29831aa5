import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { RankEntry } from '#/components/ranking/RankingPage';
import { defineScreen } from '#/store/defineScreen';
import { PlanRankingApi } from './PlanRankingApi';

export const planRanking = defineScreen(
  NamespaceRegistry.screens.parlova.ranking,
  { rankingList: [] as RankEntry[] },
  {
    steps: {
      loadScreenView: {
        call: PlanRankingApi.loadScreenView,
        success: (_, { rankingList }) => ({ rankingList }),
      },
    },
  },
);
