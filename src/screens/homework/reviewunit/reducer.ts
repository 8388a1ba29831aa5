import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { reviewRunner } from '#/services/homework/steps';
import { defineScreen } from '#/store/defineScreen';
import {
  changeUnits,
  countCorrect,
  RUNNER_STATE,
  type RunnerState,
  runnerChanges,
  runnerHears,
  showUnit,
  takeLoaded,
  undone,
  undoUnits,
} from '../runner/runnerSlice';
import { readNext } from '../runner/unitContent';
import { type Review, ReviewUnitApi } from './ReviewUnitApi';

export const reviewUnit = defineScreen(NamespaceRegistry.screens.homework.reviewunit, RUNNER_STATE, {
  steps: {
    loadScreenView: {
      call: ReviewUnitApi.loadScreenView,
      success: (state, { recordConfig, ...set }) => takeLoaded(state, set, recordConfig),
    },
    nextUnit: {
      call: readNext,
      latest: true,
      success: (state, data, { unit }) => showUnit(state, unit, data),
    },
    reviewUnit: {
      as: reviewRunner.reviewUnit,
      call: ReviewUnitApi.reviewUnit,
      start: (state, { userHomeworkUnitId, result, showsResult }) => ({
        ...changeUnits(state, [userHomeworkUnitId], () => ({
          endOn: new Date().toISOString(),
          isResultShown: showsResult,
        })),
        correctUnitCount: countCorrect(state, userHomeworkUnitId, result.score),
        unitResult: { ...result, startOn: state.startOn },
      }),
      success: (state, _, { userHomeworkUnitId }) =>
        changeUnits(state, [userHomeworkUnitId], () => ({ reportResultDone: true })),
      failure: (state, _: ApiError, { userHomeworkUnitId, result }: Review) =>
        undoUnits(state, [userHomeworkUnitId], result),
    },
  },
  changes: {
    ...runnerChanges<RunnerState>(),
    restartUnit: (state: RunnerState, { userHomeworkUnitId }: { userHomeworkUnitId: string }) => ({
      ...changeUnits(state, [userHomeworkUnitId], () => undone),
      showFooter: false,
    }),
  },
  hears: runnerHears<RunnerState>(),
});
