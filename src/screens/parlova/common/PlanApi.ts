import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export type PracticePlan = {
  id: string;
  courseId: string;
  /** A set of weekdays: bit 0 is Sunday. */
  daysInWeek: number;
  /** Joined by commas. */
  reportEmail: string;
  /** What an exercise must reach to leave the reviews, in points. */
  passingScore: number;
  /** Of the current book, and how many of them are done. */
  numOfStudies: number;
  completedCount: number;
  reviewCount: number;
  /** Minutes. */
  timeSpent: number;
  dialogCount: number;
  keywordCount: number;
  /** The weekdays of this week on which the student has studied. */
  learnedDays: number[];
};
export type PlanBook = {
  id: string;
  title: string;
  dialogCount: number;
  charCount: number;
  numOfStudies: number;
};
type SavedPlan = Pick<PracticePlan, 'courseId' | 'daysInWeek' | 'reportEmail'> & { passingScore?: number };

type LoadAnswer = { plan: PracticePlan | null; books: PlanBook[] };

/** A change ends with the plan as it is then. Where the service doesn't tell, it is asked. */
const changePlan =
  <Fields extends object>(path: string) =>
  (fields: Fields, ...[onSuccess, onFailure]: Callbacks<PracticePlan | null>) => {
    const take = (plan: PracticePlan) =>
      plan.id
        ? onSuccess(plan)
        : PlanApi.loadScreenView(undefined, (answer) => onSuccess(answer.plan), onFailure);
    ApiClient.forcePost(path, fields, ...withLists<PracticePlan>([take, onFailure], 'learnedDays'));
  };

export const PlanApi = {
  /** Never from the cache: a second answer would throw away what is being edited, or begin another study. */
  loadScreenView: (_: undefined, ...ends: Callbacks<LoadAnswer>) =>
    ApiClient.forcePost(
      '/mobile/parlova/default/loadscreenview',
      {},
      ...withLists(ends, 'books', 'plan?.learnedDays'),
    ),
  savePlan: changePlan<SavedPlan>('/mobile/parlova/default/saveplan'),
  upgradePlan: changePlan<{ courseId: string }>('/mobile/parlova/default/upgradeplan'),
};
