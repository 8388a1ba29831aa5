import type { Callbacks } from '#/common/callbacks';
import { ONCE } from '#/services/apiClient/types';
import { digestPasswords } from '#/services/session/digestPasswords';
import { postSignIn } from '#/services/session/postSignIn';
import type { SignInAnswer } from '#/store/session/types';
import type { AccountVO } from './reducer';

export const RegisterService = {
  register: (account: AccountVO, ...ends: Callbacks<SignInAnswer>) => {
    // Phones write a blank behind each word that they offer. Nobody sees it.
    const firstName = account.firstName.trimEnd();
    postSignIn('/account/register', digestPasswords({ ...account, firstName }), ...ends, ONCE);
  },
};
