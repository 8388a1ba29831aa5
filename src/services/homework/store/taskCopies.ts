import { BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { BackgroundTaskActionTypes } from '../queue/actionTypes';
import { isPassingFailure } from '../queue/failures';
import type { TaskRecord } from '../queue/types';
import {
  changeUnit,
  findUnit,
  getLocalStatus,
  listCopies,
  putHomework,
  resultOf,
  withoutHomeworks,
} from './homeworkRecords';
import {
  type OfflineStorageState,
  StatusEnum,
  TaskStatusEnum,
  type UserHomework,
  type UserHomeworkUnit,
} from './types';

const { UNIT_UPLOAD, UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO, RESTART_UNIT, START_HOMEWORK, COMPLETE_HOMEWORK } =
  BACKGROUND_TASK_TYPE;

const UNIT_KINDS: string[] = [UNIT_UPLOAD, UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO, RESTART_UNIT];
const HOMEWORK_KINDS: string[] = [START_HOMEWORK, COMPLETE_HOMEWORK];

/** What a queue tells of one of its tasks. */
export type TaskAction = {
  type: string;
  task: TaskRecord;
  response?: unknown;
  error?: unknown;
  /** Whether the device was without a network when the task failed. */
  isOffline?: boolean;
};

const isOfUnit = ({ taskType }: TaskRecord) => UNIT_KINDS.includes(taskType);

/** Changes the list that holds a task's copy: the unit's or the homework's own. */
const changeCopies = (
  homework: UserHomework,
  task: TaskRecord,
  change: (copies: TaskRecord[] | undefined) => TaskRecord[] | undefined,
): UserHomework =>
  isOfUnit(task)
    ? changeUnit(homework, task.unitId, ({ tasks }) => ({ tasks: change(tasks) }))
    : { ...homework, tasks: change(homework.tasks) };

const markCopy = (homework: UserHomework, task: TaskRecord, mark: Partial<TaskRecord>) =>
  changeCopies(homework, task, (copies) =>
    copies?.map((copy) => (copy.id === task.id ? { ...copy, ...mark } : copy)),
  );

/** The payload of a replayed answer, which comes as the service wrote it. */
const dataOf = (response: unknown) =>
  (convertSnakeCaseKeysToCamelCase<{ data?: Record<string, unknown> } | undefined>(response)?.data ??
    {}) as Partial<UserHomework & UserHomeworkUnit>;

/** A unit's evaluations without those of one sentence. */
const evaluationsOfOthers = (
  { speechAudioRecognizeResponse: evaluations }: UserHomeworkUnit,
  { dialogIndex, sentenceIndex }: TaskRecord,
) => evaluations?.filter((one) => one.dialogIndex !== dialogIndex || one.sentenceIndex !== sentenceIndex);

const isSameSentence = (one: TaskRecord, other: TaskRecord) =>
  one.taskType === RECOGNIZE_AUDIO &&
  other.taskType === RECOGNIZE_AUDIO &&
  one.dialogIndex === other.dialogIndex &&
  one.sentenceIndex === other.sentenceIndex;

function add(homework: UserHomework, { task }: TaskAction): UserHomework {
  const added = changeCopies(homework, task, (copies = []) => [
    ...copies.filter((copy) => !isSameSentence(copy, task)),
    { ...task, status: TaskStatusEnum.New },
  ]);
  if (task.taskType !== RECOGNIZE_AUDIO) return added;
  // A sentence that is recorded again has lost its earlier evaluation, which could only spoil the unit now.
  return changeUnit(added, task.unitId, (unit) => ({
    speechAudioRecognizeResponse: evaluationsOfOthers(unit, task),
  }));
}

function finish(homework: UserHomework, { task, response }: TaskAction): UserHomework {
  const marked = markCopy(homework, task, { status: TaskStatusEnum.Done });
  switch (task.taskType) {
    case UPDATE_UNIT_RESULT: {
      const data = dataOf(response);
      return data.userHomeworkId === task.userHomeworkId
        ? changeUnit(marked, data.userHomeworkUnitId, () => resultOf(data))
        : marked;
    }
    case RECOGNIZE_AUDIO: {
      const { file, dialogIndex, sentenceIndex } = task;
      const evaluation = { file, response, dialogIndex, sentenceIndex };
      // It may have been recorded again before the first recording's turn came.
      return changeUnit(marked, task.unitId, (unit) => ({
        speechAudioRecognizeResponse: [...(evaluationsOfOthers(unit, task) ?? []), evaluation],
      }));
    }
    case START_HOMEWORK:
      return marked.status === StatusEnum.ToDo ? { ...marked, status: StatusEnum.Doing } : marked;
    default:
      return marked;
  }
}

/** Whether the student is still at a unit: what was made so far belongs to a result to come. */
const isUnderWay = ({ endOn, tasks }: UserHomeworkUnit) =>
  !endOn &&
  !tasks?.some(({ taskType, status }) => taskType === UPDATE_UNIT_RESULT && status === TaskStatusEnum.New);

/** A unit whose work the service refuses has to be done again. */
function fail(homework: UserHomework, { task, error }: TaskAction): UserHomework {
  if (!isOfUnit(task)) return markCopy(homework, task, { status: TaskStatusEnum.Error, error });
  const unit = findUnit(homework, task.unitId);
  if (unit && isUnderWay(unit))
    return changeCopies(homework, task, (copies) => copies?.filter(({ id }) => id !== task.id));
  const undone = changeUnit(homework, task.unitId, () => ({ startOn: null, endOn: null, tasks: [] }));
  return { ...undone, tasks: [] };
}

/** Refusals in all after which the work counts as failed. */
const MOST_REFUSALS = 4;

/** Whether the work may still succeed: a weak network must not cost the student a finished unit. */
function isPassing({ task, error, isOffline }: TaskAction): boolean {
  if (isPassingFailure(error)) return true;
  if (task.taskType === RECOGNIZE_AUDIO) return Boolean(isOffline);
  return (task.refusalCount ?? MOST_REFUSALS) < MOST_REFUSALS;
}

/** Whether a unit has to be done again because its work has failed for good. */
export const isGivenUp = (action: TaskAction): boolean =>
  action.type === BackgroundTaskActionTypes.TASK_FAILURE && isOfUnit(action.task) && !isPassing(action);

const mirrors: Record<string, (homework: UserHomework, action: TaskAction) => UserHomework> = {
  [BackgroundTaskActionTypes.ADD_TASK]: add,
  [BackgroundTaskActionTypes.TASK_DONE]: finish,
  [BackgroundTaskActionTypes.TASK_FAILURE]: fail,
};

/** A homework after the news of one of its tasks; nothing when they don't concern what is stored. */
export function mirrorTask(
  homeworks: OfflineStorageState['userHomeworks'],
  action: TaskAction,
): UserHomework | undefined {
  const { type, task } = action;
  const homework = homeworks[task.userHomeworkId ?? ''];
  const isStored = isOfUnit(task) ? findUnit(homework, task.unitId) : HOMEWORK_KINDS.includes(task.taskType);
  if (!homework || !isStored) return undefined;
  if (type === BackgroundTaskActionTypes.TASK_FAILURE && isPassing(action)) return undefined;
  const mirrored = mirrors[type]?.(homework, action);
  return mirrored && { ...mirrored, localStatus: getLocalStatus(mirrored) };
}

/** Whether the service has taken a homework as completed. */
const isHandedIn = ({ type, task, response }: TaskAction): boolean =>
  type === BackgroundTaskActionTypes.TASK_DONE &&
  task.taskType === COMPLETE_HOMEWORK &&
  Number(dataOf(response).status) >= StatusEnum.Done;

/** What the store makes of a queue's news. The copies of the tasks tell how far the work on a homework has got. */
export function takeTaskNews(state: OfflineStorageState, action: TaskAction): OfflineStorageState {
  const homework = mirrorTask(state.userHomeworks, action);
  if (!homework) return state;
  return isHandedIn(action)
    ? withoutHomeworks(state, [homework.userHomeworkId])
    : putHomework(state, homework);
}

/** Drops the copies of tasks that wait for a run but are in no queue. */
export function dropLostTasks(
  state: OfflineStorageState,
  { queuedIds }: { queuedIds: string[] },
): OfflineStorageState {
  const queued = new Set(queuedIds);
  const isLost = ({ id, status }: TaskRecord) => status === TaskStatusEnum.New && !queued.has(id);
  const keep = (copies?: TaskRecord[]) => copies?.filter((copy) => !isLost(copy));
  const keepUnit = (unit: UserHomeworkUnit) => (unit.tasks ? { ...unit, tasks: keep(unit.tasks) } : unit);
  const drop = ({ tasks, units = [], ...homework }: UserHomework): UserHomework => {
    const kept = { ...homework, tasks: keep(tasks), units: units.map(keepUnit) };
    return { ...kept, localStatus: getLocalStatus(kept) };
  };
  return Object.values(state.userHomeworks)
    .filter((homework) => listCopies(homework).some(isLost))
    .map(drop)
    .reduce(putHomework, state);
}
