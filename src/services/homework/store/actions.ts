import type { ApiError } from '#/common/callbacks';
import type { PackageAnswer } from '../OfflineDataLoader';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import type { NotedWork, OfflineDocument, OfflineStorageState, RecordSetting, SentencePlace } from './types';

export const OfflineStorageActions = {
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
  UserHomeworkLoaded: (userHomework: unknown) => ({ type: Types.USER_HOMEWORK_LOADED, userHomework }),
  undoUnit: (userHomeworkId: string, unitId: string) => ({ type: Types.UNDO_UNIT, userHomeworkId, unitId }),
  dropEvaluations: (userHomeworkId: string, unitId: string, sentence?: SentencePlace) => ({
    type: Types.DROP_EVALUATIONS,
    userHomeworkId,
    unitId,
    sentence,
  }),
  noteTasks: (userHomeworkId: string, unitId: string, noted?: NotedWork) => ({
    type: Types.NOTE_TASKS,
    userHomeworkId,
    unitId,
    noted,
  }),
  /** Of one unit, or of all. */
  oweNotedTasks: (userHomeworkId?: string, unitId?: string) => ({
    type: Types.OWE_NOTED_TASKS,
    userHomeworkId,
    unitId,
    addedTime: new Date().toISOString(),
  }),
  removeUserHomework: (userHomeworkId: string) => ({ type: Types.REMOVE_USER_HOMEWORK, userHomeworkId }),
  removeUserHomeworkUnit: (userHomeworkId: string, unitId: string) => ({
    type: Types.REMOVE_USER_HOMEWORK_UNIT,
    userHomeworkId,
    unitId,
  }),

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
  addHomeworkDownloadTasks: (list: string[]) => ({ type: Types.ADD_HOMEWORK_DOWNLOAD_TASKS, list }),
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
