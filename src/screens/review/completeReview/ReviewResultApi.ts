import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export const ReviewResultApi = {
  /** Nothing is shown of the answer: it brings settings for the whole app. */
  loadScreenView: (_: undefined, ...ends: Callbacks) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, ...ends),
};
