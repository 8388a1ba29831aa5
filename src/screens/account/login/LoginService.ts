import type { Callbacks } from '#/common/callbacks';
import { ONCE } from '#/services/apiClient/types';
import { passwordDigest } from '#/services/session/digestPasswords';
import { postSignIn } from '#/services/session/postSignIn';
import type { SignInAnswer } from '#/store/session/types';

type Ends = Callbacks<SignInAnswer>;

/** The ways to sign in at the teaching service. A kit's token may hold any character. */
export const LoginService = {
  login: (email: string, password: string, ...ends: Ends) =>
    postSignIn('/account/login', { email, password: passwordDigest(password) }, ...ends),
  wechatLogin: (code: string, ...ends: Ends) =>
    postSignIn(`/account/wxlogin?code=${encodeURIComponent(code)}`, {}, ...ends, ONCE),
  fbLogin: (token: string, ...ends: Ends) =>
    postSignIn(`/account/fblogin?accesstoken=${encodeURIComponent(token)}`, {}, ...ends),
  googleLogin: (token: string, ...ends: Ends) =>
    postSignIn(`/account/googlelogin?idtoken=${encodeURIComponent(token)}`, {}, ...ends),
};
