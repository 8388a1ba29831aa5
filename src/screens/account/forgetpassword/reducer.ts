import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { type CodeState, closeCountDown, noCode, startCountDown } from '../common/codeState';
import { ForgetPasswordService, type ResetRequest } from './ForgetPasswordService';

type State = CodeState & ResetRequest;
export const INITIAL_STATE: State = {
  ...noCode,
  email: '',
  verificationCode: '',
  password: '',
  confirmPassword: '',
};

const KEY = NamespaceRegistry.screens.account.forgetpassword;
export const ForgetPasswordActionTypes = stepTypes(KEY, 'sendVerifyCode', 'resetPassword');
const { sendVerifyCode, resetPassword } = ForgetPasswordActionTypes;
const CLOSE_COUNT_DOWN = `${KEY}.closeCountDown`;
const CHANGE_SETTINGS = `${KEY}.changeSettings`;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(sendVerifyCode, resetPassword),
    [CLOSE_COUNT_DOWN]: closeCountDown,
    [CHANGE_SETTINGS]: (state, { newData }: { newData: Partial<State> }) => ({ ...state, ...newData }),
  }),
);

export const Actions = {
  sendVerifyCodeAsync: stepThunk(sendVerifyCode, ForgetPasswordService.sendVerifyCode, {
    success: startCountDown,
  }),
  resetPasswordAsync: stepThunk(resetPassword, ({ vo }: { vo: ResetRequest }, ...ends) =>
    ForgetPasswordService.resetPassword(vo, ...ends),
  ),
  closeCountDown: () => ({ type: CLOSE_COUNT_DOWN }),
  changeSettings: (newData: Partial<State>) => ({ type: CHANGE_SETTINGS, newData }),
};
