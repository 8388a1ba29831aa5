import type { Middleware, UnknownAction } from 'redux';

import { enterApp } from '#/navigation/enterApp';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { NotificationHelper } from '#/services/notification/NotificationHelper';
import { findUserChange } from '#/services/user/account';
import { SessionActions } from '#/store/session/actions';
import {
  ADMIN_SIGN_IN_TYPE,
  SessionActionTypes as Types,
  USER_SIGN_IN_TYPES,
} from '#/store/session/actionTypes';
import { sessionDocument } from '#/store/session/sessionDocument';
import type { SessionState } from '#/store/session/types';
import type { AppDispatch, RootState } from '#/store/types';
import { endPushSubscription, schedulePushSubscription } from './pushSubscription';

/** Keeps what a sign-in has set. */
function saveSignIn(session: SessionState, backup: 'superAdminBackupData' | 'superAdminBackupToken') {
  const { user, userId, authorization, superAdmin, isLoginFromSuperAdmin } = session;
  sessionDocument.save({
    user,
    userId,
    authorization,
    superAdmin,
    isLoginFromSuperAdmin,
    [backup]: session[backup],
  });
}

function followUserSignIn(session: SessionState) {
  saveSignIn(session, 'superAdminBackupData');
  schedulePushSubscription();
}

const effects: Record<string, (session: SessionState, action: UnknownAction) => void> = {
  ...Object.fromEntries(USER_SIGN_IN_TYPES.map((type) => [type, followUserSignIn])),
  [ADMIN_SIGN_IN_TYPE]: (session) => saveSignIn(session, 'superAdminBackupToken'),
  [Types.GET_STORED_TOKEN_SUCCESS]: ({ superAdmin }, { data }) => {
    // An administrator gets no notices.
    if ((data as SessionState | undefined)?.userId && !superAdmin) schedulePushSubscription();
  },
  [Types.RECEIVE_REFRESHED_TOKEN]: sessionDocument.save,
  [Types.CHANGE_USER]: sessionDocument.save,
  [Types.SWITCH_BACK_TO_SUPER_ADMIN]: sessionDocument.save,
  [Types.LOGOUT_SUCCESS]: sessionDocument.remove,
  [Types.LOGOUT_SUPER_ADMIN]: sessionDocument.remove,
};

/** An administrator gets no notices, nor does the phone any longer get those of a student it was used for. */
const ADMINISTRATOR_TYPES: string[] = [
  ADMIN_SIGN_IN_TYPE,
  Types.SWITCH_BACK_TO_SUPER_ADMIN,
  Types.LOGOUT_SUPER_ADMIN,
];

/** Their screens follow, also when the one that asked for the sign-in has been left. */
const ENTRY_TYPES: string[] = [...USER_SIGN_IN_TYPES, ADMIN_SIGN_IN_TYPE, Types.SWITCH_BACK_TO_SUPER_ADMIN];

/** What follows a change of the session right after the reducers: it is kept on the device, or removed from it. */
export const sessionMiddleware: Middleware<AppDispatch, RootState> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    const { type } = action as UnknownAction;
    const { userId } = getState().session;
    // Goes first, while the service still takes the student's token.
    if (ADMINISTRATOR_TYPES.includes(type)) void endPushSubscription();
    const result = next(action);
    const { session } = getState();
    if (session.userId !== userId) {
      ApiClient.emptyCaches();
      // The device is registered anew for whoever comes next.
      NotificationHelper.unsubscribe(() => {});
    }
    if (Object.hasOwn(effects, type)) effects[type]?.(session, action as UnknownAction);
    const user = session.user && findUserChange(session.user, action as UnknownAction);
    if (user) dispatch(SessionActions.changeUser(user));
    // Whoever sees the app stays signed in, even if it ends at once. The screen that asked says meanwhile how it went.
    if (ENTRY_TYPES.includes(type)) void sessionDocument.kept().then(enterApp);
    return result;
  };
