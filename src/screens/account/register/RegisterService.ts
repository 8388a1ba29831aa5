import type { Callbacks } from '#/services/apiClient/types';
import { digestPasswords } from '../common/digestPasswords';
import { postSignIn, type SignInAnswer } from '../common/postSignIn';
import type { AccountVO } from './reducer';

export const RegisterService = {
  register: (account: AccountVO, ...ends: Callbacks<SignInAnswer>) =>
    postSignIn('/account/register', digestPasswords(account), ...ends),
};
