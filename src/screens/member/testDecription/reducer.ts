import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ParamsOf } from '#/navigation/params';
import { defineScreen } from '#/store/defineScreen';
import { MemberTestApi } from '../MemberTestApi';

const { testDecription, testUnit } = NamespaceRegistry.screens.member;

const INITIAL_STATE: ParamsOf<typeof testUnit> = { examId: '', units: [], startIndex: 0 };

export const testDescription = defineScreen(testDecription, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: MemberTestApi.loadScreenView,
      success: (_, { examDetails }) => ({
        examId: examDetails ? examDetails.id : '',
        units: examDetails?.examUnits ?? [],
        startIndex: 0,
        takenExamId: examDetails?.takenExamId,
      }),
    },
  },
});
