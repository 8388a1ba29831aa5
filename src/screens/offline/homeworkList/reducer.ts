import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { OfflineHomeworkApi } from '#/services/homework/OfflineHomeworkApi';
import { HOMEWORK_STATUS_CHANGE } from '#/services/homework/steps';
import type { UserHomework } from '#/services/homework/store/types';
import { defineScreen } from '#/store/defineScreen';
import { step } from '#/store/step';
import { OfflineHomeworkListApi, type StoredHomework } from './OfflineHomeworkListApi';

type State = {
  loadOfflineGameListResponse: UserHomework[] | null;
  downloadedSet: Set<string> | null;
  needRefreshGame: boolean;
};
const INITIAL_STATE: State = {
  loadOfflineGameListResponse: null,
  downloadedSet: null,
  needRefreshGame: false,
};

/** "Game" is what homework was called once. The actions are named so, the route isn't. */
const PREFIX = 'screens.offline.offlineGameList';
const refresh = () => ({ needRefreshGame: true });

export const NEED_REFRESH_GAME_LIST = `${PREFIX}.needRefreshGameList`;

export const offlineList = defineScreen(NamespaceRegistry.screens.offline.homeworkList, INITIAL_STATE, {
  steps: {
    loadScreenView: { as: step(`${PREFIX}.loadScreenView`), call: OfflineHomeworkListApi.loadScreenView },
    loadOfflineGameList: {
      as: step<StoredHomework>(`${PREFIX}.loadOfflineGameList`),
      call: OfflineHomeworkListApi.loadHomework,
      latest: true,
      // What changes from now on may be missing in the list that comes.
      start: () => ({ needRefreshGame: false }),
      success: (_, { homeworks, downloadedSet }) => ({
        loadOfflineGameListResponse: homeworks,
        downloadedSet,
      }),
    },
    reportOfflineProblem: {
      as: step(`${PREFIX}.reportOfflineProblem`),
      call: OfflineHomeworkApi.reportOfflineProblem,
    },
  },
  hears: { [NEED_REFRESH_GAME_LIST]: refresh, [HOMEWORK_STATUS_CHANGE]: refresh },
});
