import { Logger } from '#/common/Logger';
import { files } from '#/platform/files';
import type { AppThunk } from '../types';
import { SessionActionTypes as Types } from './actionTypes';
import { INITIAL_STATE } from './reducer';
import { sessionDocument } from './sessionDocument';
import { signIn } from './steps';
import type { Authorization, Identity, SessionState, SessionUser, SignInAnswer } from './types';

export const SessionActions = {
  /** Restores the session that the device keeps. */
  loadSessionStorageAsync: (): AppThunk<Promise<void>> => async (dispatch) => {
    dispatch({ type: Types.GET_STORED_TOKEN_ASYNC });
    try {
      const stored = await sessionDocument.load();
      if (stored.authorization?.accessToken && stored.userId) {
        // Screens for signed-in users ask at once whether a file is there.
        await files.ready().catch(Logger.log);
        dispatch(SessionActions.loadSessionStorageSuccess(stored));
        return;
      }
      // What a half document or an earlier installation has left.
      if (Object.keys(stored).length > 0) sessionDocument.remove();
      dispatch(SessionActions.loadSessionStorageSuccess(INITIAL_STATE));
    } catch (error) {
      dispatch(SessionActions.loadSessionStorageFailure(error));
    }
  },
  loadSessionStorageSuccess: (data: Partial<SessionState>) => ({
    type: Types.GET_STORED_TOKEN_SUCCESS,
    parentType: Types.GET_STORED_TOKEN_ASYNC,
    data,
  }),
  loadSessionStorageFailure: (error: unknown) => ({
    type: Types.GET_STORED_TOKEN_FAILURE,
    parentType: Types.GET_STORED_TOKEN_ASYNC,
    error,
  }),

  loginSuccess: (data: SignInAnswer) => ({
    type: signIn.login.SUCCESS,
    parentType: signIn.login.ASYNC,
    data,
  }),
  /** Ends the session when the service doesn't take its tokens any more. Work that waits on the device stays. */
  logoutOnlyClientAsync: (): AppThunk => (dispatch) => {
    dispatch({ type: Types.LOGOUT_ASYNC });
    dispatch({ type: Types.LOGOUT_SUCCESS, parentType: Types.LOGOUT_ASYNC });
  },

  receiveRefreshedToken: (data: Authorization) => ({ type: Types.RECEIVE_REFRESHED_TOKEN, data }),
  /** The user's record, changed in the account settings. */
  changeUser: (data: SessionUser) => ({ type: Types.CHANGE_USER, data }),
  logoutSuperAdmin: () => ({ type: Types.LOGOUT_SUPER_ADMIN }),
  switchBackToSuperAdmin: (data: Identity) => ({ type: Types.SWITCH_BACK_TO_SUPER_ADMIN, data }),
  connectionChanged: (data: boolean) => ({ type: Types.CONNECTION_CHANGED, data }),
};
