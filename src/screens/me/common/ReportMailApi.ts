import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

/** The addresses that get a student's reports, all of them, joined by ";". */
export type ReportMails = { userId: string; email: string };

export const ReportMailApi = {
  saveReportMail: (saveVO: ReportMails, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/editreportmail/savereportmail', { saveVO }, ...ends),
};
