import { ApiClient } from '#/services/apiClient/ApiClient';
import { passwordDigest } from '../common/passwordDigest';
import type { Callbacks } from '../common/postSignIn';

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
    ApiClient.post(
      '/account/resetpassword',
      {
        ...request,
        password: passwordDigest(request.password),
        confirmPassword: passwordDigest(request.confirmPassword),
      },
      ...ends,
    ),
};
