import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { digestPasswords } from '#/services/session/digestPasswords';

export type ResetRequest = {
  email: string;
  verificationCode: string;
  password: string;
  confirmPassword: string;
};

export const ForgetPasswordService = {
  sendVerifyCode: ({ email }: { email: string }, ...ends: Callbacks) =>
    ApiClient.forcePost('/account/forgetpassword/getverifycode', { email }, ...ends, ONCE),
  resetPassword: (request: ResetRequest, ...ends: Callbacks) =>
    ApiClient.forcePost('/account/resetpassword', digestPasswords(request), ...ends, ONCE),
};
