import { ApiClient } from '#/services/apiClient/ApiClient';
import type { OnFailure, OnSuccess } from '#/services/apiClient/types';

export const AppScreenViewApi = {
  loadScreenView: (_: undefined, onSuccess?: OnSuccess, onFailure?: OnFailure) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, onSuccess, onFailure),
};
