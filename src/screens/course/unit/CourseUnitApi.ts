import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import type { CourseUnitResult } from '#/services/study/types';

type Completion = { courseId: string; studyTaskId: string; unitResults: CourseUnitResult[] };

export const CourseUnitApi = {
  completeStudyTask: (fields: Completion, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/course/unit/completestudytask', fields, ...ends, ONCE),
};
