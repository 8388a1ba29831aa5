import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { OfflineHomeworkApi } from '#/services/homework/OfflineHomeworkApi';
import { HOMEWORK_STATUS_CHANGE, type HomeworkStatusChange, homeworkRunner } from '#/services/homework/steps';
import { OfflineStorageActionTypes } from '#/services/homework/store/actionTypes';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { StatusEnum } from '#/services/homework/store/types';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { type DoneOf, step } from '#/store/step';
import { HomeworkListApi, type HomeworkPage, type HomeworkSummary } from './HomeworkListApi';

type Paging = { pageSize: number; pageIndex: number; hasMore: boolean };
type State = {
  newList: HomeworkSummary[] | null;
  historyList: HomeworkSummary[] | null;
  homeworkDone: Set<string>;
  receivedHomeworkId: string;
  receivedUserHomeworkId: string;
  newListParams: Paging;
  historyListParams: Paging;
  needRefresh: boolean;
};

const firstPage = (pageSize: number): Paging => ({ pageSize, pageIndex: 1, hasMore: false });
const INITIAL_STATE: State = {
  newList: null,
  historyList: null,
  homeworkDone: new Set(),
  receivedHomeworkId: '',
  receivedUserHomeworkId: '',
  newListParams: firstPage(10),
  historyListParams: firstPage(15),
  needRefresh: false,
};

/** Each homework once: the first of its entries. */
function unique(list: HomeworkSummary[]) {
  const seen = new Set<string>();
  return list.filter(({ userHomeworkId: id }) => !seen.has(id) && seen.add(id));
}

/** A tab's list and its paging, with one more page. */
function withPage(list: HomeworkSummary[], params: Paging, { userHomeworks, totalCount }: HomeworkPage) {
  const longer = unique([...list, ...userHomeworks]);
  return [longer, { ...params, hasMore: totalCount > longer.length }] as const;
}

const change = (list: HomeworkSummary[] | null, id: string, changes: Partial<HomeworkSummary>) =>
  list?.map((each) => (each.userHomeworkId === id ? { ...each, ...changes } : each)) ?? null;
const without = (list: HomeworkSummary[] | null, ids: string[]) =>
  list?.filter(({ userHomeworkId }) => !ids.includes(userHomeworkId)) ?? null;

type ListData = Parameters<Parameters<typeof HomeworkListApi.loadScreenView>[1]>[0];
const takeLists = (_: State, { newHomeworks, historyHomeworks, homeworkDone }: ListData) => {
  const [newList, newListParams] = withPage([], firstPage(10), newHomeworks);
  const [historyList, historyListParams] = withPage([], firstPage(15), historyHomeworks);
  return { newList, newListParams, historyList, historyListParams, homeworkDone, needRefresh: false };
};

const takeStart = ({ newList }: State, { data }: { data: { userHomeworkId: string } }) => {
  const isNew = newList?.some(
    ({ userHomeworkId, status }) => userHomeworkId === data.userHomeworkId && status === StatusEnum.ToDo,
  );
  return isNew ? { newList: change(newList, data.userHomeworkId, { status: StatusEnum.Doing }) } : {};
};

function takeCompletion(
  { newList, historyList }: State,
  { data }: DoneOf<typeof homeworkRunner.completeHomework>,
): Partial<State> {
  const { userHomeworkId: id, status, avgScore, endOn } = data;
  const changed = change(newList, id, { status, avgScore, endOn });
  const done = changed?.find(({ userHomeworkId }) => userHomeworkId === id);
  if (!done || !status || status <= StatusEnum.Doing) return { newList: changed };
  return {
    newList: without(changed, [id]),
    ...(status === StatusEnum.History && { historyList: [done, ...(historyList ?? [])] }),
  };
}

function takeAssignment({ newList }: State, { data }: { data: HomeworkSummary }): Partial<State> {
  const isKnown = newList?.some(
    ({ userHomeworkId, homeworkAssignmentId }) =>
      userHomeworkId === data.userHomeworkId || homeworkAssignmentId === data.homeworkAssignmentId,
  );
  if (isKnown) return { receivedHomeworkId: '', receivedUserHomeworkId: '' };
  return {
    newList: [data, ...(newList ?? [])],
    receivedHomeworkId: data.homeworkId,
    receivedUserHomeworkId: data.userHomeworkId,
  };
}

const remove = ({ newList, historyList }: State, ids: string[]) => ({
  newList: without(newList, ids),
  historyList: without(historyList, ids),
});

const KEY = NamespaceRegistry.screens.homework.newlist;
const refreshScreen = step(`${KEY}.refreshScreen`);
const download = ({ homeworkUndone }: { homeworkUndone: string[] }) =>
  OfflineStorageThunks.addHomeworkDownloadTaskAndStart(homeworkUndone);

export const homeworkList = defineScreen(KEY, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: HomeworkListApi.loadScreenView, success: takeLists, next: download },
    refreshScreen: {
      as: refreshScreen,
      call: HomeworkListApi.loadScreenView,
      success: takeLists,
      next: download,
    },
    loadMore: {
      as: refreshScreen,
      call: HomeworkListApi.loadMore,
      success: (state, page, { type, pageIndex }) => {
        const names =
          type === 0
            ? (['newList', 'newListParams'] as const)
            : (['historyList', 'historyListParams'] as const);
        const [list, params] = withPage(state[names[0]] ?? [], { ...state[names[1]], pageIndex }, page);
        const homeworkDone = new Set([...state.homeworkDone, ...page.homeworkDone]);
        return { [names[0]]: list, [names[1]]: params, homeworkDone };
      },
      next: download,
    },
    reportOfflineProblem: { call: OfflineHomeworkApi.reportOfflineProblem },
  },
  hears: {
    [homeworkRunner.completeHomework.SUCCESS]: takeCompletion,
    [homeworkRunner.updateUnitResult.SUCCESS]: takeStart,
    [homeworkRunner.startHomework.SUCCESS]: takeStart,
    [HOMEWORK_STATUS_CHANGE]: ({ newList }, { data }: HomeworkStatusChange) => ({
      newList: change(newList, data.userHomeworkId, { localStatus: data.localStatus }),
    }),
    [OfflineStorageActionTypes.LOAD_HOMEWORK_DATA_SUCCESS]: (
      { homeworkDone },
      { homeworkId }: { homeworkId: string },
    ) => ({
      homeworkDone: new Set([...homeworkDone, homeworkId]),
    }),
    [NotificationActionTypes.RECEIVED_NEW_ASSIGNMENT]: takeAssignment,
    [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (
      state,
      { data }: { data: { userHomeworkId: string } },
    ) => remove(state, [data.userHomeworkId]),
    [NotificationActionTypes.RECEIVED_REMOVE_FROM_CLASS]: (state, { data }: { data: string[] }) =>
      remove(state, data),
    [NotificationActionTypes.APP_BECOME_ACTIVE]: () => ({ needRefresh: true }),
  },
  actions: { addHomeworkDownloadTaskAndStart: OfflineStorageThunks.addHomeworkDownloadTaskAndStart },
});
