import { clearCache } from '#/common/utils/files';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { SessionActionTypes as Types } from '#/store/session/actionTypes';
import type { AppThunk } from '#/store/types';
import { endPushSubscription, schedulePushSubscription } from './pushSubscription';

/** Signs the user out and removes everything of theirs from the device. */
export const logoutAsync = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { userId } = getState().session;
  dispatch({ type: Types.LOGOUT_ASYNC });
  let wasSubscribed = false;
  const fail = (error: unknown) => {
    dispatch({ type: Types.LOGOUT_FAILURE, parentType: Types.LOGOUT_ASYNC, error });
    // Still signed in, the student goes on getting notices.
    if (wasSubscribed) schedulePushSubscription();
  };
  try {
    // Goes first, while the service still takes the token.
    wasSubscribed = await endPushSubscription();
    // The session may have ended by itself meanwhile. What is there now isn't this user's.
    if (getState().session.userId !== userId) return;
    clearCache(() => {
      BackgroundService.clearAllTask();
      dispatch(OfflineStorageActions.clearData());
      dispatch({ type: Types.LOGOUT_SUCCESS, parentType: Types.LOGOUT_ASYNC });
    }, fail);
  } catch (error) {
    fail(error);
  }
};
