import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export type Feedback = { userId: string; title: string; content: string };

export const FeedbackSuggestionApi = {
  saveFeedbackSuggestion: (saveVO: Feedback, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/feedbacksuggestion/savefeedbacksuggestion', { saveVO }, ...ends),
};
