import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

/** An error of the app, for those who look after it. */
export type ErrorReport = { errorMessage: string; errorPage: string; errorTrace: string };

/** Tells the service which device gets the notices of the signed-in user, and of errors in the app. */
export const AppSubscriptionApi = {
  registerAppSubscription(
    supportedThirdPusherType: number,
    id: string,
    appId: string,
    appType: string,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
  ) {
    const fields = { supportedThirdPusherType, id, appId, appType };
    ApiClient.get('/default/registerappsubscription', fields, onSuccess, onFailure);
  },

  unregisterAppSubscription(
    supportedThirdPusherType: number | null,
    id: string | null,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
  ) {
    const fields = { supportedThirdPusherType: supportedThirdPusherType ?? 0, id: id ?? '' };
    ApiClient.get('/default/unregisterappsubscription', fields, onSuccess, onFailure);
  },

  addErrorData(report: ErrorReport, onSuccess?: OnSuccess, onFailure?: OnFailure) {
    ApiClient.post('/web/admin/error/details/add', report, onSuccess, onFailure);
  },
};
