import { isPassingFailure, isRefused, isUnreachable, MOST_TRIES } from './failures';
import { isEvaluation, isSameWork } from './kinds';
import type { TaskRecord } from './types';

/** A speech evaluation that a unit's result still waits for. */
export const findEvaluationFor = (result: TaskRecord, tasks: TaskRecord[]): TaskRecord | undefined =>
  tasks.find(
    (task) =>
      isEvaluation(task) && task.userHomeworkId === result.userHomeworkId && task.unitId === result.unitId,
  );

/** One pass over a queue: knows what has failed in it, and so what comes next. */
export class Pass {
  private readonly failed = new Set<string>();
  private canEvaluate = true;
  /** Whether all that is left waits for the next pass. */
  isOver = false;

  /** What was refused often enough steps aside, as evaluations do: nothing but work on the same waits behind it. */
  noteFailure(task: TaskRecord, error: unknown) {
    this.failed.add(task.id);
    if (isEvaluation(task)) this.canEvaluate &&= !isPassingFailure(error);
    else
      this.isOver = isUnreachable(error) || !(isRefused(task, error) || (task.retryCount ?? 0) >= MOST_TRIES);
  }

  /**
   * The oldest task, except that a sentence recorded again after a result lets that result wait no longer. What has
   * been done is next, too, when nobody could be told of it yet; for that the store has to be open.
   */
  findNext(tasks: TaskRecord[], isStoreOpen: boolean): TaskRecord | undefined {
    if (this.isOver) return undefined;
    const behind: TaskRecord[] = [];
    for (const task of tasks) {
      const next = (task.isReady === false && findEvaluationFor(task, tasks)) || task;
      if (this.canRun(next, isStoreOpen) && !behind.some((earlier) => isSameWork(earlier, task))) return next;
      if (!('response' in next) || isEvaluation(next)) behind.push(task);
    }
    return undefined;
  }

  private canRun(task: TaskRecord, isStoreOpen: boolean): boolean {
    if (this.failed.has(task.id)) return false;
    if ('response' in task) return isStoreOpen;
    return !isEvaluation(task) || (isStoreOpen && this.canEvaluate);
  }
}
