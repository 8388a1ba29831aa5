import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { CourseUnit } from '#/services/study/types';

/** What the student has answered wrongly. */
type UserReviewUnit = { units: CourseUnit[]; total?: number | null };

export const ReviewHomeApi = {
  // The cache would offer what has just been reviewed.
  loadScreenView: (_: undefined, ...ends: Callbacks<{ userReviewUnit: UserReviewUnit }>) =>
    ApiClient.forcePost(
      '/mobile/review/reviewdefault/loadscreenview',
      {},
      ...withLists(ends, 'userReviewUnit.units'),
    ),
};
