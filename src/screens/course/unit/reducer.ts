import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { study } from '#/services/study/steps';
import type { StudyTask } from '#/services/study/types';
import { defineScreen } from '#/store/defineScreen';
import { AIDS_STATE, aidChanges } from '../units/runner/aids';
import { openPages, PAGES_STATE, pageChanges } from '../units/runner/pages';
import { CourseUnitApi } from './CourseUnitApi';

const INITIAL_STATE = { ...PAGES_STATE, ...AIDS_STATE };
type State = typeof INITIAL_STATE;

export const courseUnit = defineScreen(NamespaceRegistry.screens.course.unit, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      // The opener has passed all there is.
      call: (_: Pick<StudyTask, 'units' | 'startIndex'>, onSuccess: Callbacks[0]) => onSuccess({}),
      start: (_, { units, startIndex }) => openPages(units, startIndex),
    },
    completeStudyTask: { as: study.completeStudyTask, call: CourseUnitApi.completeStudyTask },
  },
  changes: {
    ...pageChanges,
    ...aidChanges,
    completeUnit: (state: State) => ({ ...pageChanges.completeUnit(state), ...AIDS_STATE }),
  },
});
