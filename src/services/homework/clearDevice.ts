import { BACKGROUND_TASK_STORAGE_KEY, LOCAL_FILE_STORAGE, OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { clearCache } from '#/common/utils/files';
import { untilIdle } from '#/common/utils/waiting';
import { files } from '#/platform/files';
import { keyValueStore } from '#/platform/keyValueStore';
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

/** Work that nobody can read just now may need any file. */
const isWorkUnknown = () => keyValueStore.lacks(BACKGROUND_TASK_STORAGE_KEY);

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
    if (isWorkUnknown()) leave();
    else clearCache(leave, onError, BackgroundService.getFilesOfOthers());
  };

const TWO_WEEKS = 14 * 24 * 60 * 60_000;

/** Recordings would fill the device: a minute takes two MB. What anybody's work still needs stays. */
export async function removeOldRecordings() {
  await BackgroundService.loading;
  if (isWorkUnknown()) return;
  for (const { name, path } of await files.list(
    `${files.documentsPath}${LOCAL_FILE_STORAGE.TEMP_PATH}recorded`,
  )) {
    const [, madeAt] = /^audio-(\d+)\.wav$/.exec(name) ?? [];
    const isOld = Date.now() - Number(madeAt) > TWO_WEEKS;
    if (!isOld) continue;
    // There may be thousands.
    await untilIdle();
    // The queue has its lost tasks back only when the homework has been read.
    if (!offlineDocument.isOpen || keyValueStore.lacks(OFFLINE_STORAGE_KEY)) return;
    const isNeeded = BackgroundService.getFiles().some((file) => file.endsWith(`/${name}`));
    if (!isNeeded) await files.remove(path);
  }
}
