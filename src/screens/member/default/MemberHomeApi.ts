import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { StudyTask } from '#/services/study/types';

/** How far a student is in his book, and with his plan to study. */
export type Statistics = {
  courseId: string;
  courseTitle?: string;
  completeUnitCountOfCourse: number;
  totalUnitCountOfCourse: number;
  completePlanCount: number;
  totalStudyHours: number;
  completePercent: number;
  rewardCount: number;
  planTaskCountOfWeek: number;
  completeTaskCountOfWeek: number;
  /** None as long as he has no book. */
  studyTask?: StudyTask | null;
};

export const MemberHomeApi = {
  // From the cache would come the study task that has just been done.
  loadScreenView: (_: undefined, ...ends: Callbacks<{ statisticsVo?: Statistics | null }>) =>
    ApiClient.forcePost(
      '/mobile/member/default/loadscreenview',
      {},
      ...withLists(ends, 'statisticsVo?.studyTask?.units'),
    ),
};
