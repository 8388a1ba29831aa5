import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { isReady } from '../common/homeworkLists';

/** A page of none may come without a count. */
export type HomeworkPage = { userHomeworks: HomeworkSummary[]; totalCount?: number };
type HomeworkListData = { newHomeworks: HomeworkPage; historyHomeworks: HomeworkPage };
/** Which of the packages are on the device, and which are still to be fetched. */
type Marked = { homeworkDone: Set<string>; homeworkUndone: string[] };
export type MarkedLists = HomeworkListData & Marked;

/** What a further page is asked with: the tab is the `type`. */
export type PageWanted = { type: number; pageIndex: number; pageSize: number };

async function mark({ userHomeworks }: HomeworkPage): Promise<Marked> {
  const there = await Promise.all(userHomeworks.map(isReady));
  const ids = (wanted: boolean) =>
    userHomeworks.filter((_, i) => there[i] === wanted).map(({ homeworkId }) => homeworkId);
  return { homeworkDone: new Set(ids(true)), homeworkUndone: ids(false) };
}

const ask =
  (method: 'post' | 'forcePost') =>
  (_: undefined, onSuccess: OnSuccess<MarkedLists>, onFailure: OnFailure) => {
    const take = async (answer: HomeworkListData) =>
      onSuccess({ ...answer, ...(await mark(answer.newHomeworks)) });
    const ends = withLists([take, onFailure], 'newHomeworks.userHomeworks', 'historyHomeworks.userHomeworks');
    ApiClient[method]('/mobile/homework/newlist/loadscreenview', {}, ...ends);
  };

export const HomeworkListApi = {
  loadScreenView: ask('post'),
  /** A remembered answer would bring back what the student has just finished. */
  refreshScreen: ask('forcePost'),
  loadMore(wanted: PageWanted, onSuccess: OnSuccess<HomeworkPage & Marked>, onFailure: OnFailure) {
    const take = async (page: HomeworkPage) => onSuccess({ ...page, ...(await mark(page)) });
    const ends = withLists([take, onFailure], 'userHomeworks');
    ApiClient.forcePost('/mobile/homework/newlist/loadmore', wanted, ...ends);
  },
};
