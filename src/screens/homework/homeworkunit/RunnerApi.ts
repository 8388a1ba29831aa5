import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { withLists } from '#/services/apiClient/withLists';
import { HomeworkDataActions } from '#/services/homework/HomeworkDataActions';
import { HomeworkOfflineProcessor as Processor } from '#/services/homework/HomeworkOfflineProcessor';
import { type HomeworkSearch, HomeworkUnitApi } from '#/services/homework/HomeworkUnitApi';
import type { Completion } from '#/services/homework/steps';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import type { RecordSetting, UserHomework, UserHomeworkUnit } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { StoreManager } from '#/store/StoreManager';
import { inTurn, reportsArrive } from '../practiceresult/PracticeResultApi';
import { readFirst } from '../runner/unitContent';
import { hasOwnFiles, withUploadedFiles } from './withUploadedFiles';

export type RunnerAnswer = {
  userHomeworkDetails: UserHomework;
  recordConfig?: RecordSetting;
  fromOffline?: boolean;
};
export type HomeworkId = { userHomeworkId: string };
export type UnitIds = HomeworkId & { userHomeworkUnitId: string };
export type Report = UnitIds & { unitResult: UnitResult };

/** The device's copy if the service can't be asked, else the service's answer. */
const loadHomework = (search: HomeworkSearch) =>
  new Promise<RunnerAnswer>((resolve, reject) =>
    HomeworkUnitApi.loadScreenViewOffline(search, resolve, () =>
      HomeworkUnitApi.loadScreenView(search, ...withLists([resolve, reject], 'userHomeworkDetails.units')),
    ),
  );

/**
 * Brings the packages that are missing and reads the unit that is shown first. What the service can't know yet comes
 * from the device.
 */
async function prepare(answer: RunnerAnswer): Promise<RunnerAnswer> {
  const { userHomeworkDetails, fromOffline } = answer;
  const { loadMissingPackages } = HomeworkDataActions;
  await StoreManager.getStore().dispatch(loadMissingPackages(userHomeworkDetails.units, fromOffline));
  const details = OfflineStorageHelper.withUnsentWork(userHomeworkDetails);
  return { ...answer, userHomeworkDetails: { ...details, units: await readFirst(details.units) } };
}

/** The calls of the homework runner. What may wait for the network comes in two forms, as in `Processor`. */
export const RunnerApi = {
  load: (search: HomeworkSearch, onSuccess: OnSuccess<RunnerAnswer>, onFailure: OnFailure) =>
    void loadHomework(search).then(prepare).then(onSuccess, onFailure),
  report:
    (send: typeof Processor.updateUnitResult) =>
    (
      { userHomeworkId, userHomeworkUnitId, unitResult }: Report,
      onSuccess: OnSuccess<UnitIds & Partial<UserHomeworkUnit>>,
      onFailure: OnFailure,
    ) => {
      const hand = (result: UnitResult) =>
        send(userHomeworkId, 0, userHomeworkUnitId, result, onSuccess, onFailure);
      // A promise would let the exercise be drawn before it is known whether the answer is right.
      if (!hasOwnFiles(unitResult)) hand(unitResult);
      else void withUploadedFiles({ userHomeworkId, userHomeworkUnitId, unitResult }).then(hand, onFailure);
    },
  complete:
    (send: typeof Processor.completeHomework) =>
    ({ userHomeworkId }: HomeworkId, onSuccess: OnSuccess<Completion>, onFailure: OnFailure) =>
      void reportsArrive().then(() => send(userHomeworkId, 0, onSuccess, onFailure)),
  start: (
    { userHomeworkId, fromOffline }: HomeworkId & { fromOffline: boolean },
    onSuccess: OnSuccess<HomeworkId>,
    onFailure: OnFailure,
  ) => {
    // A service that didn't tell of the homework won't hear of its start either.
    const start = fromOffline ? Processor.startHomeworkOffline : Processor.startHomework;
    start(userHomeworkId, 0, onSuccess, onFailure);
  },
  restart: (
    { userHomeworkId, userHomeworkUnitId }: UnitIds,
    onSuccess: OnSuccess<unknown>,
    onFailure: OnFailure,
  ) =>
    void inTurn(
      () =>
        new Promise<unknown>((...ends) => Processor.restart(userHomeworkId, 0, userHomeworkUnitId, ...ends)),
    ).then(onSuccess, onFailure),
};
