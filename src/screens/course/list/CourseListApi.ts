import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

/** A course, or a section of one. */
export type Summary = { id: string; title: string; description?: string };

export const CourseListApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<{ courseList: Summary[] }>) =>
    ApiClient.post('/mobile/course/list/loadscreenview', {}, ...withLists(ends, 'courseList')),
};
