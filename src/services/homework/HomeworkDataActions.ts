import { Logger } from '#/common/Logger';
import type { AppThunk } from '#/store/types';
import { isOnDevice, isOutdated, type PackedUnit } from './OfflineDataLoader';
import { loadHomeworkData } from './steps';
import { OfflineStorageActions } from './store/actions';
import { fetchHomework } from './store/thunks';

const { ASYNC, SUCCESS, FAILURE } = loadHomeworkData;

/** Gives the file system and the screen a moment between two packages. */
const PAUSE = 100;

/** Brings homework onto the device for somebody who waits for it. */
export const HomeworkDataActions = {
  /** Once it has resolved, the package is there and the store knows the homework. */
  loadHomeworkDataAsync:
    (homeworkId: string): AppThunk<Promise<string>> =>
    async (dispatch) => {
      dispatch({ type: ASYNC, homeworkId });
      try {
        dispatch(OfflineStorageActions.receiveDataList(await dispatch(fetchHomework(homeworkId))));
        dispatch(HomeworkDataActions.loadHomeworkDataSuccess(homeworkId));
        return homeworkId;
      } catch (error) {
        dispatch(HomeworkDataActions.loadHomeworkDataFailure(error));
        throw error;
      }
    },

  loadHomeworkDataSuccess: (homeworkId: string) => ({ type: SUCCESS, homeworkId }),
  loadHomeworkDataFailure: (error: unknown) => ({ type: FAILURE, error }),

  /**
   * Brings the packages that some units need and the device hasn't, or hasn't whole, one after another. Where the service
   * `isSilent`, nobody waits for what a teacher has added.
   */
  loadMissingPackages:
    (units: PackedUnit[], isSilent = false): AppThunk<Promise<void>> =>
    async (dispatch) => {
      for (const homeworkId of new Set(units.map((unit) => unit.homeworkId))) {
        if ((await isOnDevice(homeworkId)) && (isSilent || !(await isOutdated(homeworkId, units)))) continue;
        await dispatch(HomeworkDataActions.loadHomeworkDataAsync(homeworkId)).catch(async (error) => {
          // An exercise that can't be had just now doesn't bar the others.
          if (!(await isOnDevice(homeworkId))) throw error;
          Logger.log(error);
        });
        await new Promise((done) => setTimeout(done, PAUSE));
      }
    },
};
