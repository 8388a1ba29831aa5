import { ApiClient } from '#/services/apiClient/ApiClient';
import type { Callbacks } from '#/services/apiClient/types';

export const AppScreenViewApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, ...ends),
};
