import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { isReady } from '../common/homeworkLists';

export type HomeworkPage = { userHomeworks: HomeworkSummary[]; totalCount: number };
type HomeworkListData = { newHomeworks: HomeworkPage; historyHomeworks: HomeworkPage };
/** Which of the packages are on the device, and which are still to be fetched. */
type Marked = { homeworkDone: Set<string>; homeworkUndone: string[] };
export type MarkedLists = HomeworkListData & Marked;

/** What a further page is asked with: the tab is the `type`. */
export type PageWanted = { type: number; pageIndex: number; pageSize: number };

/** An empty list may come as nothing. */
const readPage = (page?: Partial<HomeworkPage> | null): HomeworkPage => ({
  userHomeworks: page?.userHomeworks ?? [],
  totalCount: page?.totalCount ?? 0,
});

async function mark({ userHomeworks }: HomeworkPage): Promise<Marked> {
  const there = await Promise.all(userHomeworks.map(isReady));
  const ids = (wanted: boolean) =>
    userHomeworks.filter((_, i) => there[i] === wanted).map(({ homeworkId }) => homeworkId);
  return { homeworkDone: new Set(ids(true)), homeworkUndone: ids(false) };
}

const ask =
  (method: 'post' | 'forcePost') =>
  (_: undefined, onSuccess: OnSuccess<MarkedLists>, onFailure: OnFailure) => {
    const take = async (answer: HomeworkListData) => {
      const newHomeworks = readPage(answer.newHomeworks);
      const historyHomeworks = readPage(answer.historyHomeworks);
      onSuccess({ ...answer, newHomeworks, historyHomeworks, ...(await mark(newHomeworks)) });
    };
    ApiClient[method]('/mobile/homework/newlist/loadscreenview', {}, take, onFailure);
  };

export const HomeworkListApi = {
  loadScreenView: ask('post'),
  /** A remembered answer would bring back what the student has just finished. */
  refreshScreen: ask('forcePost'),
  loadMore(wanted: PageWanted, onSuccess: OnSuccess<HomeworkPage & Marked>, onFailure: OnFailure) {
    const take = async (answer: HomeworkPage) => {
      const page = readPage(answer);
      onSuccess({ ...page, ...(await mark(page)) });
    };
    ApiClient.forcePost('/mobile/homework/newlist/loadmore', wanted, take, onFailure);
  },
};
