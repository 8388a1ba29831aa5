import { digestPasswords } from '../common/digestPasswords';
import { type Callbacks, postSignIn, type SignInAnswer } from '../common/postSignIn';
import type { AccountVO } from './reducer';

export const RegisterService = {
  register: (account: AccountVO, ...ends: Callbacks<SignInAnswer>) =>
    postSignIn('/account/register', digestPasswords(account), ...ends),
};
