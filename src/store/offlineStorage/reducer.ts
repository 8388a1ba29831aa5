import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BackgroundTaskActionTypes } from '#/services/backgroundTask/actionTypes';
import type { TaskRecord } from '#/services/backgroundTask/types';
import { createReducer, type Handlers } from '../createReducer';
import { SessionActionTypes } from '../session/actionTypes';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import {
  receiveHomeworks,
  restartUnit,
  takeCompletion,
  takeLoadedHomework,
  takeStart,
  takeUnitResult,
} from './homeworkSteps';
import { getLocalStatus } from './localStatus';
import { followTask, isHandedIn, type TaskAction } from './taskSteps';
import {
  type OfflineDocument,
  type OfflineStorageState,
  type RecordSetting,
  TaskStatusEnum,
  type UserHomework,
} from './types';

const { homework, course } = NamespaceRegistry.screens;

export const INITIAL_STATE: OfflineStorageState = {
  userHomeworks: {},
  recordSetting: {},
  undoneHomeworkList: [],
  homeworkDone: [],
  isDownloading: false,
};

/** A copy: `OfflineStorageHelper.set` writes into the live slice. */
const initialState = () => ({ ...INITIAL_STATE });

function withoutHomeworks(state: OfflineStorageState, ids: unknown): OfflineStorageState {
  const gone = Array.isArray(ids) ? ids.map(String) : [];
  const kept = Object.entries(state.userHomeworks).filter(([id]) => !gone.includes(id));
  if (kept.length === Object.keys(state.userHomeworks).length && !state.isDownloading) return state;
  return {
    ...state,
    userHomeworks: Object.fromEntries(kept),
    // A package on its way would bring them back.
    ...(state.isDownloading && { removedHomeworks: [...(state.removedHomeworks ?? []), ...gone] }),
  };
}

/** Without the copies of tasks that wait for a run but are in no queue. */
function dropLostTasks(homework: UserHomework, queuedIds: Set<string>): UserHomework {
  const isLost = ({ id, status }: TaskRecord) => status === TaskStatusEnum.New && !queuedIds.has(id);
  const { tasks, units = [] } = homework;
  if (![tasks, ...units.map((unit) => unit.tasks)].some((copies) => copies?.some(isLost))) return homework;
  const kept = {
    ...homework,
    tasks: tasks?.filter((task) => !isLost(task)),
    units: units.map((unit) =>
      unit.tasks ? { ...unit, tasks: unit.tasks.filter((task) => !isLost(task)) } : unit,
    ),
  };
  return { ...kept, localStatus: getLocalStatus(kept) };
}

function mirrorTask(state: OfflineStorageState, action: TaskAction): OfflineStorageState {
  const followed = followTask(state.userHomeworks, action);
  if (!followed) return state;
  const { userHomeworkId } = followed;
  return isHandedIn(action)
    ? withoutHomeworks(state, [userHomeworkId])
    : { ...state, userHomeworks: { ...state.userHomeworks, [userHomeworkId]: followed } };
}

const endBatch = (state: OfflineStorageState): OfflineStorageState => ({
  ...state,
  undoneHomeworkList: state.undoneHomeworkList.filter((id) => !state.homeworkDone.includes(id)),
  isDownloading: false,
});

const mergeRecordSetting = (state: OfflineStorageState, { data }: { data?: RecordSetting }) => ({
  ...state,
  recordSetting: { ...state.recordSetting, ...data },
});

const unchanged = (state: OfflineStorageState) => state;

const addMissing = (list: string[], ids: string[]) => [...new Set([...list, ...ids.filter(Boolean)])];

/**
 * Every record is replaced when it changes, never written into: saving relies on it. An action that stands here is
 * followed by a save, also when it changes nothing.
 */
export const handlers: Handlers<OfflineStorageState> = {
  [Types.LOAD_STORAGE_SUCCESS]: (state, { data }: { data?: OfflineDocument }) =>
    data
      ? { ...state, userHomeworks: data.userHomeworks ?? {}, recordSetting: data.recordSetting ?? {} }
      : initialState(),
  [Types.LOAD_STORAGE_FAILURE]: initialState,
  [Types.CHANGE_USER]: (_state, { data }: { data?: OfflineDocument }) => ({ ...initialState(), ...data }),
  [Types.SAVE_DATA]: (state, { data }: { data: Partial<OfflineStorageState> }) => ({ ...state, ...data }),
  [Types.CLEAR_DATA]: initialState,
  [Types.DROP_LOST_TASKS]: (state, { queuedIds }: { queuedIds: string[] }) => {
    const queued = new Set(queuedIds);
    const homeworks = Object.entries(state.userHomeworks);
    return {
      ...state,
      userHomeworks: Object.fromEntries(homeworks.map(([id, each]) => [id, dropLostTasks(each, queued)])),
    };
  },
  [Types.REMOVE_USER_HOMEWORK]: (state, { userHomeworkId }) => withoutHomeworks(state, [userHomeworkId]),
  [Types.REMOVE_USER_HOMEWORK_UNIT]: (state, { userHomeworkId, unitId }) => {
    const homework = state.userHomeworks[userHomeworkId];
    if (!homework?.units?.some((unit) => unit.userHomeworkUnitId === unitId)) return state;
    const units = homework.units.filter((unit) => unit.userHomeworkUnitId !== unitId);
    return { ...state, userHomeworks: { ...state.userHomeworks, [userHomeworkId]: { ...homework, units } } };
  },
  'notification.receivedAssignmentRecall': (state, { data }) =>
    withoutHomeworks(state, [data?.userHomeworkId]),
  'notification.receivedRemoveFromClass': (state, { data }) => withoutHomeworks(state, data),

  [Types.ADD_HOMEWORK_DOWNLOAD_TASKS]: (state, { list }: { list: string[] }) => ({
    ...state,
    undoneHomeworkList: addMissing(state.undoneHomeworkList, list),
  }),
  [Types.START_BATCH_DOWNLOAD_DATA_ASYNC]: (state) => ({ ...state, isDownloading: true }),
  [Types.START_BATCH_DOWNLOAD_DATA_SUCCESS]: endBatch,
  [Types.START_BATCH_DOWNLOAD_DATA_FAILURE]: endBatch,
  // The service's answer to a user who has left never comes.
  [SessionActionTypes.LOGOUT_SUCCESS]: endBatch,
  [Types.LOAD_HOMEWORK_DATA_ASYNC]: unchanged,
  [Types.LOAD_HOMEWORK_DATA_SUCCESS]: (state, { homeworkId }: { homeworkId: string }) => ({
    ...state,
    homeworkDone: addMissing(state.homeworkDone, [homeworkId]),
  }),
  [Types.LOAD_HOMEWORK_DATA_FAILURE]: (state, { error, homeworkId }) =>
    error?.code === CODES.USER_HOMEWORK_NOT_EXIST
      ? { ...state, undoneHomeworkList: state.undoneHomeworkList.filter((id) => id !== homeworkId) }
      : state,
  [Types.USER_HOMEWORK_LOADED]: unchanged,
  [Types.RECEIVE_DATA_LIST]: receiveHomeworks,
  'screens.offline.offlineDownloadGame.downloadHomeworkDataSuccess': receiveHomeworks,

  [BackgroundTaskActionTypes.ADD_TASK]: mirrorTask,
  [BackgroundTaskActionTypes.TASK_DONE]: mirrorTask,
  [BackgroundTaskActionTypes.TASK_FAILURE]: mirrorTask,

  [`${homework.homeworkunit}.loadScreenViewSuccess`]: takeLoadedHomework,
  [`${homework.homeworkunit}.updateUnitResultSuccess`]: takeUnitResult,
  [`${homework.homeworkunit}.startHomeworkSuccess`]: takeStart,
  [`${homework.homeworkunit}.completeHomeworkSuccess`]: takeCompletion,
  [`${homework.homeworkunit}.restartAsyncSuccess`]: restartUnit,

  [Types.LOAD_RECORD_SETTING_SUCCESS]: mergeRecordSetting,
  [`${course.recordsetting}.saveRecordSettingSuccess`]: mergeRecordSetting,
};

export const reducer = createReducer(INITIAL_STATE, handlers);
