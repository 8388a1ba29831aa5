import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { downloadHomework } from '#/services/homework/steps';
import { defineScreen } from '#/store/defineScreen';
import { step } from '#/store/step';
import { OfflineHomeworkListApi } from '../homeworkList/OfflineHomeworkListApi';
import { NEED_REFRESH_GAME_LIST } from '../homeworkList/reducer';
import { DownloadHomeworkApi } from './DownloadHomeworkApi';

export const homeworkDownload = defineScreen(
  NamespaceRegistry.screens.offline.downloadHomework,
  {},
  {
    steps: {
      loadScreenView: {
        as: step('screens.offline.offlineDownloadGame.loadScreenView'),
        call: OfflineHomeworkListApi.loadScreenView,
      },
      downloadGameData: {
        as: downloadHomework,
        call: DownloadHomeworkApi.downloadOfflineHomeworks,
        next: () => ({ type: NEED_REFRESH_GAME_LIST }),
      },
    },
  },
);
