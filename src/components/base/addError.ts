import { AppSubscriptionApi, type ErrorReport } from '#/services/notification/AppSubscriptionApi';

/** Tells the teaching service of an error. Nobody waits for the outcome. */
export const addError = (report: ErrorReport) => AppSubscriptionApi.addErrorData(report);
