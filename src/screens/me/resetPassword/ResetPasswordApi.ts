import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { passwordDigest } from '#/services/session/digestPasswords';

export type Passwords = { oldPwd: string; newPwd: string; confirmPwd: string };

export const ResetPasswordApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<unknown>) => ApiClient.post('/default/load', {}, ...ends),
  changeMemberPassword: ({ oldPwd, newPwd, confirmPwd }: Passwords, ...ends: Callbacks<unknown>) => {
    const digests = {
      oldPassword: passwordDigest(oldPwd),
      newPassword: passwordDigest(newPwd),
      confirmPassword: passwordDigest(confirmPwd),
    };
    ApiClient.forcePost('/mobile/me/usersetting/changepassword', digests, ...ends, ONCE);
  },
};
