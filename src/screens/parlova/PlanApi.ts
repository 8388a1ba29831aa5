import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export type PracticePlan = {
  id: string;
  courseId: string;
  /** A set of weekdays: bit 0 is Sunday. */
  daysInWeek: number;
  reportEmail: string;
  passingScore: number;
  numOfStudies: number;
  completedCount: number;
  reviewCount: number;
};
export type PlanBook = {
  id: string;
  title: string;
  dialogCount: number;
  charCount: number;
  numOfStudies: number;
};
type SavedPlan = Pick<PracticePlan, 'courseId' | 'daysInWeek' | 'reportEmail'> & { passingScore?: number };

export const PlanApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<{ plan: PracticePlan | null; books: PlanBook[] }>) =>
    ApiClient.post('/mobile/parlova/default/loadscreenview', {}, ...ends),
  savePlan: (fields: SavedPlan, ...ends: Callbacks<PracticePlan>) =>
    ApiClient.forcePost('/mobile/parlova/default/saveplan', fields, ...ends),
  upgradePlan: (fields: { courseId: string }, ...ends: Callbacks<PracticePlan>) =>
    ApiClient.forcePost('/mobile/parlova/default/upgradeplan', fields, ...ends),
};
