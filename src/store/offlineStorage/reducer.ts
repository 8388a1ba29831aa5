import type { TaskRecord } from '#/services/backgroundTask/types';
import { createReducer, type Handlers } from '../createReducer';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { getLocalStatus } from './localStatus';
import { type OfflineDocument, type OfflineStorageState, TaskStatusEnum, type UserHomework } from './types';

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
  const gone = new Set(Array.isArray(ids) ? ids.map(String) : []);
  const kept = Object.entries(state.userHomeworks).filter(([id]) => !gone.has(id));
  return kept.length === Object.keys(state.userHomeworks).length
    ? state
    : { ...state, userHomeworks: Object.fromEntries(kept) };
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

/** Every record is replaced when it changes, never written into: saving relies on it. */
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
};

export const reducer = createReducer(INITIAL_STATE, handlers);
