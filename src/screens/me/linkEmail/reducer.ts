import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type CodeState, closeCountDown, noCode, startCountDown } from '#/components/form/codeForm';
import { AccountService } from '#/services/session/AccountService';
import { accountSteps } from '#/services/user/account';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import { defineScreen } from '#/store/defineScreen';
import { LinkEmailApi } from './LinkEmailApi';

export type EmailForm = { email: string; code: string };
const INITIAL_STATE: CodeState & EmailForm = { ...noCode, email: '', code: '' };

export const linkEmail = defineScreen(NamespaceRegistry.screens.me.linkEmail, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: UserSettingApi.loadScreenView },
    getVerifyCode: { call: AccountService.sendVerifyCode, keeps: ['email'], success: startCountDown },
    linkEmail: { as: accountSteps.linkEmail, call: LinkEmailApi.linkEmail },
  },
  changes: {
    closeCountDown,
    changeSettings: (_, changes: Partial<CodeState & EmailForm>) => changes,
  },
});
