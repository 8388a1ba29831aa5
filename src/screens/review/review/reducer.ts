import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { openPages, PAGES_STATE, pageChanges } from '#/screens/course/units/runner/pages';
import { study } from '#/services/study/steps';
import { defineScreen } from '#/store/defineScreen';
import { WrongAnswerReviewApi } from './WrongAnswerReviewApi';

export const wrongAnswerReview = defineScreen(NamespaceRegistry.screens.review.review, PAGES_STATE, {
  steps: {
    loadScreenView: {
      call: WrongAnswerReviewApi.loadScreenView,
      success: (_, __, { units }) => openPages(units),
    },
    completeReview: {
      as: study.completeReview,
      call: WrongAnswerReviewApi.completeReview,
      keeps: ['unitResults'],
    },
  },
  changes: pageChanges,
});
