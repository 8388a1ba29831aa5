import { clearCache } from '#/common/utils/files';
import { isLoggedIn } from '#/common/utils/users';
import type { AppThunk } from '#/store/types';
import { BackgroundService } from './queue/BackgroundService';
import { OfflineStorageActions } from './store/actions';

/** Removes all homework, recordings and work that waits from the device, whoever they belong to. */
export const clearDevice =
  (onDone: () => void, onError: (error: { message: string }) => void): AppThunk =>
  (dispatch, getState) =>
    clearCache(() => {
      const { undoneHomeworkList } = getState().offlineStorage;
      BackgroundService.clearAllTask();
      dispatch(OfflineStorageActions.clearData());
      onDone();
      // Who hasn't signed out by that goes on waiting for what is on its way.
      if (isLoggedIn(getState().session.userId))
        dispatch(OfflineStorageActions.addHomeworkDownloadTasks(undoneHomeworkList));
    }, onError);
