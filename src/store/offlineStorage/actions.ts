import { BackgroundService } from '#/services/backgroundTask/BackgroundService';
import type { AppThunk } from '../types';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { offlineDocument } from './offlineDocument';
import type { OfflineDocument, OfflineStorageState } from './types';

export const OfflineStorageActions = {
  /** Reads what the device keeps for the user who is signed in. */
  loadStorageAsync: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    dispatch({ type: Types.LOAD_STORAGE_ASYNC });
    try {
      const stored = await offlineDocument.read(getState);
      dispatch(OfflineStorageActions.loadStorageSuccess(offlineDocument.take(stored, getState)));
    } catch (error) {
      offlineDocument.take({}, getState);
      dispatch(OfflineStorageActions.loadStorageFailure(error));
    }
  },
  loadStorageSuccess: (data?: OfflineDocument) => ({
    type: Types.LOAD_STORAGE_SUCCESS,
    parentType: Types.LOAD_STORAGE_ASYNC,
    data,
  }),
  loadStorageFailure: (error: unknown) => ({
    type: Types.LOAD_STORAGE_FAILURE,
    parentType: Types.LOAD_STORAGE_ASYNC,
    error,
  }),
  saveData: (data: Partial<OfflineStorageState>) => ({ type: Types.SAVE_DATA, data }),
  clearData: () => ({ type: Types.CLEAR_DATA }),
  /** Homework must not wait for tasks that nobody will run any more. */
  dropLostTasks: (): AppThunk<Promise<void>> => async (dispatch) => {
    const queuedIds = await BackgroundService.getTaskIds();
    dispatch({ type: Types.DROP_LOST_TASKS, queuedIds });
  },
  UserHomeworkLoaded: (userHomework: unknown) => ({ type: Types.USER_HOMEWORK_LOADED, userHomework }),
  removeUserHomework: (userHomeworkId: string) => ({ type: Types.REMOVE_USER_HOMEWORK, userHomeworkId }),
  removeUserHomeworkUnit: (userHomeworkId: string, unitId: string) => ({
    type: Types.REMOVE_USER_HOMEWORK_UNIT,
    userHomeworkId,
    unitId,
  }),
};
