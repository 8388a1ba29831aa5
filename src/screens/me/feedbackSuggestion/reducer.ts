import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { FeedbackSuggestionApi } from './FeedbackSuggestionApi';

export const feedbackSuggestion = defineScreen(
  NamespaceRegistry.screens.me.feedbackSuggestion,
  {},
  { steps: { saveFeedbackSuggestion: { call: FeedbackSuggestionApi.saveFeedbackSuggestion } } },
);
