import { StoreManager } from '../StoreManager';
import { OfflineStorageActions } from './actions';
import type { OfflineStorageState } from './types';

export { StatusEnum, TaskStatusEnum } from './types';

/** Reads the offline homework store as it is at the time of the call. */
export const OfflineStorageHelper = {
  getRootObject: (): OfflineStorageState => StoreManager.getStore().getState().offlineStorage,

  get: <K extends keyof OfflineStorageState>(field: K): OfflineStorageState[K] =>
    OfflineStorageHelper.getRootObject()[field],

  /** Writes into the current slice without an action: no screen is told, the next save takes it along. */
  set<K extends keyof OfflineStorageState>(field: K, value: OfflineStorageState[K]) {
    OfflineStorageHelper.getRootObject()[field] = value;
  },

  deleteHomeworkUnit(userHomeworkId: string, unitId: string) {
    StoreManager.getStore().dispatch(OfflineStorageActions.removeUserHomeworkUnit(userHomeworkId, unitId));
  },

  deleteHomework(userHomeworkId: string) {
    StoreManager.getStore().dispatch(OfflineStorageActions.removeUserHomework(userHomeworkId));
  },
};
