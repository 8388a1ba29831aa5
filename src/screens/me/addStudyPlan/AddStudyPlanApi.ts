import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';

type NewStudyPlan = {
  id?: string;
  userId: string;
  /** How many times a week. */
  weekly: number;
  /** Minutes each time. */
  everyTime: number;
  /** 0: today, 1: next Monday. */
  startTime: number;
  /** A moment of the last day. */
  deadline?: string;
};

export const AddStudyPlanApi = {
  saveStudyPlan: (saveVO: NewStudyPlan, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/addstudyplan/savestudyplan', { saveVO }, ...ends, ONCE),
};
