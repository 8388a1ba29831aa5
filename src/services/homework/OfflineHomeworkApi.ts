import type { ApiError, Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { OfflineStorageHelper } from './store/OfflineStorageHelper';
import type { UserHomework } from './store/types';

export type HomeworkOfflineProblemVO = ReturnType<typeof OfflineStorageHelper.buildHomeworkOfflineProblemVO>;

/** For the lists of homework on the device. */
export const OfflineHomeworkApi = {
  /** Answers at once, without a request. */
  loadOfflineHomeworkList(...[onSuccess, onFailure]: Callbacks<UserHomework[]>) {
    let homeworks: UserHomework[];
    try {
      homeworks = OfflineStorageHelper.getHomeworkList();
    } catch (error) {
      onFailure(error as ApiError);
      return;
    }
    onSuccess(homeworks);
  },

  /** Tells the service's people of homework whose work doesn't reach the service. */
  reportOfflineProblem(problem: HomeworkOfflineProblemVO, ...ends: Callbacks<unknown>) {
    ApiClient.forcePost('/me/reportofflineproblem', problem, ...ends, ONCE);
  },
};
