import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { OfflineHomeworkApi } from '#/services/homework/OfflineHomeworkApi';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import {
  HOMEWORK_STATUS_CHANGE,
  type HomeworkStatusChange,
  homeworkRunner,
  loadHomeworkData,
} from '#/services/homework/steps';
import { OfflineStorageActionTypes, ReducerName } from '#/services/homework/store/actionTypes';
import { isHandedIn, type TaskAction } from '#/services/homework/store/taskCopies';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { type HomeworkSummary, StatusEnum } from '#/services/homework/store/types';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { type DoneOf, step } from '#/store/step';
import { nothingReceived, withGiven, without } from '../common/homeworkLists';
import { HomeworkListApi, type HomeworkPage, type MarkedLists, type PageWanted } from './HomeworkListApi';

type Paging = {
  pageSize: number;
  /** The last page that has come. */
  pageIndex: number;
  hasMore: boolean;
  /** The page that is on its way. The answer to any other call is out of date. */
  wanted?: PageWanted;
};
type List = HomeworkSummary[] | null;

const firstPage = (pageSize: number): Paging => ({ pageSize, pageIndex: 1, hasMore: false });
const INITIAL_STATE = {
  newList: null as List,
  historyList: null as List,
  homeworkDone: new Set<string>(),
  ...nothingReceived,
  newListParams: firstPage(10),
  historyListParams: firstPage(15),
  needRefresh: false,
};
type State = typeof INITIAL_STATE;

/** A tab's list and its paging: 0 is the new homework, 1 the history. */
export const readTab = (state: State, tab: number) =>
  tab === 0
    ? { list: state.newList, paging: state.newListParams }
    : { list: state.historyList, paging: state.historyListParams };
const changeTab = (tab: number, list: List, paging: Paging): Partial<State> =>
  tab === 0 ? { newList: list, newListParams: paging } : { historyList: list, historyListParams: paging };

/** Each homework once: the first of its entries. */
function unique(list: HomeworkSummary[]) {
  const seen = new Set<string>();
  return list.filter(({ userHomeworkId: id }) => !seen.has(id) && seen.add(id));
}

function addPage(
  tab: number,
  list: List,
  { pageSize, pageIndex }: PageWanted | Paging,
  { userHomeworks, totalCount = 0 }: HomeworkPage,
) {
  const longer = unique([...(list ?? []), ...userHomeworks]);
  return changeTab(tab, longer, { pageSize, pageIndex, hasMore: totalCount > longer.length });
}

const takeLists = (_: State, { newHomeworks, historyHomeworks, homeworkDone }: MarkedLists) => ({
  ...addPage(0, [], firstPage(10), newHomeworks),
  ...addPage(1, [], firstPage(15), historyHomeworks),
  homeworkDone,
});
const endNeed = () => ({ needRefresh: false });

/** The load is answered again when the service knows more than was remembered. The further pages are newer still. */
const takeFirstLists = (state: State, answer: MarkedLists) =>
  Math.max(state.newListParams.pageIndex, state.historyListParams.pageIndex) > 1
    ? {}
    : { ...takeLists(state, answer), ...endNeed() };

const loadMore = {
  call: HomeworkListApi.loadMore,
  start: (state: State, wanted: PageWanted) => {
    const { list, paging } = readTab(state, wanted.type);
    return changeTab(wanted.type, list, { ...paging, wanted });
  },
  success: (
    state: State,
    { homeworkDone, ...page }: HomeworkPage & { homeworkDone: Set<string> },
    wanted: PageWanted,
  ) => {
    const { list, paging } = readTab(state, wanted.type);
    if (paging.wanted !== wanted) return {};
    return {
      ...addPage(wanted.type, list, wanted, page),
      homeworkDone: new Set([...state.homeworkDone, ...homeworkDone]),
    };
  },
  failure: (state: State, _: ApiError, wanted: PageWanted) => {
    const { list, paging } = readTab(state, wanted.type);
    return paging.wanted === wanted ? changeTab(wanted.type, list, { ...paging, wanted: undefined }) : {};
  },
};

/** Changes one of the new homeworks. */
const change = (
  { newList }: State,
  { userHomeworkId: id }: { userHomeworkId: string },
  changes: (homework: HomeworkSummary) => Partial<HomeworkSummary>,
) => ({
  newList:
    newList?.map((each) => (each.userHomeworkId === id ? { ...each, ...changes(each) } : each)) ?? null,
});

const takeStart = (state: State, { data }: { data: { userHomeworkId: string } }) =>
  change(state, data, ({ status }) => ({ status: status === StatusEnum.ToDo ? StatusEnum.Doing : status }));

/** The pages to come move up with those that leave: the next one would lack the homework that stood first on it. */
function leaveNew({ newList, newListParams, needRefresh }: State, ids: string[]) {
  const rest = newList && without(newList, ids);
  const isShorter = rest?.length !== newList?.length;
  return { newList: rest, needRefresh: needRefresh || (isShorter && newListParams.hasMore) };
}

/** What the completion doesn't tell is unknown from now on, such as the figures of one that waits on the device. */
function takeCompletion(
  state: State,
  { data }: DoneOf<typeof homeworkRunner.completeHomework>,
): Partial<State> {
  const { userHomeworkId, status = StatusEnum.ToDo } = data;
  const { completedUnitCount, correctUnitCount, totalUnitCount, subjectiveUnitCount, avgScore, endOn } = data;
  const { newList } = change(state, data, () => ({
    completedUnitCount,
    correctUnitCount,
    totalUnitCount,
    subjectiveUnitCount,
    status: data.status,
    avgScore,
    endOn,
  }));
  const completed = newList?.filter((each) => each.userHomeworkId === userHomeworkId) ?? [];
  if (completed.length === 0 || status <= StatusEnum.Doing) return { newList };
  const left = leaveNew(state, [userHomeworkId]);
  // Whether one that waits for the teacher is history already, the service decides.
  if (status !== StatusEnum.History) return { ...left, needRefresh: true };
  return { ...left, historyList: unique([...completed, ...(state.historyList ?? [])]) };
}

const remove = (state: State, ids: string[]) => ({
  ...leaveNew(state, ids),
  historyList: state.historyList && without(state.historyList, ids),
});

const takePackage = ({ homeworkDone }: State, { homeworkId }: { homeworkId: string }) => ({
  homeworkDone: new Set([...homeworkDone, homeworkId]),
});

const KEY = NamespaceRegistry.screens.homework.newlist;
const refreshScreen = step(`${KEY}.refreshScreen`);
const { addHomeworkDownloadTaskAndStart } = OfflineStorageThunks;
const next = ({ homeworkUndone }: { homeworkUndone: string[] }) =>
  addHomeworkDownloadTaskAndStart(homeworkUndone);

/** The packages of all new homework come onto the device. The screen tells when one doesn't. */
export const download = step<unknown, { isAgain?: boolean }>(`${ReducerName}.startBatchDownloadData`, [
  'isAgain',
]);

export const homeworkList = defineScreen(KEY, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: HomeworkListApi.loadScreenView, success: takeFirstLists, next },
    refreshScreen: {
      as: refreshScreen,
      call: HomeworkListApi.refreshScreen,
      // What happens while it is under way may be missing in its answer, and needs another one.
      start: endNeed,
      success: takeLists,
      next,
    },
    loadMore: { ...loadMore, as: refreshScreen, next },
    reportOfflineProblem: { call: OfflineHomeworkApi.reportOfflineProblem },
  },
  follows: [download],
  hears: {
    [homeworkRunner.completeHomework.SUCCESS]: takeCompletion,
    [homeworkRunner.updateUnitResult.SUCCESS]: takeStart,
    [homeworkRunner.startHomework.SUCCESS]: takeStart,
    [HOMEWORK_STATUS_CHANGE]: (state, { data }: HomeworkStatusChange) =>
      change(state, data, () => ({ localStatus: data.localStatus })),
    [OfflineStorageActionTypes.LOAD_HOMEWORK_DATA_SUCCESS]: takePackage,
    [loadHomeworkData.SUCCESS]: takePackage,
    [BackgroundTaskActionTypes.TASK_DONE]: ({ needRefresh }, action: TaskAction) => ({
      needRefresh: needRefresh || isHandedIn(action),
    }),
    [NotificationActionTypes.RECEIVED_NEW_ASSIGNMENT]: ({ newList }, { data }: { data: HomeworkSummary }) => {
      const { list, ...received } = withGiven(newList ?? [], data);
      return { newList: list, ...received };
    },
    [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (
      state,
      { data }: { data: { userHomeworkId: string } },
    ) => remove(state, [data.userHomeworkId]),
    [NotificationActionTypes.RECEIVED_REMOVE_FROM_CLASS]: (state, { data }: { data: string[] }) =>
      remove(state, data),
    [NotificationActionTypes.APP_BECOME_ACTIVE]: () => ({ needRefresh: true }),
  },
  actions: { addHomeworkDownloadTaskAndStart },
});
