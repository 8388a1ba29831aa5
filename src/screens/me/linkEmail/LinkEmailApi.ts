import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';

export const LinkEmailApi = {
  linkEmail: (request: { email: string; code: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/usersetting/changeemail', request, ...ends, ONCE),
};
