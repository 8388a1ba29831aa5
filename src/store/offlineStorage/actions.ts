import type { ApiError } from '#/services/apiClient/types';
import { BackgroundService } from '#/services/backgroundTask/BackgroundService';
import { OfflineDataLoader, type PackageAnswer } from '#/services/offline/OfflineDataLoader';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import type { AppThunk } from '../types';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { offlineDocument } from './offlineDocument';
import type { OfflineDocument, OfflineStorageState, RecordSetting } from './types';

/**
 * Leaves out the homework that was worked on or recalled while its package was on the way: the service's records are
 * from before.
 */
function withoutOutdated(answer: PackageAnswer, before: OfflineStorageState, now: OfflineStorageState) {
  const removed = now.removedHomeworks?.slice(before.removedHomeworks?.length) ?? [];
  const userHomeworkList = answer.userHomeworkList?.filter(
    ({ userHomeworkId: id }) => now.userHomeworks[id] === before.userHomeworks[id] && !removed.includes(id),
  );
  return { ...answer, userHomeworkList };
}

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

  loadRecordSettingAsync: (): AppThunk => (dispatch) => {
    dispatch({ type: Types.LOAD_RECORD_SETTING_ASYNC });
    UserSettingApi.getRecordConfig(
      (data) => dispatch(OfflineStorageActions.loadRecordSettingAsyncSuccess(data)),
      (error) => dispatch(OfflineStorageActions.loadRecordSettingAsyncFailure(error)),
    );
  },
  loadRecordSettingAsyncSuccess: (data: RecordSetting) => ({
    type: Types.LOAD_RECORD_SETTING_SUCCESS,
    parentType: Types.LOAD_RECORD_SETTING_ASYNC,
    data,
  }),
  loadRecordSettingAsyncFailure: (error: ApiError) => ({
    type: Types.LOAD_RECORD_SETTING_FAILURE,
    parentType: Types.LOAD_RECORD_SETTING_ASYNC,
    error,
  }),

  receiveDataList: (data: PackageAnswer) => ({ type: Types.RECEIVE_DATA_LIST, data }),
  /** Brings homework packages onto the device, one after another. */
  addHomeworkDownloadTaskAndStart:
    (list: string[]): AppThunk<Promise<void>> =>
    (dispatch) => {
      dispatch(OfflineStorageActions.addHomeworkDownloadTasks(list));
      return dispatch(OfflineStorageActions.startBatchDownloadDataAsync());
    },
  addHomeworkDownloadTasks: (list: string[]) => ({ type: Types.ADD_HOMEWORK_DOWNLOAD_TASKS, list }),
  /**
   * What is added while a batch runs is the next batch. A package that fails doesn't hold up the others; it waits
   * until somebody asks again.
   */
  startBatchDownloadDataAsync: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const waiting = () => getState().offlineStorage.undoneHomeworkList;
    if (getState().offlineStorage.isDownloading) return;
    dispatch({ type: Types.START_BATCH_DOWNLOAD_DATA_ASYNC });
    const { userId } = getState().session;
    const batch = waiting();
    const failures: unknown[] = [];
    for (const id of batch) {
      await dispatch(OfflineStorageActions.loadHomeworkDataAsync(id)).catch((error) => {
        if (waiting().includes(id)) failures.push(error);
      });
      // The next user has downloads of their own.
      if (getState().session.userId !== userId) return;
    }
    dispatch(
      failures.length > 0
        ? OfflineStorageActions.startBatchDownloadDataFailure(failures[0])
        : OfflineStorageActions.startBatchDownloadDataSuccess(),
    );
    if (waiting().some((id) => !batch.includes(id)))
      await dispatch(OfflineStorageActions.startBatchDownloadDataAsync());
  },
  startBatchDownloadDataSuccess: (data?: unknown) => ({
    type: Types.START_BATCH_DOWNLOAD_DATA_SUCCESS,
    parentType: Types.START_BATCH_DOWNLOAD_DATA_ASYNC,
    data,
  }),
  startBatchDownloadDataFailure: (error: unknown) => ({
    type: Types.START_BATCH_DOWNLOAD_DATA_FAILURE,
    parentType: Types.START_BATCH_DOWNLOAD_DATA_ASYNC,
    error,
  }),
  loadHomeworkDataAsync:
    (homeworkId: string): AppThunk<Promise<string>> =>
    async (dispatch, getState) => {
      dispatch({ type: Types.LOAD_HOMEWORK_DATA_ASYNC, homeworkId });
      const { session, offlineStorage: before } = getState();
      try {
        const answer = await new Promise<PackageAnswer>((resolve, reject) =>
          OfflineDataLoader.loadData(homeworkId, resolve, reject),
        );
        // A download takes its time; the records are only for the user who asked.
        if (getState().session.userId !== session.userId) throw new Error('The user has changed.');
        dispatch(OfflineStorageActions.loadHomeworkDataSuccess(homeworkId));
        dispatch(
          OfflineStorageActions.receiveDataList(withoutOutdated(answer, before, getState().offlineStorage)),
        );
        return homeworkId;
      } catch (error) {
        dispatch(OfflineStorageActions.loadHomeworkDataFailure(error, homeworkId));
        throw error;
      }
    },
  loadHomeworkDataSuccess: (homeworkId: string) => ({
    type: Types.LOAD_HOMEWORK_DATA_SUCCESS,
    parentType: Types.LOAD_HOMEWORK_DATA_ASYNC,
    homeworkId,
  }),
  loadHomeworkDataFailure: (error: unknown, homeworkId?: string) => ({
    type: Types.LOAD_HOMEWORK_DATA_FAILURE,
    parentType: Types.LOAD_HOMEWORK_DATA_ASYNC,
    error,
    homeworkId,
  }),
};
