import { AppConfig } from '#/common/AppConfig';
import type { ApiError, OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { willPass } from '#/services/apiClient/answers';
import { withLists } from '#/services/apiClient/withLists';
import { shouldUseOnlineService } from '#/store/session/SessionHelper';
import type { PackageAnswer } from './OfflineDataLoader';
import { OfflineStorageHelper } from './store/OfflineStorageHelper';

/** A network may be there and carry nothing. */
const PATIENCE = 10_000;

/** The homework that the runner asks for. */
export type HomeworkSearch = { homeworkId: string; userHomeworkId: string; type?: number };

type Refusal = { returnValue: false; message: string };

/** How the homework runner gets its homework. */
export const HomeworkUnitApi = {
  /** What the device has, too, is taken from there when the service can't be reached or says nothing for long. */
  loadScreenView(searchVO: HomeworkSearch, onSuccess: OnSuccess, onFailure: OnFailure) {
    const { userHomeworkId } = searchVO;
    const hasCopy = () => AppConfig.ENABLE_OFFLINE && !!OfflineStorageHelper.getHomework(userHomeworkId);
    const fail = (error: ApiError) => {
      if (willPass(error) && hasCopy())
        onSuccess(OfflineStorageHelper.buildLoadScreenViewOutVO(userHomeworkId));
      else onFailure(error);
    };
    const options = hasCopy() ? { timeout: PATIENCE, repeatAfterTimeout: false } : {};
    ApiClient.forcePost('/mobile/homework/unit/loadscreenview', { searchVO }, onSuccess, fail, options);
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

  /**
   * Has the service prepare a homework's package. Never from the cache: its records would undo what the student has done
   * since.
   */
  zipAndDownloadHomeworkData(homeworkId: string, onSuccess: OnSuccess<PackageAnswer>, onFailure: OnFailure) {
    const fields = { homeworkId, needToken: false };
    const ends = withLists([onSuccess, onFailure], 'userHomeworkList');
    ApiClient.forcePost('/mobile/homework/unit/zipanddownloadhomeworkdata', fields, ...ends);
  },
};
