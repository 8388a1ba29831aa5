import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export type ClassSummary = { id: string; name?: string; teacherName?: string; numOfStudents?: number };

export const MyClassApi = {
  /** The cache wouldn't know the new class whose notice leads here. */
  loadScreenView: (_: undefined, ...ends: Callbacks<{ classes: ClassSummary[] }>) =>
    ApiClient.forcePost('/mobile/me/class/list', {}, ...withLists(ends, 'classes')),
};
