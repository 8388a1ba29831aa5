import { AppConfig } from '#/common/AppConfig';
import { StoreManager } from '../StoreManager';
import type { SessionState } from './types';

const getSession = () => StoreManager.getStore().getState().session;

/** Reads and writes single fields of the session from anywhere. */
export const SessionHelper = {
  get: <K extends keyof SessionState>(field: K): SessionState[K] => getSession()[field],

  /** Writes in place, without an action: no screen is told, and the next save takes it along. */
  set<K extends keyof SessionState>(field: K, value: SessionState[K]) {
    getSession()[field] = value;
  },

  isNetworkConnected: () => SessionHelper.get('isConnected'),
};

/** Whether the service is asked now. Otherwise the device answers, and the work waits. */
export const shouldUseOnlineService = (): boolean =>
  SessionHelper.isNetworkConnected() || !AppConfig.ENABLE_OFFLINE;
