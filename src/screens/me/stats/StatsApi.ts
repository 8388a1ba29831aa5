import type { Callbacks } from '#/common/callbacks';
import { type Day, slashed } from '#/common/utils/days';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

/** What was done on one day, "2020/03/05". Figures may come as texts. */
export type StudyDay = {
  studyDate: string;
  /** Seconds. */
  studyTime: number | string;
  studyPage: number | string;
  rightCount: number | string;
  scoreCount: number | string;
};

/** Both days belong to it. */
export type Range = { startOn: Day; endOn: Day };

export const StatsApi = {
  loadScreenView: ({ startOn, endOn }: Range, ...ends: Callbacks<{ userLearnedUnitList: StudyDay[] }>) => {
    const searchVO = { startDate: slashed(startOn), endDate: slashed(endOn) };
    ApiClient.forcePost(
      '/mobile/me/stats/loadscreenview',
      { searchVO },
      ...withLists(ends, 'userLearnedUnitList'),
    );
  },
};
