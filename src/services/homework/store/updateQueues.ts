import type { UnknownAction } from 'redux';

import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import type { AppDispatch } from '#/store/types';
import { BackgroundTaskActionTypes } from '../queue/actionTypes';
import { BackgroundService } from '../queue/BackgroundService';
import type { TaskRecord } from '../queue/types';
import { HOMEWORK_STATUS_CHANGE, homeworkRunner } from '../steps';
import { type UnitResult, UnitResultBuilder } from '../UnitResultBuilder';
import { findUnit } from './homeworkRecords';
import { offlineDocument } from './offlineDocument';
import { isGivenUp, mirrorTask, type TaskAction } from './taskCopies';
import { type OfflineStorageState, TaskStatusEnum, type UserHomework, type UserHomeworkUnit } from './types';

const { UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO } = BACKGROUND_TASK_TYPE;
const { ADD_TASK, TASK_DONE, TASK_FAILURE } = BackgroundTaskActionTypes;

/** The lists hear of a new status once the step that brought it is over. */
const NOTICE_DELAY = 100;

const isUndone = ({ status }: TaskRecord) => status !== TaskStatusEnum.Done;

/** Lets a unit's result go once all its recordings have been evaluated. */
function releaseResult(unit: UserHomeworkUnit, result: TaskRecord) {
  const recordings = unit.tasks?.filter(({ taskType }) => taskType === RECOGNIZE_AUDIO) ?? [];
  if (recordings.some(isUndone)) return;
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

const copiesOf = (homework: UserHomework | undefined, unitId: unknown): TaskRecord[] => [
  ...(findUnit(homework, unitId)?.tasks ?? []),
  ...(homework?.tasks ?? []),
];

/** Work whose copies the store has dropped isn't owed any more. */
function removeDropped(before: TaskRecord[], after: TaskRecord[]) {
  const kept = new Set(after.map(({ id }) => id));
  for (const { id, taskQueueType } of before)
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
  if (action.type === homeworkRunner.restart.SUCCESS) {
    const [id, unitId] = [String(action.userHomeworkId), action.userHomeworkUnitId];
    removeDropped(copiesOf(before[id], unitId), copiesOf(after[id], unitId));
    return;
  }
  if (!([ADD_TASK, TASK_DONE, TASK_FAILURE] as string[]).includes(action.type)) return;
  const { task } = action as TaskAction;
  // A homework that is handed in has left the store with this step; the lists hear of it all the same.
  const homework = mirrorTask(before, action as TaskAction);
  if (!homework) {
    // Its homework isn't stored, so nothing else clears the way for other work.
    if (isGivenUp(action as TaskAction) && offlineDocument.isOpen) BackgroundService.removeWorkOn(task);
    return;
  }
  tellStatus(dispatch, homework);

  const unit = findUnit(homework, task.unitId);
  if (!unit) return;
  if (action.type !== TASK_DONE)
    removeDropped(
      [task, ...copiesOf(before[homework.userHomeworkId], task.unitId)],
      copiesOf(homework, task.unitId),
    );
  if (action.type === ADD_TASK && task.taskType === UPDATE_UNIT_RESULT) releaseResult(unit, task);
  else if (action.type === TASK_DONE && task.taskType === RECOGNIZE_AUDIO) {
    const result = unit.tasks?.findLast((copy) => copy.taskType === UPDATE_UNIT_RESULT && isUndone(copy));
    if (result) releaseResult(unit, result);
  }
}
