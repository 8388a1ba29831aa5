import type { UnknownAction } from 'redux';

import { BACKGROUND_TASK_QUEUE_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { formalizeError } from '#/services/apiClient/answers';
import type { AppDispatch } from '#/store/types';
import { BackgroundTaskActionTypes } from '../queue/actionTypes';
import { BackgroundService } from '../queue/BackgroundService';
import { isRefused } from '../queue/failures';
import { isEvaluation, isOfUnit, isResult } from '../queue/kinds';
import type { TaskRecord } from '../queue/types';
import { HOMEWORK_STATUS_CHANGE } from '../steps';
import { tellRefusal } from '../tellRefusal';
import { type UnitResult, UnitResultBuilder } from '../UnitResultBuilder';
import { OfflineStorageActionTypes } from './actionTypes';
import { findUnit, listCopies } from './homeworkRecords';
import { mirrorTask, type TaskAction } from './taskCopies';
import { type OfflineStorageState, TaskStatusEnum, type UserHomework, type UserHomeworkUnit } from './types';

const { ADD_TASK, TASK_DONE, TASK_FAILURE } = BackgroundTaskActionTypes;

/** Of what the student has to do anew nothing waits to be sent, and what was only noted begins to wait. */
const CHANGES_STATUS: string[] = [
  OfflineStorageActionTypes.OWE_NOTED_TASKS,
  OfflineStorageActionTypes.UNDO_UNIT,
  OfflineStorageActionTypes.DROP_EVALUATIONS,
];

/** The lists hear of a new status once the step that brought it is over. */
const NOTICE_DELAY = 100;

const isWaiting = ({ status }: TaskRecord) => status === TaskStatusEnum.New;

/** Lets a unit's result go once none of its recordings waits for an evaluation. */
function releaseResult(unit: UserHomeworkUnit) {
  const { tasks = [] } = unit;
  const result = tasks.findLast((copy) => isResult(copy) && isWaiting(copy));
  const recordings = tasks.filter(isEvaluation);
  if (!result || recordings.some(isWaiting)) return;
  const changes: Partial<TaskRecord> = { isReady: true };
  if (recordings.length > 0) {
    const { unitResult } = result.data as { unitResult: UnitResult };
    changes.data = {
      userHomeworkId: result.userHomeworkId,
      userHomeworkUnitId: result.unitId,
      unitResult: UnitResultBuilder.buildUnitResult(unit, unitResult),
    };
    changes.jsonData = changes.data;
  }
  BackgroundService.updateTask(result.id, BACKGROUND_TASK_QUEUE_TYPE.NORMAL, changes);
}

/** Work whose copies the store has dropped isn't owed any more. */
function removeDropped(before: UserHomework | undefined, after: UserHomework) {
  if (!before || before === after) return;
  const kept = new Set(listCopies(after).map(({ id }) => id));
  for (const { id, taskQueueType } of listCopies(before))
    if (!kept.has(id)) BackgroundService.removeTaskById(taskQueueType, id);
}

function tellStatus(dispatch: AppDispatch, { userHomeworkId, localStatus }: UserHomework) {
  setTimeout(() => {
    try {
      dispatch({ type: HOMEWORK_STATUS_CHANGE, data: { userHomeworkId, localStatus } });
    } catch (error) {
      Logger.log(error);
    }
  }, NOTICE_DELAY);
}

/** What a change of the store means for the queues, and for the lists that show the homework's status. */
export function updateQueues(
  action: UnknownAction,
  { userHomeworks: before }: OfflineStorageState,
  { userHomeworks: after }: OfflineStorageState,
  dispatch: AppDispatch,
) {
  for (const homework of Object.values(after)) removeDropped(before[homework.userHomeworkId], homework);

  const changed = CHANGES_STATUS.includes(action.type) && after[String(action.userHomeworkId)];
  if (changed) tellStatus(dispatch, changed);
  if (!([ADD_TASK, TASK_DONE, TASK_FAILURE] as string[]).includes(action.type)) return;
  const { task, error } = action as TaskAction;
  // A homework that is handed in has left the store with this step; the lists hear of it all the same.
  const homework = mirrorTask(before, action as TaskAction);
  if (!homework) {
    // Its homework isn't stored, so nothing else clears the way for other work.
    if (action.type === TASK_FAILURE && isOfUnit(task) && !isEvaluation(task) && isRefused(task, error))
      BackgroundService.removeWorkOn(task);
    return;
  }
  tellStatus(dispatch, homework);
  const unit = findUnit(homework, task.unitId);
  if (action.type === TASK_FAILURE && isResult(task) && unit?.endOn) tellRefusal(formalizeError(error));
  if (unit && (isEvaluation(task) || (isResult(task) && action.type === ADD_TASK))) releaseResult(unit);
}
