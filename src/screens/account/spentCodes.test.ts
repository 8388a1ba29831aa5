import '#/assemble';

import { afterAll, beforeAll, expect, test } from 'vitest';

import type { ApiError, Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { AccountService } from '#/services/session/AccountService';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { ForgetPasswordService } from './forgetpassword/ForgetPasswordService';
import { LoginService } from './login/LoginService';
import { RegisterService } from './register/RegisterService';
import { register } from './register/reducer';

let school: Sandbox;
beforeAll(async () => {
  school = await startSandbox();
  ApiClient.setBaseURL(school.url);
});
afterAll(() => school.close());

const email = 'student@tovira.test';
const password = { password: 'better26', confirmPassword: 'better26' };
const { accountVO } = register.INITIAL_STATE;
test.each<[string, (...ends: Callbacks) => void]>([
  [
    '/account/resetpassword',
    (...ends) => ForgetPasswordService.resetPassword({ email, verificationCode: '1', ...password }, ...ends),
  ],
  ['/account/register', (...ends) => RegisterService.register({ ...accountVO, ...password }, ...ends)],
  ['/account/bindemail', (...ends) => AccountService.bindEmail({ email, code: '1' }, ...ends)],
  ['/account/linkexistaccount', (...ends) => AccountService.linkToExistAccount({ email }, ...ends)],
  ['/account/wxlogin', (...ends) => LoginService.wechatLogin('1', ...ends)],
])('%s, whose answer is lost, isn’t told a second time that its code is spent', async (path, ask) => {
  school.drop(path);
  const error = await new Promise<ApiError>((resolve, reject) => ask(reject, resolve));
  expect(error.code).toBe(-101);
  expect(school.received(path)).toHaveLength(1);
});
