import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { withLists } from '#/services/apiClient/withLists';
import type { CourseUnit, CourseUnitResult } from '#/services/study/types';

type Exam = {
  /** Empty where there is no test for the student. */
  id: string | null;
  examUnits: CourseUnit[];
  /** Each test has its own, and can be handed in once. */
  takenExamId?: string;
};

type Completion = { examId: string | null; takenExamId?: string; unitResults: CourseUnitResult[] };

export const MemberTestApi = {
  // From the cache would come a test that has been handed in.
  loadScreenView: (_: undefined, ...ends: Callbacks<{ examDetails?: Exam | null }>) =>
    ApiClient.forcePost(
      '/mobile/member/testunit/loadscreenview',
      {},
      ...withLists(ends, 'examDetails?.examUnits'),
    ),

  completeTest: (fields: Completion, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/member/testunit/completetest', fields, ...ends, ONCE),
};
