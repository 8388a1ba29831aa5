import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';

export type Feedback = { userId: string; title: string; content: string };

export const FeedbackSuggestionApi = {
  saveFeedbackSuggestion: (saveVO: Feedback, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/feedbacksuggestion/savefeedbacksuggestion', { saveVO }, ...ends, ONCE),
};
