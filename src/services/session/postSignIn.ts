import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { CallOptions, Fields } from '#/services/apiClient/types';
import type { SignInAnswer } from '#/store/session/types';
import { t } from '#/translations';

/** An answer that names no user can't become a session and counts as a failure. */
export const readSignIn =
  (onSuccess: OnSuccess<SignInAnswer>, onFailure: OnFailure) => (answer?: Partial<SignInAnswer>) =>
    answer?.user?.id
      ? onSuccess(answer as SignInAnswer)
      : onFailure({ code: -1, message: t('screens.account.login:somethingWrong') });

/** Asks the service for a sign-in. */
export const postSignIn = (
  path: string,
  fields: Fields,
  onSuccess: OnSuccess<SignInAnswer>,
  onFailure: OnFailure,
  options?: CallOptions,
) => ApiClient.forcePost(path, fields, readSignIn(onSuccess, onFailure), onFailure, options);
