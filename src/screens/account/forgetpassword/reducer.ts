import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type CodeState, closeCountDown, noCode, startCountDown } from '#/components/form/codeForm';
import { defineScreen } from '#/store/defineScreen';
import { ForgetPasswordService, type ResetRequest } from './ForgetPasswordService';

type State = CodeState & ResetRequest;
const INITIAL_STATE: State = {
  ...noCode,
  email: '',
  verificationCode: '',
  password: '',
  confirmPassword: '',
};

export const forgetPassword = defineScreen(NamespaceRegistry.screens.account.forgetpassword, INITIAL_STATE, {
  steps: {
    sendVerifyCode: { call: ForgetPasswordService.sendVerifyCode, success: startCountDown },
    resetPassword: { call: ForgetPasswordService.resetPassword },
  },
  changes: {
    closeCountDown,
    changeSettings: (_, changes: Partial<State>) => changes,
  },
});
