import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import { readSignIn } from '#/services/session/postSignIn';
import type { SignInAnswer } from '#/store/session/types';

export type FoundUser = { id: string; fullName: string; email: string; phone?: string; icon?: UserIcon };

/** What an administrator may ask of the service. Nothing is answered from the cache: tokens least of all. */
export const AdminUserService = {
  searchUsers: (fields: { email: string }, ...ends: Callbacks<FoundUser[]>) =>
    ApiClient.forceGet('/mobile/admin/getusers', fields, ...withLists(ends)),
  loginUser: (fields: { id: string }, onSuccess: OnSuccess<SignInAnswer>, onFailure: OnFailure) =>
    ApiClient.forceGet('/mobile/admin/loginUser', fields, readSignIn(onSuccess, onFailure), onFailure),
};
