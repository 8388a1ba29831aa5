import { AppConfig } from '#/common/AppConfig';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ApiError, Callbacks } from '#/services/apiClient/types';
import { type StepState, successReducer } from '#/store/AsyncActionReducers';
import { type StepTypes, stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { ADMIN_SIGN_IN_TYPE } from '#/store/session/actionTypes';
import type { AppThunk } from '#/store/types';
import type { SignInAnswer } from '../common/postSignIn';
import { LoginService } from './LoginService';

export const INITIAL_STATE: StepState = {};

const KEY = NamespaceRegistry.screens.account.login;
export const LoginActionTypes = stepTypes(KEY, 'login', 'wechatLogin', 'fbLogin', 'googleLogin');
const { login, wechatLogin, fbLogin, googleLogin } = LoginActionTypes;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(login, wechatLogin, fbLogin, googleLogin),
    [ADMIN_SIGN_IN_TYPE]: successReducer,
  }),
);

const success =
  (type: string, { ASYNC }: StepTypes) =>
  (data: SignInAnswer) => ({ type, parentType: ASYNC, data });
const failure =
  ({ ASYNC, FAILURE }: StepTypes) =>
  (error: ApiError) => ({ type: FAILURE, parentType: ASYNC, error });

const loginSuccess = success(login.SUCCESS, login);
const adminLoginSuccess = success(ADMIN_SIGN_IN_TYPE, login);
const loginFailure = failure(login);

/** Signs in with what another service's kit has handed over; the start action keeps it under `field`. */
const socialLogin = (
  step: StepTypes,
  field: string,
  ask: (token: string, ...ends: Callbacks<SignInAnswer>) => void,
) => {
  const signIn = stepThunk(step, (fields: Record<string, string>, ...ends: Callbacks<SignInAnswer>) =>
    ask(fields[field] ?? '', ...ends),
  );
  return (token: string) => signIn({ [field]: token });
};

export const Actions = {
  /** The password goes to the service only: no action holds it. */
  loginAsync:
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
    },
  loginSuccess,
  adminLoginSuccess,
  loginFailure,
  wechatLoginAsync: socialLogin(wechatLogin, 'code', LoginService.wechatLogin),
  fbLoginAsync: socialLogin(fbLogin, 'accesstoken', LoginService.fbLogin),
  /** Also for a failure of the kit itself, before the service was asked. */
  fbLoginFailure: failure(fbLogin),
  googleLoginAsync: socialLogin(googleLogin, 'idtoken', LoginService.googleLogin),
};
