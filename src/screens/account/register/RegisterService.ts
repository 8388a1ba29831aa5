import { passwordDigest } from '../common/passwordDigest';
import { type Callbacks, postSignIn, type SignInAnswer } from '../common/postSignIn';
import type { AccountVO } from './reducer';

export const RegisterService = {
  register: (account: AccountVO, ...ends: Callbacks<SignInAnswer>) =>
    postSignIn(
      '/account/register',
      {
        ...account,
        password: passwordDigest(account.password),
        confirmPassword: passwordDigest(account.confirmPassword),
      },
      ...ends,
    ),
};
