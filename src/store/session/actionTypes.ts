import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { logout, signIn } from './steps';

export const SessionActionTypes = {
  LOGOUT_ASYNC: logout.ASYNC,
  LOGOUT_SUCCESS: logout.SUCCESS,
  LOGOUT_FAILURE: logout.FAILURE,
  GET_STORED_TOKEN_ASYNC: 'session.getStoredTokenAsync',
  GET_STORED_TOKEN_SUCCESS: 'session.getStoredTokenSuccess',
  GET_STORED_TOKEN_FAILURE: 'session.getStoredTokenFailure',
  RECEIVE_REFRESHED_TOKEN: 'session.receiveRefreshedToken',
  CHANGE_USER: 'session.changeUser',
  LOGOUT_SUPER_ADMIN: 'session.logoutSuperAdmin',
  SWITCH_BACK_TO_SUPER_ADMIN: 'session.switchBackToSuperAdmin',
  CONNECTION_CHANGED: 'session.connectionChanged',
} as const;

/** The account screens' ways to sign a user in. */
export const USER_SIGN_IN_TYPES = Object.values(signIn).map(({ SUCCESS }) => SUCCESS);

export const ADMIN_SIGN_IN_TYPE = `${NamespaceRegistry.screens.account.login}.adminLoginSuccess`;
