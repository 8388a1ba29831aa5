import { ApiClient } from '#/services/apiClient/ApiClient';
import type { Callbacks, Fields } from '#/services/apiClient/types';
import type { Authorization, SessionUser } from '#/store/session/types';
import { t } from '#/translations';

/** What every way into the app is answered with: signing in, registering, binding and linking. */
export type SignInAnswer = { user: SessionUser; authorization: Authorization };

/** An answer that names no user can't become a session and counts as a failure. */
export const readSignIn =
  (...[onSuccess, onFailure]: Callbacks<SignInAnswer>) =>
  (answer?: Partial<SignInAnswer>) =>
    answer?.user?.id
      ? onSuccess(answer as SignInAnswer)
      : onFailure({ code: -1, message: t('screens.account.login:somethingWrong') });

/** Asks the service for a sign-in. */
export const postSignIn = (path: string, fields: Fields, ...ends: Callbacks<SignInAnswer>) =>
  ApiClient.post(path, fields, readSignIn(...ends), ends[1]);
