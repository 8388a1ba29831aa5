import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ParamsOf } from '#/navigation/params';
import type { CourseUnit } from '#/services/study/types';
import { defineScreen } from '#/store/defineScreen';
import { AIDS_STATE, aidChanges } from '../units/runner/aids';

const { unitview } = NamespaceRegistry.screens.course;
type Params = Partial<ParamsOf<typeof unitview>>;

const INITIAL_STATE = {
  ...AIDS_STATE,
  unit: null as CourseUnit | null,
  studyTaskId: null as string | null,
};

export const unitView = defineScreen(unitview, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      // The opener has passed all there is.
      call: (_: Params, onSuccess: Callbacks[0]) => onSuccess({}),
      start: (_, { unit, studyTaskId }) => ({ unit: unit ?? null, studyTaskId: studyTaskId ?? null }),
    },
  },
  changes: aidChanges,
});
