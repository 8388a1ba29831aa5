import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { StudyTask } from '#/services/study/types';

export const StudyTaskChoiceApi = {
  /** Begins the next study task of a book, so the cache has no say in it. */
  loadScreenView: (fields: { id: string }, ...ends: Callbacks<{ studyTask?: StudyTask | null }>) =>
    ApiClient.forcePost(
      '/mobile/member/studytaskchoice/loadscreenview',
      fields,
      ...withLists(ends, 'studyTask?.units'),
    ),
};
