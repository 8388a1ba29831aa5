import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { willPass } from '#/services/apiClient/answers';
import { study } from '#/services/study/steps';
import { defineScreen } from '#/store/defineScreen';
import { MemberHomeApi, type Statistics } from './MemberHomeApi';

const INITIAL_STATE = {
  statisticsVo: null as Statistics | null,
  /** The student has studied since. */
  isOutdated: false,
};

export const memberHome = defineScreen(NamespaceRegistry.screens.member.default, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: MemberHomeApi.loadScreenView,
      start: () => ({ isOutdated: false }),
      success: (_, { statisticsVo }) => ({ statisticsVo: statisticsVo ?? null }),
    },
  },
  follows: [study.completeReview, study.saveStudyPlan],
  hears: {
    ...Object.fromEntries(Object.values(study).map(({ SUCCESS }) => [SUCCESS, () => ({ isOutdated: true })])),
    // Only the answer may have got lost.
    [study.saveStudyPlan.FAILURE]: ({ isOutdated }, { error }: { error: ApiError }) => ({
      isOutdated: isOutdated || willPass(error),
    }),
  },
});
