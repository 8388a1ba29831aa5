import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export const LanguageApi = {
  save: (fields: { code: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/me/language/save', fields, ...ends),
};
