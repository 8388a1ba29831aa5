import { BACKGROUND_TASK_TYPE } from '#/common/Constants';
import type { TaskRecord } from './types';

const { UNIT_UPLOAD, UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO, RESTART_UNIT, START_HOMEWORK, COMPLETE_HOMEWORK } =
  BACKGROUND_TASK_TYPE;

const UNIT_KINDS: string[] = [UNIT_UPLOAD, UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO, RESTART_UNIT];
const HOMEWORK_KINDS: string[] = [START_HOMEWORK, COMPLETE_HOMEWORK];

export const isEvaluation = ({ taskType }: TaskRecord) => taskType === RECOGNIZE_AUDIO;
export const isUpload = ({ taskType }: TaskRecord) => taskType === UNIT_UPLOAD;
export const isResult = ({ taskType }: TaskRecord) => taskType === UPDATE_UNIT_RESULT;
export const isRestart = ({ taskType }: TaskRecord) => taskType === RESTART_UNIT;

/** Whether a task is part of the work on one unit. */
export const isOfUnit = ({ taskType }: TaskRecord) => UNIT_KINDS.includes(taskType);
/** Whether a task is about a homework as a whole. */
export const isOfHomework = ({ taskType }: TaskRecord) => HOMEWORK_KINDS.includes(taskType);

/** Whether two tasks are about the same thing, or one of them about the whole homework of the other. */
export function isSameWork(one: TaskRecord, other: TaskRecord): boolean {
  // Each sentence is judged for itself.
  if (!one.userHomeworkId || (isEvaluation(one) && isEvaluation(other)))
    return !!one.key && one.key === other.key;
  return (
    one.userHomeworkId === other.userHomeworkId &&
    (!one.unitId || !other.unitId || one.unitId === other.unitId)
  );
}
