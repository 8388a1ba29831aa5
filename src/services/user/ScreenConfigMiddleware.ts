import type { Middleware } from 'redux';

import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { isRecord } from '#/common/utils/values';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { SessionHelper } from '#/store/session/SessionHelper';

type ScreenConfig = {
  offlineEnabled?: boolean;
  speechConfig?: { serverBaseUrl: string; useOurServer: boolean };
  recordConfig?: Record<string, unknown>;
};

function apply(data: ScreenConfig) {
  if ('offlineEnabled' in data) AppConfig.ENABLE_OFFLINE = data.offlineEnabled as boolean;
  if (data.speechConfig) {
    SessionHelper.set('serverBaseUrl', data.speechConfig.serverBaseUrl);
    SessionHelper.set('useOurServer', data.speechConfig.useOurServer);
  }
  if (data.recordConfig) OfflineStorageHelper.set('recordSetting', data.recordConfig);
}

/** Any screen's load answer may carry settings for the whole app. They hold once the screens have seen the answer. */
export const ScreenConfigMiddleware: Middleware = () => (next) => (action) => {
  const result = next(action);
  const { type, data } = action as { type?: unknown; data?: unknown };
  if (typeof type === 'string' && type.endsWith('loadScreenViewSuccess') && isRecord(data))
    try {
      apply(data);
    } catch (error) {
      Logger.log(error);
    }
  return result;
};
