import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import { historyViewer, homeworkRunner, loadHomeworkData, reviewRunner } from '#/services/homework/steps';
import { OfflineStorageActionTypes } from '#/services/homework/store/actionTypes';
import { isHandedIn, type TaskAction } from '#/services/homework/store/taskCopies';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { userChanges } from '#/services/user/account';
import { defineScreen } from '#/store/defineScreen';
import type { NewReply } from '#/store/notification/actions';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import type { DoneOf } from '#/store/step';
import type { AppThunk } from '#/store/types';
import { nothingReceived, withGiven, without } from '../common/homeworkLists';
import { HomeTabApi, type HomeTabData } from './HomeTabApi';

type State = Omit<HomeTabData, 'user'> & {
  user: HomeTabData['user'] | null;
  receivedHomeworkId: string;
  receivedUserHomeworkId: string;
  needUpdateInBackground: boolean;
};
const INITIAL_STATE: State = {
  user: null,
  latestClass: null,
  newHomeworks: [],
  replyCount: 0,
  reviewCount: 0,
  ...nothingReceived,
  needUpdateInBackground: false,
};

const { addHomeworkDownloadTaskAndStart } = OfflineStorageThunks;

const take = (
  _: State,
  { user, latestClass, newHomeworks, replyCount, reviewCount }: HomeTabData,
): Partial<State> => ({ user, latestClass, newHomeworks, replyCount, reviewCount });
const endNeed = () => ({ needUpdateInBackground: false });

const load = {
  latest: true,
  success: take,
  /** The student can begin at once, also where the line is bad. The homework list fetches the others. */
  next:
    ({ newHomeworks: [first] }: HomeTabData): AppThunk =>
    (dispatch) => {
      if (first && !first.download) void dispatch(addHomeworkDownloadTaskAndStart([first.homeworkId]));
    },
};

const takePackage = ({ newHomeworks }: State, { homeworkId }: { homeworkId: string }) => ({
  newHomeworks: newHomeworks.map((each) =>
    each.homeworkId === homeworkId ? { ...each, download: true } : each,
  ),
});

/** What moves up to the top wasn't looked after before: its package may be missing. */
function remove({ newHomeworks, needUpdateInBackground }: State, userHomeworkIds: string[]) {
  const rest = without(newHomeworks, userHomeworkIds);
  const [first] = rest;
  const isUnknown = !!first && first !== newHomeworks[0] && !first.download;
  return { newHomeworks: rest, needUpdateInBackground: needUpdateInBackground || isUnknown };
}

/** A viewed reply to a wrong answer makes that a question to review. */
function takeViewedReply(
  { replyCount, reviewCount }: State,
  { unit }: DoneOf<typeof historyViewer.replyUnit>,
) {
  const score = Number(unit.score ?? Number.NaN);
  const isWrong = score < OfflineDataLoader.unitPassingScore(unit);
  return {
    replyCount: replyCount - 1,
    reviewCount: reviewCount + (isWrong && !unit.reviewedOn ? 1 : 0),
  };
}

const { homework } = NamespaceRegistry.screens;

const slice = defineScreen(homework.newdefault, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      ...load,
      call: HomeTabApi.loadScreenView,
      success: (state, data) => ({ ...take(state, data), ...endNeed() }),
      failure: endNeed,
    },
    // What happens while it is under way may be missing in its answer, and needs another one.
    updateScreenInBackground: { ...load, call: HomeTabApi.updateScreen, start: endNeed },
  },
  hears: {
    ...userChanges,
    [reviewRunner.reviewUnit.SUCCESS]: ({ reviewCount }) => ({ reviewCount: reviewCount - 1 }),
    [reviewRunner.RESTART_UNIT]: ({ reviewCount }) => ({ reviewCount: reviewCount + 1 }),
    [historyViewer.replyUnit.SUCCESS]: takeViewedReply,
    [OfflineStorageActionTypes.LOAD_HOMEWORK_DATA_SUCCESS]: takePackage,
    [loadHomeworkData.SUCCESS]: takePackage,
    // It isn't new any more, and its wrong answers are to be reviewed.
    [homeworkRunner.completeHomework.SUCCESS]: () => ({ needUpdateInBackground: true }),
    [BackgroundTaskActionTypes.TASK_DONE]: ({ needUpdateInBackground }, action: TaskAction) => ({
      needUpdateInBackground: needUpdateInBackground || isHandedIn(action),
    }),
    [NotificationActionTypes.RECEIVED_NEW_ASSIGNMENT]: (
      { newHomeworks },
      { data }: { data: HomeworkSummary },
    ) => {
      const { list, ...received } = withGiven(newHomeworks, data);
      return { newHomeworks: list, ...received };
    },
    [NotificationActionTypes.RECEIVED_NEW_REPLY]: (
      _,
      { data: { replyCount = 0, reviewCount = 0 } }: { data: Partial<NewReply> },
    ) => ({ replyCount, reviewCount }),
    [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (
      state,
      { data }: { data: { userHomeworkId: string } },
    ) => remove(state, [data.userHomeworkId]),
    [NotificationActionTypes.RECEIVED_NEW_CLASS]: (_, { data }: { data: { name: string } }) => ({
      latestClass: data,
    }),
    [NotificationActionTypes.RECEIVED_REMOVE_FROM_CLASS]: (state, { data }: { data: string[] }) =>
      remove(state, data),
    [NotificationActionTypes.APP_BECOME_ACTIVE]: () => ({ needUpdateInBackground: true }),
  },
  actions: { addHomeworkDownloadTaskAndStart },
});

/** The screen has two names: one for its route and texts, one for its slice and actions. */
export const homeTab = { ...slice, routeName: homework.default };
