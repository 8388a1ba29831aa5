import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { Callbacks } from '#/services/apiClient/types';
import { readSignIn, type SignInAnswer } from '../account/common/postSignIn';

export type FoundUser = { id: string; fullName: string; email: string; phone?: string; icon?: UserIcon };

/** What an administrator may ask of the service. Nothing is answered from the cache: tokens least of all. */
export const AdminUserService = {
  searchUsers: (email: string, ...ends: Callbacks<FoundUser[]>) =>
    ApiClient.forceGet('/mobile/admin/getusers', { email }, ...ends),
  loginUser: (id: string, ...ends: Callbacks<SignInAnswer>) =>
    ApiClient.forceGet('/mobile/admin/loginUser', { id }, readSignIn(...ends), ends[1]),
};
