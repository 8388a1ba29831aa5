import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { type CodeState, codeForm, noCode, startCountDown } from '../common/codeForm';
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
const form = codeForm(KEY, (state: State, newData: Partial<State>) => ({ ...state, ...newData }));

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(sendVerifyCode, resetPassword),
    ...form.handlers,
  }),
);

export const Actions = {
  ...form.actions,
  sendVerifyCodeAsync: stepThunk(sendVerifyCode, ForgetPasswordService.sendVerifyCode, {
    success: startCountDown,
  }),
  resetPasswordAsync: stepThunk(resetPassword, ({ vo }: { vo: ResetRequest }, ...ends) =>
    ForgetPasswordService.resetPassword(vo, ...ends),
  ),
};
