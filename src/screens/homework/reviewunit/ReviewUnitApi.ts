import { CODES } from '#/common/Constants';
import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { within } from '#/common/utils/within';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { formalizeError } from '#/services/apiClient/answers';
import { withLists } from '#/services/apiClient/withLists';
import { HomeworkDataActions } from '#/services/homework/HomeworkDataActions';
import { isAnswered, isPassingFailure, isRecall, isTimeout } from '#/services/homework/queue/failures';
import type { RecordSetting, UserHomework, UserHomeworkUnit } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { StoreManager } from '#/store/StoreManager';
import { readFirst } from '../runner/unitContent';

/** What went wrong in all homework, as if it were one of its own. */
type ReviewSet = UserHomework & { recordConfig?: RecordSetting };
export type Review = { userHomeworkUnitId: string; result: UnitResult; showsResult: boolean };

const PATIENCE = 10_000;
/**
 * How long an exercise lies covered without an answer: a network may carry nothing. It may only be slow, too: who sends
 * the same again waits longer.
 */
let patience = PATIENCE;

/** Each exercise begins anew, whatever the service still knows of the last time. */
const begun = { startOn: null, endOn: null, score: null, answer: null, files: null };

/** Brings the packages. One that the service refuses, such as a deleted one, doesn't bar the exercises of the others. */
async function withPackages(units: UserHomeworkUnit[]) {
  const { dispatch } = StoreManager.getStore();
  let ready = units;
  for (const id of new Set(units.map(({ homeworkId }) => homeworkId))) {
    const own = units.filter(({ homeworkId }) => homeworkId === id);
    await dispatch(HomeworkDataActions.loadMissingPackages(own)).catch((error) => {
      ready = ready.filter(({ homeworkId }) => homeworkId !== id);
      if (!isAnswered(error) || isPassingFailure(error) || ready.length === 0) throw error;
    });
  }
  return ready;
}

async function prepare({ units, ...set }: ReviewSet): Promise<ReviewSet> {
  patience = PATIENCE;
  const ready = await withPackages(units);
  return {
    ...set,
    totalUnitCount: ready.length < units.length ? ready.length : set.totalUnitCount,
    units: await readFirst(ready.map((unit) => ({ ...unit, ...begun }))),
  };
}

export const ReviewUnitApi = {
  loadScreenView: (_: undefined, onSuccess: OnSuccess<ReviewSet>, onFailure: OnFailure) =>
    void new Promise<ReviewSet>((...ends) =>
      ApiClient.forcePost('/mobile/homework/review/loadscreenview', {}, ...withLists(ends, 'units')),
    )
      .then(prepare)
      .then(onSuccess, onFailure),
  /** How well it went this time is the student's own matter. */
  reviewUnit: ({ userHomeworkUnitId }: Review, ...[onSuccess, onFailure]: Callbacks<unknown>) => {
    const path = '/mobile/homework/review/reviewunit';
    const timeout = patience;
    const answer = new Promise((...ends) =>
      ApiClient.forcePost(path, { userHomeworkUnitId }, ...ends, { timeout }),
    );
    void within(timeout, answer).then(onSuccess, (error) => {
      // A teacher has taken it back meanwhile: the review goes on without it.
      if (error.code === CODES.USER_HOMEWORK_UNIT_NOT_EXIST || isRecall(error.code)) return onSuccess(null);
      if (!isTimeout(error)) return onFailure(error);
      patience = 2 * timeout;
      onFailure(formalizeError(null, 'TIMEOUT_ERROR', path));
    });
  },
};
