import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export type ClassSummary = { id: string; name?: string; teacherName?: string; numOfStudents?: number };

export const MyClassApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<{ classes?: ClassSummary[] }>) =>
    ApiClient.post('/mobile/me/class/list', {}, ...ends),
};
