import { isOverdue, isPassingFailure, isRefused, MOST_TRIES } from './failures';
import { isEvaluation, isSameWork, isUpload } from './kinds';
import { speechRest } from './speechRest';
import type { TaskRecord } from './types';

/** A speech evaluation that a unit's result still waits for. */
export const findEvaluationFor = (result: TaskRecord, tasks: TaskRecord[]): TaskRecord | undefined =>
  tasks.find(
    (task) =>
      isEvaluation(task) && task.userHomeworkId === result.userHomeworkId && task.unitId === result.unitId,
  );

/** More than any number of tries. */
const LAST = 1e9;

/**
 * Other work passes what has failed often, and recordings that are to be judged. The task with the smallest delay goes
 * first; of equals the oldest.
 */
function delayOf(task: TaskRecord): number {
  const { retryCount = 0, timeoutCount = 0 } = task;
  if ('response' in task) return 0;
  if (!isEvaluation(task)) return retryCount < MOST_TRIES ? 0 : retryCount;
  // A speech service may be silent for minutes, and the app be closed before they are over. Recordings that are soon given
  // up go one after the other, or those that wait with them would put them off day after day.
  if (isOverdue(task)) return LAST + 1;
  // Before all of them each has its first tries, of which a silence is worth all: a short trouble isn't to begin the day of
  // a whole dialogue.
  return retryCount < MOST_TRIES && timeoutCount === 0 ? LAST : LAST + retryCount;
}

/** A recording is sent whatever the ones before it are judged as: else each would have its own day to wait. */
const mustFollow = (task: TaskRecord, earlier: TaskRecord) =>
  isSameWork(earlier, task) && !(isUpload(task) && isEvaluation(earlier));

/** One pass over a queue: knows what has failed in it, and so what comes next. */
export class Pass {
  private readonly failed = new Set<string>();
  private canEvaluate = true;
  private canReport = true;
  /** Whether all that is left waits for the next pass. */
  isOver = false;

  /**
   * Goes on after what has failed often, as after evaluations. A service that is out of reach or in trouble is asked once
   * in each pass, every time for other work.
   */
  noteFailure(task: TaskRecord, error: unknown) {
    this.failed.add(task.id);
    const isPassing = isPassingFailure(error);
    if (isEvaluation(task)) this.canEvaluate &&= !isPassing;
    else if (delayOf(task) > 0) this.canReport &&= !isPassing;
    else this.isOver = isPassing || !isRefused(task, error);
  }

  /**
   * The oldest task, except that a sentence recorded again after a result lets that result wait no longer. What has
   * failed often steps aside: nothing but work on the same waits behind it. What has been done is next, too, when
   * nobody could be told of it yet; for that the store has to be open.
   */
  findNext(tasks: TaskRecord[], isStoreOpen: boolean): TaskRecord | undefined {
    if (this.isOver) return undefined;
    const earlier: TaskRecord[] = [];
    let found: TaskRecord | undefined;
    for (const task of tasks) {
      const next = (task.isReady === false && findEvaluationFor(task, tasks)) || task;
      const isSooner = !found || delayOf(next) < delayOf(found);
      if (isSooner && this.canRun(next, isStoreOpen) && !earlier.some((other) => mustFollow(task, other)))
        found = next;
      if (!('response' in next) || isEvaluation(next)) earlier.push(task);
    }
    return found;
  }

  private canRun(task: TaskRecord, isStoreOpen: boolean): boolean {
    if (this.failed.has(task.id)) return false;
    if ('response' in task) return isStoreOpen;
    if (!isEvaluation(task)) return this.canReport;
    return isStoreOpen && this.canEvaluate && !speechRest.isOn(isOverdue(task));
  }
}
