import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { step } from '../step';

const { account } = NamespaceRegistry.screens;

/** The ways to sign a user in, which the session follows. */
export const signIn = {
  login: step(`${account.login}.login`),
  wechatLogin: step(`${account.login}.wechatLogin`),
  fbLogin: step(`${account.login}.fbLogin`),
  googleLogin: step(`${account.login}.googleLogin`),
  register: step(`${account.register}.register`),
  bindEmail: step(`${account.bindMail}.bindEmail`),
  linkToExistAccount: step(`${account.bindMail}.linkToExistAccount`),
};

export const logout = step('session.logout');
