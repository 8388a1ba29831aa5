import type { ApiError } from '#/common/callbacks';
import { watchClearing } from '#/common/utils/files';
import { insist } from '#/common/utils/waiting';
import { willPass } from '#/services/apiClient/answers';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import type { AppThunk } from '#/store/types';
import { isOnDevice, OfflineDataLoader, type PackageAnswer } from '../OfflineDataLoader';
import { BackgroundService } from '../queue/BackgroundService';
import { OfflineStorageActions } from './actions';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { listCopies } from './homeworkRecords';
import { offlineDocument } from './offlineDocument';
import { type OfflineStorageState, StatusEnum, TaskStatusEnum } from './types';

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

/**
 * Exercises may come from other packages than that of their homework. These are missing for what has just come and is
 * still to be done: past homework would bring along all that there ever was.
 */
function findOtherPackages({ userHomeworks, homeworkDone, undoneHomeworkList }: OfflineStorageState) {
  const units = Object.values(userHomeworks)
    .filter(({ homeworkId, status }) => homeworkDone.includes(homeworkId) && status < StatusEnum.Done)
    .flatMap((homework) => homework.units);
  const known = [...homeworkDone, ...undoneHomeworkList];
  return [...new Set(units.map(({ homeworkId }) => homeworkId))].filter((id) => id && !known.includes(id));
}

/** Makes sure that a homework's package is on the device, and tells what the service knows of the homework. */
export const fetchHomework =
  (homeworkId: string): AppThunk<Promise<PackageAnswer>> =>
  async (dispatch, getState) => {
    const { session, offlineStorage: before } = getState();
    const isCleared = watchClearing();
    const answer = await new Promise<PackageAnswer>((resolve, reject) =>
      OfflineDataLoader.loadData(homeworkId, resolve, reject),
    ).catch((error) => {
      if (!isCleared()) throw error;
    });
    // A download takes its time; the records are only for the user who asked.
    if (getState().session.userId !== session.userId) throw new Error('The user has changed.');
    // Whoever clears the device takes along what is on its way.
    if (!answer || isCleared()) return dispatch(fetchHomework(homeworkId));
    return withoutOutdated(answer, before, getState().offlineStorage);
  };

/** A network that carries nothing may never be called lost, nor be back. */
const A_WHILE = 60_000;
/** A line that breaks off each time costs the student data: each pause is twice the last. */
let pause = A_WHILE;
let again: ReturnType<typeof setTimeout>;
const resumeLater = (): AppThunk => (dispatch) => {
  clearTimeout(again);
  again = setTimeout(() => dispatch(OfflineStorageThunks.resumeDownloads(2 * pause)), pause);
};

/** How often it has been looked for the other packages that homework takes exercises from. */
let rounds = 0;

/** What takes a while: reading the device, asking the service, bringing packages onto the device. */
export const OfflineStorageThunks = {
  /** Reads what the device keeps for the user who is signed in, however long the device needs. */
  loadStorageAsync: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    dispatch({ type: Types.LOAD_STORAGE_ASYNC });
    const read = () => offlineDocument.read();
    const stored = await read().catch((error) => {
      dispatch(OfflineStorageActions.loadStorageFailure(error));
      return insist(read);
    });
    dispatch(OfflineStorageActions.loadStorageSuccess(offlineDocument.take(stored, getState)));
  },

  /**
   * Work that was handed in is still owed when the app ended before the queue was written; or when the student has left,
   * or the app has ended, before it was judged. That may concern one unit, or all.
   */
  restoreLostTasks:
    (homeworkId?: string, unitId?: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      dispatch(OfflineStorageActions.oweNotedTasks(homeworkId, unitId));
      await BackgroundService.loading;
      const queuedIds = new Set(BackgroundService.getTaskIds());
      const copies = Object.values(getState().offlineStorage.userHomeworks).flatMap(listCopies);
      for (const copy of copies)
        if (copy.status === TaskStatusEnum.New && !queuedIds.has(copy.id)) BackgroundService.putBack(copy);
    },

  /** Homework must not wait for tasks that somebody has removed. */
  dropLostTasks: (): AppThunk<Promise<void>> => async (dispatch) => {
    await BackgroundService.loading;
    dispatch({ type: Types.DROP_LOST_TASKS, queuedIds: BackgroundService.getTaskIds() });
  },

  loadRecordSettingAsync: (): AppThunk => (dispatch) => {
    dispatch({ type: Types.LOAD_RECORD_SETTING_ASYNC });
    UserSettingApi.getRecordConfig(
      (data) => dispatch(OfflineStorageActions.loadRecordSettingAsyncSuccess(data)),
      (error) => dispatch(OfflineStorageActions.loadRecordSettingAsyncFailure(error)),
    );
  },

  /** Brings homework packages onto the device, one after another. */
  addHomeworkDownloadTaskAndStart:
    (list: string[]): AppThunk<Promise<void>> =>
    (dispatch) => {
      dispatch(OfflineStorageActions.addHomeworkDownloadTasks(list));
      return dispatch(OfflineStorageThunks.startBatchDownloadDataAsync());
    },

  /** Fetches what hasn't arrived. */
  resumeDownloads:
    (nextPause = A_WHILE): AppThunk =>
    (dispatch, getState) => {
      pause = nextPause;
      if (getState().offlineStorage.undoneHomeworkList.length > 0)
        void dispatch(OfflineStorageThunks.startBatchDownloadDataAsync(true));
      else void dispatch(OfflineStorageThunks.loadOtherPackages());
    },

  /**
   * What is added while a batch runs is the next batch. A package that fails doesn't hold up the others; it waits
   * until somebody asks again, or for a while if that may help. With `isAgain` nobody has asked.
   */
  startBatchDownloadDataAsync:
    (isAgain = false): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const waiting = () => getState().offlineStorage.undoneHomeworkList;
      if (getState().offlineStorage.isDownloading) return;
      clearTimeout(again);
      if (!isAgain) pause = A_WHILE;
      dispatch({ type: Types.START_BATCH_DOWNLOAD_DATA_ASYNC, isAgain });
      const { userId } = getState().session;
      const batch = waiting();
      const failures: ApiError[] = [];
      for (const id of batch) {
        await dispatch(OfflineStorageThunks.loadHomeworkDataAsync(id)).catch((error) => {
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
      if (failures.some(willPass)) dispatch(resumeLater());
      if (waiting().some((id) => !batch.includes(id)))
        await dispatch(OfflineStorageThunks.startBatchDownloadDataAsync());
      else await dispatch(OfflineStorageThunks.loadOtherPackages());
    },

  /** Nobody waits for these: a batch that begins meanwhile goes first, and the rest follows it. */
  loadOtherPackages: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const missing = () => findOtherPackages(getState().offlineStorage);
    const { userId } = getState().session;
    rounds += 1;
    const round = rounds;
    for (const id of missing()) {
      if (getState().offlineStorage.isDownloading) return;
      if (!missing().includes(id) || (await isOnDevice(id))) continue;
      // Whoever asks anew goes on from here.
      if (round !== rounds || getState().session.userId !== userId) return;
      try {
        dispatch(OfflineStorageActions.receiveDataList(await dispatch(fetchHomework(id))));
      } catch (error) {
        if (willPass(error as ApiError)) dispatch(resumeLater());
      }
    }
  },

  loadHomeworkDataAsync:
    (homeworkId: string): AppThunk<Promise<string>> =>
    async (dispatch) => {
      dispatch({ type: Types.LOAD_HOMEWORK_DATA_ASYNC, homeworkId });
      try {
        const answer = await dispatch(fetchHomework(homeworkId));
        dispatch(OfflineStorageActions.loadHomeworkDataSuccess(homeworkId));
        dispatch(OfflineStorageActions.receiveDataList(answer));
        return homeworkId;
      } catch (error) {
        dispatch(OfflineStorageActions.loadHomeworkDataFailure(error, homeworkId));
        throw error;
      }
    },
};
