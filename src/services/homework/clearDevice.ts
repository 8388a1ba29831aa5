import { clearCache } from '#/common/utils/files';
import type { AppThunk } from '#/store/types';
import { BackgroundService } from './queue/BackgroundService';
import { OfflineStorageActions } from './store/actions';

/** Removes all homework, recordings and work that waits from the device, whoever they belong to. */
export const clearDevice =
  (onDone: () => void, onError: (error: { message: string }) => void): AppThunk =>
  (dispatch) =>
    clearCache(() => {
      BackgroundService.clearAllTask();
      dispatch(OfflineStorageActions.clearData());
      onDone();
    }, onError);
