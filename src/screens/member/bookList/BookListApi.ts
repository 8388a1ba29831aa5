import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';

export type Book = { id: string; title: string; description?: string };

export const BookListApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<{ courses?: Book[] | null }>) =>
    ApiClient.post('/mobile/member/booklist/loadscreenview', {}, ...ends),
};
