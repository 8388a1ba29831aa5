import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { AccountService, type BindRequest, type LinkRequest } from '../common/AccountService';
import { type CodeState, codeForm, noCode, startCountDown } from '../common/codeForm';

type State = CodeState & { email: string; verificationCode: string };
export const INITIAL_STATE: State = { ...noCode, email: '', verificationCode: '' };

const KEY = NamespaceRegistry.screens.account.bindMail;
export const BindMailActionTypes = stepTypes(KEY, 'sendVerifyCode', 'bindEmail', 'linkToExistAccount');
const { sendVerifyCode, bindEmail, linkToExistAccount } = BindMailActionTypes;
const form = codeForm(KEY, (state: State, newData: Partial<State>) => ({ ...state, ...newData }));

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(sendVerifyCode, bindEmail, linkToExistAccount),
    ...form.handlers,
  }),
);

export const Actions = {
  ...form.actions,
  sendVerifyCodeAsync: stepThunk(sendVerifyCode, AccountService.sendVerifyCode, { success: startCountDown }),
  bindEmailAsync: stepThunk(bindEmail, ({ vo }: { vo: BindRequest }, ...ends) =>
    AccountService.bindEmail(vo, ...ends),
  ),
  linkToExistAccountAsync: stepThunk(linkToExistAccount, ({ vo }: { vo: LinkRequest }, ...ends) =>
    AccountService.linkToExistAccount(vo, ...ends),
  ),
};
