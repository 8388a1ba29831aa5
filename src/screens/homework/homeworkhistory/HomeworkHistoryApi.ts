import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { ViewedUnit } from '#/services/homework/steps';
import type { SentUnit } from './answeredUnit';

export type Search = { userHomeworkId?: string; type: number };

export const HomeworkHistoryApi = {
  /** A remembered answer would bring back replies that have been seen. */
  loadScreenView: (
    { userHomeworkId, type }: Search,
    ...ends: Callbacks<{ userHomeworkDetails: { units: SentUnit[] } }>
  ) =>
    ApiClient.forcePost(
      '/mobile/homework/unit/loadscreenview',
      { searchVO: { userHomeworkId, type } },
      ...withLists(ends, 'userHomeworkDetails.units'),
    ),
  replyUnit: ({ unit }: { unit: ViewedUnit }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(
      '/mobile/homework/unit/replyunit',
      { userHomeworkUnitId: unit.userHomeworkUnitId },
      ...ends,
    ),
};
