import { NamespaceRegistry } from '#/common/NamespaceRegistry';

export const SessionActionTypes = {
  LOGOUT_ASYNC: 'session.logoutAsync',
  LOGOUT_SUCCESS: 'session.logoutSuccess',
  LOGOUT_FAILURE: 'session.logoutFailure',
  GET_STORED_TOKEN_ASYNC: 'session.getStoredTokenAsync',
  GET_STORED_TOKEN_SUCCESS: 'session.getStoredTokenSuccess',
  GET_STORED_TOKEN_FAILURE: 'session.getStoredTokenFailure',
  RECEIVE_REFRESHED_TOKEN: 'session.receiveRefreshedToken',
  LOGOUT_SUPER_ADMIN: 'session.logoutSuperAdmin',
  SWITCH_BACK_TO_SUPER_ADMIN: 'session.switchBackToSuperAdmin',
  CONNECTION_CHANGED: 'session.connectionChanged',
} as const;

const { login, register, bindMail } = NamespaceRegistry.screens.account;

/** The account screens' ways to sign a user in. */
export const USER_SIGN_IN_TYPES = [
  `${login}.loginSuccess`,
  `${login}.wechatLoginSuccess`,
  `${login}.fbLoginSuccess`,
  `${login}.googleLoginSuccess`,
  `${register}.registerSuccess`,
  `${bindMail}.bindEmailSuccess`,
  `${bindMail}.linkToExistAccountSuccess`,
] as const;

export const ADMIN_SIGN_IN_TYPE = `${login}.adminLoginSuccess` as const;
