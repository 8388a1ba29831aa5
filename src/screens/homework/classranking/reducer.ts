import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { RankEntry } from '#/components/ranking/RankingPage';
import { defineScreen } from '#/store/defineScreen';
import { ClassRankingApi } from './ClassRankingApi';

export const classRanking = defineScreen(
  NamespaceRegistry.screens.homework.classranking,
  { classRankingList: null as RankEntry[] | null },
  {
    steps: {
      loadScreenView: {
        call: ClassRankingApi.loadScreenView,
        success: (_, { classRankingList }) => ({ classRankingList: classRankingList.rankList }),
      },
    },
  },
);
