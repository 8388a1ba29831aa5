import { clearCache } from '#/common/utils/files';
import type { AppThunk } from '#/store/types';
import { BackgroundService } from './queue/BackgroundService';
import { OfflineStorageActions } from './store/actions';
import { offlineDocument } from './store/offlineDocument';

type Ends = [onDone: () => void, onError: (error: { message: string }) => void];

/** Removes all homework, recordings and work that waits from the device, whoever they belong to. */
export const clearDevice =
  (...[onDone, onError]: Ends): AppThunk =>
  (dispatch, getState) =>
    clearCache(() => {
      const { undoneHomeworkList } = getState().offlineStorage;
      BackgroundService.clearAllTask();
      offlineDocument.clearOthers();
      dispatch(OfflineStorageActions.clearData());
      onDone();
      // The student goes on waiting for what is on its way.
      dispatch(OfflineStorageActions.addHomeworkDownloadTasks(undoneHomeworkList));
    }, onError);

/** Removes what the user who leaves has on the device. The work of others waits for them, with its recordings. */
export const clearOwn =
  (...[onDone, onError]: Ends): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await BackgroundService.loading;
    const leave = () => {
      BackgroundService.removeAllTask();
      dispatch(OfflineStorageActions.clearData());
      onDone();
    };
    clearCache(leave, onError, BackgroundService.getFilesOfOthers());
  };
