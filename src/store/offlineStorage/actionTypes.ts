export const ReducerName = 'offlineStorage';

export const OfflineStorageActionTypes = {
  LOAD_STORAGE_ASYNC: 'offlineStorage.loadStorageAsync',
  LOAD_STORAGE_SUCCESS: 'offlineStorage.loadStorageSuccess',
  LOAD_STORAGE_FAILURE: 'offlineStorage.loadStorageFailure',
  CHANGE_USER: 'offlineStorage.changeUser',
  SAVE_DATA: 'offlineStorage.saveData',
  CLEAR_DATA: 'offlineStorage.clearData',
  USER_HOMEWORK_LOADED: 'offlineStorage.userHomeworkLoaded',
  REMOVE_USER_HOMEWORK: 'offlineStorage.removeUserHomework',
  REMOVE_USER_HOMEWORK_UNIT: 'offlineStorage.removeUserHomeworkUnit',
  RECEIVE_DATA_LIST: 'offlineStorage.receiveDataList',
  LOAD_RECORD_SETTING_ASYNC: 'offlineStorage.loadRecordSettingAsync',
  LOAD_RECORD_SETTING_SUCCESS: 'offlineStorage.loadRecordSettingSuccess',
  LOAD_RECORD_SETTING_FAILURE: 'offlineStorage.loadRecordSettingFailure',
  ADD_HOMEWORK_DOWNLOAD_TASKS: 'offlineStorage.addHomeworkDownloadTasks',
  START_BATCH_DOWNLOAD_DATA_ASYNC: 'offlineStorage.startBatchDownloadDataAsync',
  START_BATCH_DOWNLOAD_DATA_SUCCESS: 'offlineStorage.startBatchDownloadDataSuccess',
  START_BATCH_DOWNLOAD_DATA_FAILURE: 'offlineStorage.startBatchDownloadDataFailure',
  LOAD_HOMEWORK_DATA_ASYNC: 'offlineStorage.loadHomeworkDataAsync',
  LOAD_HOMEWORK_DATA_SUCCESS: 'offlineStorage.loadHomeworkDataSuccess',
  LOAD_HOMEWORK_DATA_FAILURE: 'offlineStorage.loadHomeworkDataFailure',
} as const;
