import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { shouldUseOnlineService } from '#/store/session/SessionHelper';
import type { PackageAnswer } from './OfflineDataLoader';
import { OfflineStorageHelper } from './store/OfflineStorageHelper';

/** The homework that the runner asks for. */
export type HomeworkSearch = { homeworkId: string; userHomeworkId: string; type?: number };

type Refusal = { returnValue: false; message: string };

/** How the homework runner gets its homework. */
export const HomeworkUnitApi = {
  loadScreenView(searchVO: HomeworkSearch, onSuccess: OnSuccess, onFailure: OnFailure) {
    ApiClient.forcePost('/mobile/homework/unit/loadscreenview', { searchVO }, onSuccess, onFailure);
  },

  /** Answers at once from the device, or refuses so that the service is asked. */
  loadScreenViewOffline(
    { userHomeworkId }: HomeworkSearch,
    onSuccess: OnSuccess,
    onFailure: (refusal: Refusal) => void,
  ) {
    const refuse = (message: string) => onFailure({ returnValue: false, message });
    if (shouldUseOnlineService()) refuse('Should use online data');
    else if (OfflineStorageHelper.getHomework(userHomeworkId))
      onSuccess(OfflineStorageHelper.buildLoadScreenViewOutVO(userHomeworkId));
    else refuse('No Offline Data');
  },

  /** Has the service prepare a homework's package. */
  zipAndDownloadHomeworkData(homeworkId: string, onSuccess: OnSuccess<PackageAnswer>, onFailure: OnFailure) {
    const fields = { homeworkId, needToken: false };
    ApiClient.post('/mobile/homework/unit/zipanddownloadhomeworkdata', fields, onSuccess, onFailure);
  },
};
