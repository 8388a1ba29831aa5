import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { isOnDevice } from '#/services/homework/OfflineDataLoader';
import { OfflineHomeworkApi } from '#/services/homework/OfflineHomeworkApi';
import type { UserHomework } from '#/services/homework/store/types';

/** The stored homework, and the ids of those whose package is on the device. */
export type StoredHomework = { homeworks: UserHomework[]; downloadedSet: Set<string> };

export const OfflineHomeworkListApi = {
  /** Nothing is shown of the answer: it brings settings for the whole app. */
  loadScreenView: (_: undefined, ...ends: Callbacks) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, ...ends),

  loadHomework(_: undefined, onSuccess: OnSuccess<StoredHomework>, onFailure: OnFailure) {
    const check = async (homeworks: UserHomework[]) => {
      const ids = homeworks.map(({ homeworkId }) => homeworkId);
      const there = await Promise.all(ids.map(isOnDevice));
      onSuccess({ homeworks, downloadedSet: new Set(ids.filter((_, i) => there[i])) });
    };
    OfflineHomeworkApi.loadOfflineHomeworkList((homeworks) => void check(homeworks), onFailure);
  },
};
