import { BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import type { RecognitionResult } from '#/services/speech/types';
import { BackgroundTaskActionTypes } from '../queue/actionTypes';
import { isRefused } from '../queue/failures';
import { isEvaluation, isOfHomework, isOfUnit, isRestart, isResult } from '../queue/kinds';
import type { TaskRecord } from '../queue/types';
import {
  changeUnit,
  findUnit,
  getLocalStatus,
  listCopies,
  putHomework,
  recount,
  resultOf,
  toldIn,
  undoUnit,
  withoutHomeworks,
} from './homeworkRecords';
import {
  type OfflineStorageState,
  type SentencePlace,
  StatusEnum,
  TaskStatusEnum,
  type UserHomework,
  type UserHomeworkUnit,
} from './types';

const { UNIT_UPLOAD, UPDATE_UNIT_RESULT, RECOGNIZE_AUDIO, START_HOMEWORK, COMPLETE_HOMEWORK } =
  BACKGROUND_TASK_TYPE;

/** What a queue tells of one of its tasks. */
export type TaskAction = {
  type: string;
  task: TaskRecord;
  response?: unknown;
  error?: unknown;
  /** The content of the unit that a new recording belongs to. */
  unitData?: unknown;
};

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

const isSameSentence = (one: SentencePlace, other: SentencePlace) =>
  one.dialogIndex === other.dialogIndex && one.sentenceIndex === other.sentenceIndex;

/** A unit's evaluations without those of one sentence. */
const evaluationsOfOthers = (unit: UserHomeworkUnit, sentence: SentencePlace) =>
  unit.speechAudioRecognizeResponse?.filter((one) => !isSameSentence(one, sentence));

export function addCopy(
  homework: UserHomework,
  { task, unitData }: Pick<TaskAction, 'task' | 'unitData'>,
): UserHomework {
  const isRepeat = Boolean(findUnit(homework, task.unitId)?.endOn);
  const added = changeCopies(homework, task, (copies = []) => [
    ...copies.filter((copy) => !(isEvaluation(task) && isEvaluation(copy) && isSameSentence(copy, task))),
    { ...task, status: TaskStatusEnum.New, ...(isRepeat && { isRepeat }) },
  ]);
  if (!isEvaluation(task)) return added;
  return changeUnit(added, task.unitId, (unit) => ({
    // The service need not send it, and without it there is no score.
    data: unit.data || unitData,
    // A sentence that is recorded again has lost its earlier evaluation, which could only spoil the unit now.
    speechAudioRecognizeResponse: evaluationsOfOthers(unit, task),
  }));
}

/**
 * Nothing has come of a recording. If it was to take the place of a result that the school has, that one stays: the restart
 * and the new result aren't sent.
 */
function keepEarlier(homework: UserHomework, task: TaskRecord): UserHomework | undefined {
  const { tasks = [] } = findUnit(homework, task.unitId) ?? {};
  const place = tasks.findIndex(({ id }) => id === task.id);
  if (place === -1 || isResult(task) || isRestart(task)) return undefined;
  const end = tasks.findIndex((copy, i) => i > place && isResult(copy));
  const takesItsPlace = tasks
    .slice(place, end + 1)
    .some((copy) => isRestart(copy) && copy.isRepeat && copy.status === TaskStatusEnum.New);
  if (!takesItsPlace) return undefined;
  return changeCopies(homework, task, (copies) => copies?.filter((_, i) => i < place || i > end));
}

function finish(homework: UserHomework, { task, response }: TaskAction): UserHomework {
  const marked = markCopy(homework, task, { status: TaskStatusEnum.Done });
  switch (task.taskType) {
    case UPDATE_UNIT_RESULT: {
      const data = dataOf(response);
      return data.userHomeworkId === task.userHomeworkId
        ? changeUnit(marked, data.userHomeworkUnitId, () => resultOf(toldIn(data)))
        : marked;
    }
    case RECOGNIZE_AUDIO: {
      const isSilent = (response as Partial<RecognitionResult> | null)?.rawResult === '';
      const kept = isSilent && keepEarlier(homework, task);
      if (kept) return kept;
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
  !endOn && !tasks?.some((copy) => isResult(copy) && copy.status === TaskStatusEnum.New);

function fail(homework: UserHomework, { task, error }: TaskAction): UserHomework {
  const refused = { status: TaskStatusEnum.Error, error };
  if (!isOfUnit(task)) return markCopy(homework, task, refused);
  const kept = keepEarlier(homework, task);
  if (kept) return kept;
  // The sentence counts as not evaluated, and the result goes all the same.
  if (isEvaluation(task)) return markCopy(homework, task, { status: TaskStatusEnum.Done, error });
  const unit = findUnit(homework, task.unitId);
  const isRepeat = !isRestart(task) && unit?.tasks?.some((copy) => copy.id === task.id && copy.isRepeat);
  if (!unit || !(isRepeat || isUnderWay(unit))) return undoUnit(homework, task.unitId);
  // Without the file the result to come can't be accepted. A restart or a repeat leaves nothing that is missed.
  return task.taskType === UNIT_UPLOAD && !isRepeat
    ? markCopy(homework, task, refused)
    : changeCopies(homework, task, (copies) => copies?.filter(({ id }) => id !== task.id));
}

const mirrors: Record<string, (homework: UserHomework, action: TaskAction) => UserHomework> = {
  [BackgroundTaskActionTypes.ADD_TASK]: addCopy,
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
  const isStored = isOfUnit(task) ? findUnit(homework, task.unitId) : isOfHomework(task);
  if (!homework || !isStored) return undefined;
  if (type === BackgroundTaskActionTypes.TASK_FAILURE && !isRefused(task, action.error)) return undefined;
  const mirrored = mirrors[type]?.(homework, action);
  return mirrored && { ...mirrored, localStatus: getLocalStatus(mirrored) };
}

/** Whether the service has taken a homework as completed. */
export const isHandedIn = ({ type, task, response }: TaskAction): boolean =>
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

/**
 * Nobody waits any more for what became of a unit's recordings, or of one sentence: it is said anew. A result that waits
 * for them does, until another takes its place.
 */
export function dropEvaluations(
  state: OfflineStorageState,
  { userHomeworkId, unitId, sentence }: { userHomeworkId: string; unitId: string; sentence?: SentencePlace },
): OfflineStorageState {
  const homework = state.userHomeworks[userHomeworkId];
  const isOwed = (copy: TaskRecord) => isResult(copy) && copy.status === TaskStatusEnum.New;
  if (!homework || findUnit(homework, unitId)?.tasks?.some(isOwed)) return state;
  const isMeant = (one: SentencePlace) => !sentence || isSameSentence(one, sentence);
  const dropped = changeUnit(homework, unitId, ({ tasks, speechAudioRecognizeResponse }) => ({
    tasks: tasks?.filter((copy) => !(isEvaluation(copy) && isMeant(copy))),
    speechAudioRecognizeResponse: speechAudioRecognizeResponse?.filter((one) => !isMeant(one)),
  }));
  return putHomework(state, dropped);
}

/** Drops the copies of tasks that wait for a run but are in no queue. A unit isn't done without its result. */
export function dropLostTasks(
  state: OfflineStorageState,
  { queuedIds }: { queuedIds: string[] },
): OfflineStorageState {
  const queued = new Set(queuedIds);
  const isLost = ({ id, status }: TaskRecord) => status === TaskStatusEnum.New && !queued.has(id);
  const keep = (copies?: TaskRecord[]) => copies?.filter((copy) => !isLost(copy));
  const keepUnit = (unit: UserHomeworkUnit): UserHomeworkUnit => {
    if (!unit.tasks?.some(isLost)) return unit;
    const isUndone = unit.tasks.some((copy) => isResult(copy) && !copy.isRepeat && isLost(copy));
    return { ...unit, tasks: keep(unit.tasks), ...(isUndone && { endOn: null }) };
  };
  const drop = ({ tasks, units = [], ...homework }: UserHomework) =>
    recount({ ...homework, tasks: keep(tasks), units: units.map(keepUnit) });
  return Object.values(state.userHomeworks)
    .filter((homework) => listCopies(homework).some(isLost))
    .map(drop)
    .reduce(putHomework, state);
}
