import { BACKGROUND_TASK_TYPE } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { HomeworkOfflineProcessor as Processor } from '#/services/homework/HomeworkOfflineProcessor';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import { isRefused } from '#/services/homework/queue/failures';
import type { TaskRecord } from '#/services/homework/queue/types';
import { type Completion, homeworkRunner as shared } from '#/services/homework/steps';
import { StatusEnum, type UserHomeworkUnit } from '#/services/homework/store/types';
import { parse } from '#/services/homework/UnitResultBuilder';
import { defineScreen } from '#/store/defineScreen';
import {
  changeUnits,
  countCorrect,
  RUNNER_STATE,
  runnerChanges,
  runnerHears,
  showUnit,
  takeLoaded,
  undone,
  undoUnits,
} from '../runner/runnerSlice';
import { readNext } from '../runner/unitContent';
import { type HomeworkId, type Report, RunnerApi, type UnitIds } from './RunnerApi';

const INITIAL_STATE = {
  ...RUNNER_STATE,
  avgScore: undefined as number | null | undefined,
  /** It was read from the device. */
  fromOffline: false,
  /** A result is on its way, or waits for the work that it builds on. */
  isUnitResultReporting: false,
  waitingCompleteHomework: false,
  /** How much of the work has arrived that a result, or the completion, waits for: from 0 to 1. */
  currentHomeworkUnitProgress: 0,
  currentHomeworkProgress: 0,
  /** Why queued work on the homework was refused last. */
  workFailure: undefined as unknown,
};
type State = typeof INITIAL_STATE;

const undo = (state: State, { ids }: { ids: string[] }) => ({
  ...undoUnits(
    state,
    ids,
    state.unitResult && { ...state.unitResult, answer: parse(state.unitResult.answer) },
  ),
  isUnitResultReporting: false,
  waitingCompleteHomework: false,
});

/** A report that goes out at once and one that waits on the device change the slice alike. */
const reporting = {
  as: shared.updateUnitResult,
  start: (state: State, { userHomeworkUnitId, unitResult }: Report) => ({
    ...changeUnits(state, [userHomeworkUnitId], ({ endOn }) => ({
      endOn: endOn || new Date().toISOString(),
    })),
    unitResult,
    isUnitResultReporting: true,
    currentHomeworkUnitProgress: 1,
  }),
  success: (state: State, { endOn, score }: Partial<UserHomeworkUnit>, { userHomeworkUnitId }: UnitIds) => ({
    ...changeUnits(state, [userHomeworkUnitId], (before) => ({
      endOn: endOn || before.endOn,
      reportResultDone: true,
    })),
    correctUnitCount: countCorrect(state, userHomeworkUnitId, score),
    isUnitResultReporting: false,
  }),
  failure: (state: State, _: ApiError, { userHomeworkUnitId }: UnitIds) =>
    undo(state, { ids: [userHomeworkUnitId] }),
};

const completing = {
  as: shared.completeHomework,
  start: () => ({ currentHomeworkProgress: 1 }),
  success: (state: State, { isOffline, ...done }: Completion): Partial<State> => ({
    ...(!isOffline && {
      completedUnitCount: done.completedUnitCount ?? state.completedUnitCount,
      correctUnitCount: done.correctUnitCount ?? state.correctUnitCount,
      totalUnitCount: done.totalUnitCount ?? state.totalUnitCount,
      subjectiveUnitCount: done.subjectiveUnitCount ?? state.subjectiveUnitCount,
      status: done.status ?? state.status,
      name: done.name ?? state.name,
      avgScore: done.avgScore,
    }),
    waitingCompleteHomework: false,
  }),
};

export const homeworkUnit = defineScreen(NamespaceRegistry.screens.homework.homeworkunit, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      as: shared.loadScreenView,
      call: RunnerApi.load,
      // A recall that comes meanwhile is meant, too.
      start: (_, { userHomeworkId }) => ({ userHomeworkId }),
      success: (state, { userHomeworkDetails, recordConfig, fromOffline = false }) => ({
        ...takeLoaded(state, userHomeworkDetails, recordConfig),
        fromOffline,
      }),
    },
    nextUnit: {
      call: readNext,
      latest: true,
      success: (state, data, { unit }) => ({ ...showUnit(state, unit, data), isUnitResultReporting: false }),
    },
    updateUnitResult: { ...reporting, call: RunnerApi.report(Processor.updateUnitResult) },
    updateUnitResultImmediately: {
      ...reporting,
      call: RunnerApi.report(Processor.updateUnitResultImmediately),
    },
    completeHomework: { ...completing, call: RunnerApi.complete(Processor.completeHomework) },
    completeHomeworkImmediately: {
      ...completing,
      call: RunnerApi.complete(Processor.completeHomeworkImmediately),
    },
    startHomework: {
      as: shared.startHomework,
      call: RunnerApi.start,
      success: ({ status }) => ({ status: status || StatusEnum.Doing }),
    },
    restart: {
      as: shared.restart,
      call: RunnerApi.restart,
      // The student is at it again already, and nothing moves under his finger later.
      start: () => ({ showFooter: false }),
      failure: () => ({ showFooter: true }),
      success: (state, _, { userHomeworkUnitId }) => ({
        ...changeUnits(state, [userHomeworkUnitId], () => undone),
        showFooter: false,
      }),
    },
  },
  changes: {
    ...runnerChanges<State>(),
    refreshHomeworkUnitTaskProgress: (
      _,
      { currentHomeworkUnitProgress }: UnitIds & { currentHomeworkUnitProgress: number },
    ) => ({ currentHomeworkUnitProgress, isUnitResultReporting: true }),
    refreshHomeworkTaskProgress: (
      _,
      { currentHomeworkProgress }: HomeworkId & { currentHomeworkProgress: number },
    ) => ({ currentHomeworkProgress, waitingCompleteHomework: true }),
    undoUnits: undo,
    /** It stays, even if the network goes meanwhile. */
    showResult: (state: State, { id }: { id: string }) =>
      changeUnits(state, [id], () => ({ isResultShown: true })),
    /** The homework isn't there any more, though no notice has told so. */
    recall: () => ({ recalled: true }),
  },
  hears: {
    ...runnerHears<State>(),
    [BackgroundTaskActionTypes.TASK_FAILURE]: (
      state,
      { task, error }: { task: TaskRecord; error: unknown },
    ) => {
      if (task.userHomeworkId !== state.userHomeworkId) return {};
      const isFileLost = task.taskType === BACKGROUND_TASK_TYPE.UNIT_UPLOAD && isRefused(task, error);
      const loseFile = () => changeUnits(state, [task.unitId ?? ''], () => ({ lacksFile: true }));
      return { workFailure: error, ...(state.units && isFileLost && loseFile()) };
    },
  },
});
