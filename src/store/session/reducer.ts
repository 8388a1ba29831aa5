import { createReducer, type Handlers } from '../createReducer';
import { ADMIN_SIGN_IN_TYPE, SessionActionTypes as Types, USER_SIGN_IN_TYPES } from './actionTypes';
import type { Authorization, Identity, SessionState, SessionUser, SignInAnswer } from './types';

export const INITIAL_STATE: SessionState = {
  user: null,
  authorization: null,
  userId: null,
  homeworkCount: 0,
  homeworkStatistics: null,
  superAdmin: false,
  isLoginFromSuperAdmin: false,
  superAdminBackupToken: null,
  serverBaseUrl: '',
  useOurServer: false,
  isConnected: true,
};

type SignIn = { data: SignInAnswer };

const getIdentity = ({ user, userId, authorization }: Identity): Identity => ({
  user,
  userId,
  authorization,
});

/** The network is the device's, whoever is signed in. */
const signOut = ({ isConnected }: SessionState): SessionState => ({ ...INITIAL_STATE, isConnected });

const signInUser = (state: SessionState, { data: { user, authorization } }: SignIn): SessionState => ({
  ...state,
  user,
  authorization,
  userId: user.id,
  superAdmin: false,
  isLoginFromSuperAdmin: state.superAdmin,
  superAdminBackupData: state.superAdmin ? getIdentity(state) : null,
});

const handlers: Handlers<SessionState> = {
  ...Object.fromEntries(USER_SIGN_IN_TYPES.map((type) => [type, signInUser])),
  [ADMIN_SIGN_IN_TYPE]: (state, { data: { user, authorization } }: SignIn) => ({
    ...state,
    user,
    authorization,
    userId: user.id,
    superAdmin: true,
    isLoginFromSuperAdmin: false,
    superAdminBackupToken: null,
  }),
  [Types.SWITCH_BACK_TO_SUPER_ADMIN]: (state, { data }: { data: Identity }) => ({
    ...state,
    ...getIdentity(data),
    superAdmin: true,
    isLoginFromSuperAdmin: false,
  }),
  [Types.GET_STORED_TOKEN_ASYNC]: (state) => ({ ...state }),
  [Types.GET_STORED_TOKEN_SUCCESS]: (state, { data }: { data?: Partial<SessionState> }) =>
    data?.userId ? { ...state, ...data, isConnected: state.isConnected } : state,
  [Types.GET_STORED_TOKEN_FAILURE]: signOut,
  [Types.RECEIVE_REFRESHED_TOKEN]: (state, { data }: { data: Authorization }) => ({
    ...state,
    authorization: { ...data },
  }),
  [Types.CHANGE_USER]: (state, { data }: { data: SessionUser }) => ({ ...state, user: data }),
  [Types.LOGOUT_SUCCESS]: signOut,
  [Types.LOGOUT_SUPER_ADMIN]: signOut,
  [Types.CONNECTION_CHANGED]: (state, { data }: { data: boolean }) =>
    data === state.isConnected ? state : { ...state, isConnected: data },
};

export const reducer = createReducer(INITIAL_STATE, handlers);
