import { clearCache } from '#/common/utils/files';
import { BackgroundService } from '#/services/backgroundTask/BackgroundService';
import { NotificationHelper } from '#/services/notification/NotificationHelper';
import { OfflineStorageActions } from '../offlineStorage/actions';
import type { AppThunk } from '../types';
import { SessionActionTypes as Types } from './actionTypes';
import { endPushSubscription, schedulePushSubscription } from './pushSubscription';
import { INITIAL_STATE } from './reducer';
import { sessionDocument } from './sessionDocument';
import type { Authorization, Identity, SessionState } from './types';

export const SessionActions = {
  /** Restores the session that the device keeps. */
  loadSessionStorageAsync: (): AppThunk<Promise<void>> => async (dispatch) => {
    dispatch({ type: Types.GET_STORED_TOKEN_ASYNC });
    try {
      const stored = await sessionDocument.load();
      if (stored.authorization?.accessToken && stored.userId) {
        dispatch(SessionActions.loadSessionStorageSuccess(stored));
        return;
      }
      // Also what a half document or an earlier installation has left.
      sessionDocument.remove();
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

  /** Signs the user out and removes everything of theirs from the device. */
  logoutAsync: (): AppThunk => (dispatch) => {
    dispatch({ type: Types.LOGOUT_ASYNC });
    let wasSubscribed = false;
    const fail = (error: unknown) => {
      dispatch({ type: Types.LOGOUT_FAILURE, parentType: Types.LOGOUT_ASYNC, error });
      // Still signed in, the student goes on getting notices.
      if (wasSubscribed) schedulePushSubscription();
    };
    try {
      // Goes first, while the service still takes the token.
      wasSubscribed = endPushSubscription();
      clearCache(() => {
        BackgroundService.clearAllTask();
        dispatch(OfflineStorageActions.clearData());
        dispatch({ type: Types.LOGOUT_SUCCESS, parentType: Types.LOGOUT_ASYNC });
      }, fail);
    } catch (error) {
      fail(error);
    }
  },

  /** Ends the session when the service doesn't take its tokens any more. Work that waits on the device stays. */
  logoutOnlyClientAsync: (): AppThunk => (dispatch) => {
    dispatch({ type: Types.LOGOUT_ASYNC });
    NotificationHelper.unsubscribe(() => {});
    dispatch({ type: Types.LOGOUT_SUCCESS, parentType: Types.LOGOUT_ASYNC });
  },

  receiveRefreshedToken: (data: Authorization) => ({ type: Types.RECEIVE_REFRESHED_TOKEN, data }),
  logoutSuperAdmin: () => ({ type: Types.LOGOUT_SUPER_ADMIN }),
  switchBackToSuperAdmin: (data: Identity) => ({ type: Types.SWITCH_BACK_TO_SUPER_ADMIN, data }),
  connectionChanged: (data: boolean) => ({ type: Types.CONNECTION_CHANGED, data }),
};
