import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { createTurns } from '#/common/utils/turns';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { findUnit } from '#/services/homework/store/homeworkRecords';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import type { UserHomeworkUnit } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { StoreManager } from '#/store/StoreManager';

type Unit = { userHomeworkUnitId: string };
export type Load = Unit & {
  /** What the host knows is newer than what the service has stored. */
  result?: UnitResult;
};
export type Report = Unit & { userHomeworkId: string; unitResult: UnitResult };

let line = createTurns();
// What is still on its way then is never answered.
ApiClient.events.on('left', () => {
  line = createTurns();
});

/** An older report that arrives late would replace a newer one. They go on when their screen has closed. */
export const inTurn: typeof line = (work) => line(work);

/** For what has to come after all reports so far. */
export const reportsArrive = () => inTurn(async () => {});

export const PracticeResultApi = {
  loadScreenView: (
    { userHomeworkUnitId }: Load,
    onSuccess: OnSuccess<{ userHomeworkUnit: UserHomeworkUnit }>,
    onFailure: OnFailure,
  ) =>
    ApiClient.forcePost(
      '/mobile/homework/practiceresult/loadscreenview',
      { userHomeworkUnitId },
      onSuccess,
      onFailure,
    ),
  updateUnitResult: (
    { userHomeworkId, userHomeworkUnitId, unitResult }: Report,
    onSuccess: OnSuccess<Partial<UserHomeworkUnit>>,
    onFailure: OnFailure,
  ) => {
    const findNote = () =>
      findUnit(OfflineStorageHelper.get('userHomeworks')[userHomeworkId], userHomeworkUnitId)?.noted;
    const note = findNote();
    void inTurn(
      () =>
        new Promise<Partial<UserHomeworkUnit>>((...ends) =>
          HomeworkOfflineProcessor.updateUnitResultImmediately(
            ...([userHomeworkId, 0, userHomeworkUnitId, unitResult] as const),
            ...ends,
          ),
        ),
    )
      // Taken, queued or refused, it needs no note. What has been said since keeps its own.
      .finally(() => {
        const { noteTasks } = OfflineStorageActions;
        if (findNote() === note)
          StoreManager.getStore().dispatch(noteTasks(userHomeworkId, userHomeworkUnitId));
      })
      .then(onSuccess, onFailure);
  },
};
