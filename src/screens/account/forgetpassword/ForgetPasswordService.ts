import { ApiClient } from '#/services/apiClient/ApiClient';
import type { Callbacks } from '#/services/apiClient/types';
import { digestPasswords } from '../common/digestPasswords';

export type ResetRequest = {
  email: string;
  verificationCode: string;
  password: string;
  confirmPassword: string;
};

export const ForgetPasswordService = {
  sendVerifyCode: ({ email }: { email: string }, ...ends: Callbacks) =>
    ApiClient.post('/account/forgetpassword/getverifycode', { email }, ...ends),
  resetPassword: (request: ResetRequest, ...ends: Callbacks) =>
    ApiClient.post('/account/resetpassword', digestPasswords(request), ...ends),
};
