import type { Middleware, UnknownAction } from 'redux';

import { SessionActionTypes } from '#/store/session/actionTypes';
import type { AppDispatch, RootState } from '#/store/types';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { offlineDocument } from './offlineDocument';
import { handlers } from './reducer';
import { OfflineStorageThunks } from './thunks';
import { updateQueues } from './updateQueues';

/**
 * What follows an action of the offline homework store right after the reducers: the queues learn what it means for
 * their tasks, and the document is saved.
 */
export const offlineStorageMiddleware: Middleware<AppDispatch, RootState, AppDispatch> =
  ({ dispatch, getState }) =>
  (next) =>
  (given) => {
    const action = given as UnknownAction;
    const before = getState().offlineStorage;
    const result = next(action);
    const { type, data } = action;
    if (Object.hasOwn(handlers, type)) {
      const after = getState().offlineStorage;
      offlineDocument.save(action, after);
      updateQueues(action, before, after, dispatch);
    }
    if (type === Types.LOAD_STORAGE_SUCCESS || (type === Types.CHANGE_USER && data))
      void dispatch(OfflineStorageThunks.restoreLostTasks());
    // What the line has kept from coming is fetched as soon as there is one again.
    if (type === SessionActionTypes.CONNECTION_CHANGED && data)
      dispatch(OfflineStorageThunks.resumeDownloads());
    void offlineDocument.changeUser(dispatch, getState);
    return result;
  };
