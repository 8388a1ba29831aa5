import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { CourseUnit, CourseUnitResult } from '#/services/study/types';

export const WrongAnswerReviewApi = {
  /** The opener has passed the exercises. A second answer would begin the review anew. */
  loadScreenView: (_: { units: CourseUnit[] }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/app/loadscreenview', {}, ...ends),

  completeReview: ({ unitResults }: { unitResults: CourseUnitResult[] }, ...ends: Callbacks<unknown>) => {
    const untimed = unitResults.map(({ startOn: _, endOn: __, ...result }) => result);
    ApiClient.forcePost('/mobile/review/review/completereview', { unitResults: untimed }, ...ends);
  },
};
