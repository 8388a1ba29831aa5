import { createReducer, type Handlers } from '#/store/createReducer';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { BackgroundTaskActionTypes } from '../queue/actionTypes';
import { isRecall } from '../queue/failures';
import { downloadHomework, homeworkRunner, saveRecordSetting, sayAgain } from '../steps';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { findUnit, putHomework, undoUnit, withoutHomeworks } from './homeworkRecords';
import { noteTasks, oweNotedTasks } from './notedTasks';
import {
  beginRestart,
  receiveHomeworks,
  restartUnit,
  takeCompletion,
  takeLoadedHomework,
  takeStart,
  takeUnitResult,
} from './serviceAnswers';
import { dropEvaluations, dropLostTasks, takeTaskNews } from './taskCopies';
import type { OfflineDocument, OfflineStorageState, RecordSetting } from './types';

export const INITIAL_STATE: OfflineStorageState = {
  userHomeworks: {},
  recordSetting: {},
  undoneHomeworkList: [],
  homeworkDone: [],
  isDownloading: false,
};

/** A copy: `OfflineStorageHelper.set` writes into the live slice. */
const initialState = () => ({ ...INITIAL_STATE });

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
 * Every record is replaced when it changes, never written into: saving relies on it. What an action that stands here
 * has changed is saved.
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
  [Types.DROP_EVALUATIONS]: dropEvaluations,
  [Types.DROP_LOST_TASKS]: dropLostTasks,
  [Types.NOTE_TASKS]: noteTasks,
  [Types.OWE_NOTED_TASKS]: oweNotedTasks,
  [Types.UNDO_UNIT]: (state, { userHomeworkId, unitId }) => {
    const homework = state.userHomeworks[userHomeworkId];
    return homework ? putHomework(state, undoUnit(homework, unitId)) : state;
  },
  [Types.REMOVE_USER_HOMEWORK]: (state, { userHomeworkId }) => withoutHomeworks(state, [userHomeworkId]),
  [Types.REMOVE_USER_HOMEWORK_UNIT]: (state, { userHomeworkId, unitId }) => {
    const homework = state.userHomeworks[userHomeworkId];
    if (!homework || !findUnit(homework, unitId)) return state;
    const units = homework.units.filter((unit) => unit.userHomeworkUnitId !== unitId);
    return putHomework(state, { ...homework, units });
  },
  [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (state, { data }) =>
    withoutHomeworks(state, [data?.userHomeworkId]),
  [NotificationActionTypes.RECEIVED_REMOVE_FROM_CLASS]: (state, { data }) => withoutHomeworks(state, data),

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
    isRecall(error?.code)
      ? { ...state, undoneHomeworkList: state.undoneHomeworkList.filter((id) => id !== homeworkId) }
      : state,
  [Types.USER_HOMEWORK_LOADED]: unchanged,
  [Types.RECEIVE_DATA_LIST]: receiveHomeworks,
  [downloadHomework.SUCCESS]: receiveHomeworks,

  [BackgroundTaskActionTypes.ADD_TASK]: takeTaskNews,
  [BackgroundTaskActionTypes.TASK_DONE]: takeTaskNews,
  [BackgroundTaskActionTypes.TASK_FAILURE]: takeTaskNews,

  [homeworkRunner.loadScreenView.SUCCESS]: takeLoadedHomework,
  [homeworkRunner.updateUnitResult.SUCCESS]: takeUnitResult,
  [sayAgain.SUCCESS]: takeUnitResult,
  [homeworkRunner.startHomework.SUCCESS]: takeStart,
  [homeworkRunner.completeHomework.SUCCESS]: takeCompletion,
  [homeworkRunner.restart.ASYNC]: beginRestart,
  [homeworkRunner.restart.SUCCESS]: restartUnit,

  [Types.LOAD_RECORD_SETTING_SUCCESS]: mergeRecordSetting,
  [saveRecordSetting.SUCCESS]: mergeRecordSetting,
};

export const reducer = createReducer(INITIAL_STATE, handlers);
