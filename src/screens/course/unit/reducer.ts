import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { study } from '#/services/study/steps';
import { defineScreen } from '#/store/defineScreen';
import { AIDS_STATE, aidChanges } from '../units/runner/aids';
import { openAtOnce, PAGES_STATE, pageChanges } from '../units/runner/pages';
import { CourseUnitApi } from './CourseUnitApi';

const INITIAL_STATE = { ...PAGES_STATE, ...AIDS_STATE };
type State = typeof INITIAL_STATE;

export const courseUnit = defineScreen(NamespaceRegistry.screens.course.unit, INITIAL_STATE, {
  steps: {
    loadScreenView: openAtOnce,
    completeStudyTask: { as: study.completeStudyTask, call: CourseUnitApi.completeStudyTask },
  },
  changes: {
    ...pageChanges,
    ...aidChanges,
    completeUnit: (state: State) => ({ ...pageChanges.completeUnit(state), ...AIDS_STATE }),
  },
});
