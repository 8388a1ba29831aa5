import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type CodeState, closeCountDown, noCode, startCountDown } from '#/components/form/codeForm';
import { AccountService } from '#/services/session/AccountService';
import { defineScreen } from '#/store/defineScreen';
import { signIn } from '#/store/session/steps';

type State = CodeState & { email: string; verificationCode: string };
const INITIAL_STATE: State = { ...noCode, email: '', verificationCode: '' };

export const bindMail = defineScreen(NamespaceRegistry.screens.account.bindMail, INITIAL_STATE, {
  steps: {
    sendVerifyCode: { call: AccountService.sendVerifyCode, success: startCountDown },
    bindEmail: { as: signIn.bindEmail, call: AccountService.bindEmail },
    linkToExistAccount: { as: signIn.linkToExistAccount, call: AccountService.linkToExistAccount },
  },
  changes: {
    closeCountDown,
    changeSettings: (_, changes: Partial<State>) => changes,
  },
});
