import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export type StudyPlan = {
  id: string;
  /** How many times a week. */
  frequency: number;
  /** Minutes each time. */
  duration: number;
  /** Days as the service words them. A plan may have no end. */
  startOn: string;
  endOn: string;
  /** How much of a finished plan was done. */
  completion?: string | number;
};

/** An address that gets the student's reports. */
export type ReportMail = { email: string };

type Plans = {
  studyPlanDetails: { currentStudyPlan: StudyPlan[]; historyStudyPlans: StudyPlan[] };
  reportMailDetails: { reportMails: ReportMail[] };
};

export const StudyPlanListApi = {
  /** The cache would bring back what was just deleted. */
  loadScreenView: (_: undefined, ...ends: Callbacks<Plans>) =>
    ApiClient.forcePost(
      '/mobile/me/studyplanlist/loadscreenview',
      {},
      ...withLists(
        ends,
        'studyPlanDetails.currentStudyPlan',
        'studyPlanDetails.historyStudyPlans',
        'reportMailDetails.reportMails',
      ),
    ),
  deleteStudyPlan: (fields: { id: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/studyplanlist/deletestudyplan', fields, ...ends),
};
