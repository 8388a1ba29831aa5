import { clearOwn } from '#/services/homework/clearDevice';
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
    const leave = () => dispatch({ type: Types.LOGOUT_SUCCESS, parentType: Types.LOGOUT_ASYNC });
    await dispatch(clearOwn(leave, fail));
  } catch (error) {
    fail(error);
  }
};
