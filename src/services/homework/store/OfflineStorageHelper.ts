import { BACKGROUND_TASK_TYPE } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { isSpoken } from '#/common/utils/units';
import { formalizeError } from '#/services/apiClient/answers';
import { StoreManager } from '#/store/StoreManager';
import { BackgroundService } from '../queue/BackgroundService';
import type { TaskRecord } from '../queue/types';
import { type UnitResult, UnitResultBuilder } from '../UnitResultBuilder';
import { OfflineStorageActions } from './actions';
import { countTasks, findUnit, listCopies } from './homeworkRecords';
import { withUnsentWork } from './serviceAnswers';
import {
  type OfflineStorageState,
  type RecordSetting,
  StatusEnum,
  TaskStatusEnum,
  type UserHomework,
  type UserHomeworkUnit,
} from './types';

export { StatusEnum, TaskStatusEnum } from './types';

/** The live records. Saving relies on it that nobody writes into them, so whoever is outside gets copies. */
const findHomework = (userHomeworkId: string): UserHomework | undefined =>
  OfflineStorageHelper.get('userHomeworks')[userHomeworkId];
const getUnit = (userHomeworkId: string, unitId: string): UserHomeworkUnit | undefined =>
  findUnit(findHomework(userHomeworkId), unitId);

/** How much of the work has been sent, from 0 to 1. */
const progressOf = (copies: TaskRecord[]): number =>
  copies.length === 0
    ? 1
    : copies.filter(({ status }) => status === TaskStatusEnum.Done).length / copies.length;

/** Reads the offline homework store as it is at the time of the call. */
export const OfflineStorageHelper = {
  getRootObject: (): OfflineStorageState => StoreManager.getStore().getState().offlineStorage,

  get: <K extends keyof OfflineStorageState>(field: K): OfflineStorageState[K] =>
    OfflineStorageHelper.getRootObject()[field],

  /** Writes into the current slice without an action: no screen is told, the next save takes it along. */
  set<K extends keyof OfflineStorageState>(field: K, value: OfflineStorageState[K]) {
    OfflineStorageHelper.getRootObject()[field] = structuredClone(value);
  },

  getRecordSetting: (): RecordSetting => ({ ...OfflineStorageHelper.get('recordSetting') }),
  getHomeworks: (): Record<string, UserHomework> =>
    structuredClone(OfflineStorageHelper.get('userHomeworks')),
  getHomeworkList: (): UserHomework[] => Object.values(OfflineStorageHelper.getHomeworks()),
  userHomeworkExists: (userHomeworkId: string): boolean =>
    Object.hasOwn(OfflineStorageHelper.get('userHomeworks'), userHomeworkId),
  /** The homework as it is now: ask again to see news of it. */
  getHomework: (userHomeworkId: string): UserHomework | undefined =>
    structuredClone(findHomework(userHomeworkId)),

  /** What the homework runner gets without a network, in the form of the service's answer. */
  buildLoadScreenViewOutVO: (userHomeworkId: string) => ({
    userHomeworkDetails: { ...OfflineStorageHelper.getHomework(userHomeworkId) },
    analytics: { dimensions: Array<string>(9).fill(''), uid: '' },
    fromOffline: true,
    recordConfig: OfflineStorageHelper.getRecordSetting(),
  }),

  /** What the service's people need to see why a homework doesn't arrive. */
  buildHomeworkOfflineProblemVO: (userHomeworkId: string) => ({
    entityId: userHomeworkId,
    entityType: 0,
    vmData: JSON.stringify(findHomework(userHomeworkId)),
    pendingTaskData: JSON.stringify(BackgroundService.getCurrentExecutingData()),
    partnerId: '',
  }),

  /** What the lists show of a homework. */
  getHomeworkStatus(userHomeworkId: string): number {
    const { localStatus, status } = findHomework(userHomeworkId) ?? {};
    return localStatus ?? status ?? StatusEnum.ToDo;
  },
  getHomeworkTaskCountByObjAndStatus: countTasks,
  getHomeworkPendingTaskCount: (userHomeworkId: string): number =>
    countTasks(findHomework(userHomeworkId), TaskStatusEnum.New),
  getHomeworkErrorTaskCount: (userHomeworkId: string): number =>
    countTasks(findHomework(userHomeworkId), TaskStatusEnum.Error),

  getHomeworkTaskProgress: (userHomeworkId: string): number =>
    progressOf(listCopies(findHomework(userHomeworkId))),
  isHomeworkAllTaskDone: (userHomeworkId: string): boolean =>
    OfflineStorageHelper.getHomeworkTaskProgress(userHomeworkId) === 1,
  getHomeworkUnitTaskProgress(userHomeworkId: string, unitId: string): number {
    if (!findHomework(userHomeworkId)) throw new Error('Homework not in storage!');
    const unit = getUnit(userHomeworkId, unitId);
    if (!unit) throw new Error('Homework unit not in storage!');
    return progressOf(unit.tasks ?? []);
  },
  isHomeworkUnitAllTaskDone: (userHomeworkId: string, unitId: string): boolean =>
    OfflineStorageHelper.getHomeworkUnitTaskProgress(userHomeworkId, unitId) === 1,
  /** None means that the unit's recordings were evaluated at once. */
  homeworkRecognizeAudioTaskCount: (userHomeworkId: string, unitId: string): number =>
    getUnit(userHomeworkId, unitId)?.tasks?.filter(
      ({ taskType }) => taskType === BACKGROUND_TASK_TYPE.RECOGNIZE_AUDIO,
    ).length ?? 0,

  appendTask: (task: TaskRecord) => BackgroundService.appendTask(task),

  /** Whether a new result of a unit may be sent without waiting for speech evaluations. */
  isUpdateUnitResultTaskReadyWhenCreate: (userHomeworkId: string, unitId: string): boolean =>
    !OfflineStorageHelper.needConsiderTaskWhenUpdateUnitResult(userHomeworkId, unitId),
  needConsiderTaskWhenUpdateUnitResult: (userHomeworkId: string, unitId: string): boolean =>
    OfflineStorageHelper.needConsiderTaskWhenUpdateUnitResultByUnitType(
      getUnit(userHomeworkId, unitId)?.unitType,
    ),
  needConsiderTaskWhenUpdateUnitResultByUnitType: isSpoken,
  buildUnitResult: (userHomeworkId: string, unitId: string, unitResult: UnitResult): UnitResult =>
    UnitResultBuilder.buildUnitResult(getUnit(userHomeworkId, unitId), unitResult),

  /** The service's answer about a homework, with the results that still wait on the device. */
  withUnsentWork: (received: UserHomework): UserHomework =>
    withUnsentWork(findHomework(received.userHomeworkId), received),

  /**
   * Why a unit can't be handed in: one of its files has been refused. The unit has to be done again then, and the
   * refusal is told only once.
   */
  takeRefusal(userHomeworkId: string, unitId: string): ApiError | undefined {
    const refused = getUnit(userHomeworkId, unitId)?.tasks?.find(
      ({ status }) => status === TaskStatusEnum.Error,
    );
    if (!refused) return undefined;
    StoreManager.getStore().dispatch(OfflineStorageActions.undoUnit(userHomeworkId, unitId));
    return formalizeError(refused.error);
  },

  deleteHomeworkUnit(userHomeworkId: string, unitId: string) {
    StoreManager.getStore().dispatch(OfflineStorageActions.removeUserHomeworkUnit(userHomeworkId, unitId));
  },

  deleteHomework(userHomeworkId: string) {
    StoreManager.getStore().dispatch(OfflineStorageActions.removeUserHomework(userHomeworkId));
  },
};
