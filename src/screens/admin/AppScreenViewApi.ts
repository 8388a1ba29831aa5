import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export const AppScreenViewApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, ...ends),
};
