import type { Middleware, UnknownAction } from 'redux';

import type { AppDispatch, RootState } from '../types';
import { OfflineStorageActions } from './actions';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { offlineDocument } from './offlineDocument';
import { handlers } from './reducer';

/** What follows an action of the offline homework store right after the reducers: the document is saved. */
export const offlineStorageMiddleware: Middleware<AppDispatch, RootState, AppDispatch> =
  ({ dispatch, getState }) =>
  (next) =>
  (action) => {
    const result = next(action);
    const { type, data } = action as UnknownAction;
    if (type === Types.CLEAR_DATA) offlineDocument.clear();
    if (Object.hasOwn(handlers, type))
      offlineDocument.save(action as UnknownAction, getState().offlineStorage);
    if (type === Types.LOAD_STORAGE_SUCCESS || (type === Types.CHANGE_USER && data))
      void dispatch(OfflineStorageActions.dropLostTasks());
    void offlineDocument.follow(dispatch, getState);
    return result;
  };
