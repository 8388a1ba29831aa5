import { AppConfig } from '#/common/AppConfig';
import type { ApiError, Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';
import { ADMIN_SIGN_IN_TYPE } from '#/store/session/actionTypes';
import { signIn } from '#/store/session/steps';
import type { SignInAnswer } from '#/store/session/types';
import type { AppThunk } from '#/store/types';
import { LoginService } from './LoginService';

const { login, wechatLogin, fbLogin, googleLogin } = signIn;
type Ends = Callbacks<SignInAnswer>;

const failure =
  ({ ASYNC, FAILURE }: typeof login) =>
  (error: ApiError) => ({ type: FAILURE, parentType: ASYNC, error });

const { loginSuccess } = SessionActions;
const adminLoginSuccess = (data: SignInAnswer) => ({ ...loginSuccess(data), type: ADMIN_SIGN_IN_TYPE });
const loginFailure = failure(login);

/** Written out, since an administrator's answer has an action type of its own. */
const loginAsync =
  (email: string, password: string): AppThunk =>
  (dispatch) => {
    dispatch({ type: login.ASYNC, username: email });
    LoginService.login(
      email,
      password,
      (answer) => {
        const isAdministrator = answer.user.id === AppConfig.ADMIN_USER_ID;
        dispatch(isAdministrator ? adminLoginSuccess(answer) : loginSuccess(answer));
      },
      (error) => dispatch(loginFailure(error)),
    );
  };

export const loginScreen = defineScreen(
  NamespaceRegistry.screens.account.login,
  {},
  {
    steps: {
      wechatLogin: {
        as: wechatLogin,
        call: ({ code }: { code: string }, ...ends: Ends) => LoginService.wechatLogin(code, ...ends),
      },
      fbLogin: {
        as: fbLogin,
        call: ({ token }: { token: string }, ...ends: Ends) => LoginService.fbLogin(token, ...ends),
      },
      googleLogin: {
        as: googleLogin,
        call: ({ token }: { token: string }, ...ends: Ends) => LoginService.googleLogin(token, ...ends),
      },
    },
    follows: [login, { ...login, SUCCESS: ADMIN_SIGN_IN_TYPE }],
    // The second is also for a failure of the kit itself, before the service was asked.
    actions: { loginAsync, fbLoginFailure: failure(fbLogin) },
  },
);
