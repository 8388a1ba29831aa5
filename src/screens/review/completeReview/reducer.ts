import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { ReviewResultApi } from './ReviewResultApi';

export const reviewResult = defineScreen(
  NamespaceRegistry.screens.review.completeReview,
  {},
  { steps: { loadScreenView: { call: ReviewResultApi.loadScreenView } } },
);
