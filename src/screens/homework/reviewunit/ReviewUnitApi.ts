import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { rest } from '#/common/utils/waiting';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { formalizeError } from '#/services/apiClient/answers';
import { withLists } from '#/services/apiClient/withLists';
import { HomeworkDataActions } from '#/services/homework/HomeworkDataActions';
import type { RecordSetting, UserHomework } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { StoreManager } from '#/store/StoreManager';
import { readFirst } from '../runner/unitContent';

/** What went wrong in all homework, as if it were one of its own. */
type ReviewSet = UserHomework & { recordConfig?: RecordSetting };
export type Review = { userHomeworkUnitId: string; result: UnitResult; showsResult: boolean };

/** The exercise lies covered until there is an answer, and a network may carry nothing. */
const PATIENCE = 10_000;

/** Each exercise begins anew, whatever the service still knows of the last time. */
const begun = { startOn: null, endOn: null, score: null, answer: null, files: null };

async function prepare({ units, ...set }: ReviewSet): Promise<ReviewSet> {
  await StoreManager.getStore().dispatch(HomeworkDataActions.loadMissingPackages(units));
  return { ...set, units: await readFirst(units.map((unit) => ({ ...unit, ...begun }))) };
}

export const ReviewUnitApi = {
  loadScreenView: (_: undefined, onSuccess: OnSuccess<ReviewSet>, onFailure: OnFailure) =>
    void new Promise<ReviewSet>((...ends) =>
      ApiClient.forcePost('/mobile/homework/review/loadscreenview', {}, ...withLists(ends, 'units')),
    )
      .then(prepare)
      .then(onSuccess, onFailure),
  /** How well it went this time is the student's own matter. */
  reviewUnit: ({ userHomeworkUnitId }: Review, ...ends: Callbacks<unknown>) => {
    const path = '/mobile/homework/review/reviewunit';
    const answer = new Promise((...ends) =>
      ApiClient.forcePost(path, { userHomeworkUnitId }, ...ends, { timeout: PATIENCE }),
    );
    const silence = rest(PATIENCE).then(() => Promise.reject(formalizeError(null, 'TIMEOUT_ERROR', path)));
    void Promise.race([answer, silence]).then(...ends);
  },
};
