import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export type Book = { id: string; title: string; description?: string };

export const BookListApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<{ courses: Book[] }>) =>
    ApiClient.post('/mobile/member/booklist/loadscreenview', {}, ...withLists(ends, 'courses')),
};
