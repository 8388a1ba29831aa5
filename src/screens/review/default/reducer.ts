import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { CourseUnit } from '#/services/study/types';
import { defineScreen } from '#/store/defineScreen';
import { ReviewHomeApi } from './ReviewHomeApi';

const INITIAL_STATE = { units: [] as CourseUnit[], total: 0 };

export const reviewHome = defineScreen(NamespaceRegistry.screens.review.default, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: ReviewHomeApi.loadScreenView,
      success: (_, { userReviewUnit: { units, total } }) => ({ units, total: total ?? 0 }),
    },
  },
});
