import type { UnknownAction } from 'redux';

import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { keep } from '#/common/utils/turns';
import { TICK } from '#/common/utils/waiting';
import { within } from '#/common/utils/within';
import { uuid } from '#/platform/uuid';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { StoreManager } from '#/store/StoreManager';
import { offlineDocument } from '../store/offlineDocument';
import { BackgroundTaskActionTypes } from './actionTypes';
import type { createExecutor } from './executors';
import { isAnswered, isGivenUp, isPassingFailure, isRefusal, isTimeout, plainError } from './failures';
import { isEvaluation } from './kinds';
import { findEvaluationFor, Pass } from './Pass';
import { speechRest } from './speechRest';
import { getSession, isOwn, TaskQueues } from './TaskQueues';
import type { TaskRecord } from './types';

/** A network may be there and carry nothing. A recording may still take its time. */
const PATIENCE = 10_000;
/** So long after its latest answer the school counts as within reach. */
const ANSWER_HOLDS = 60 * 60_000;
/** Failures of a task that nobody is told of. */
const SILENT_FAILURES = 3;

type NewTask = Partial<TaskRecord> & Pick<TaskRecord, 'taskType' | 'taskQueueType'>;

const now = () => new Date().toISOString();

/**
 * The work that the device still owes the teaching service, in queues that survive the app's end. A task stays in
 * its queue until a run has succeeded, nothing can come of it any more, or somebody removes it.
 * `docs/homework-offline.md` follows one on its way.
 */
class BackgroundTaskService extends TaskQueues {
  private timer: ReturnType<typeof setInterval> | undefined;
  /** The queues whose latest pass hasn't ended, also when processing was stopped meanwhile. */
  private readonly passes = new Set<string>();
  private stops = 0;
  private readonly running = new Set<TaskRecord>();
  /** What of it has had no answer for long. */
  private readonly unheard = new Set<TaskRecord>();
  private answeredAt = 0;

  constructor() {
    super();
    ApiClient.events.on('answered', () => {
      this.answeredAt = Date.now();
    });
  }

  startProcessing() {
    clearInterval(this.timer);
    this.timer = setInterval(() => this.processTask(), TICK);
  }

  stopProcessing() {
    clearInterval(this.timer);
    this.stops += 1;
    for (const queue of Object.values(this.taskQueueData)) queue.isProcessing = false;
    void this.saveIntoStorage();
  }

  /** Starts a pass over each queue that rests and has work for the user who is signed in. */
  processTask() {
    if (!this.isLoaded || !this.canSend()) return;
    for (const [name, queue] of Object.entries(this.taskQueueData)) {
      if (this.passes.has(name) || !this.findNext(name, new Pass())) continue;
      this.passes.add(name);
      queue.isProcessing = true;
      queue.lastStartRunTime = now();
      const pass = this.processTaskOneByOne(name)
        // The task that failed keeps the failure.
        .catch(Logger.log)
        .then(() => {
          this.passes.delete(name);
          queue.isProcessing = false;
          void this.saveIntoStorage();
        });
      // Whoever closes the app can wait for the answer to what is on its way. It would be sent again without.
      void keep(pass);
    }
  }

  /** One pass: task after task until nothing is left that it can do. */
  async processTaskOneByOne(queueName: string): Promise<void> {
    const { stops } = this;
    const queue = this.taskQueueData[queueName];
    const pass = new Pass();
    const goesOn = () =>
      queue === this.taskQueueData[queueName] &&
      stops === this.stops &&
      this.canSend() &&
      this.findNext(queueName, pass);
    while (goesOn())
      await this.processFirstTask(queueName, pass).catch((error) => {
        if (pass.isOver) throw error;
      });
  }

  async processFirstTask(queueName: string, pass = new Pass()): Promise<unknown> {
    const head = this.findNext(queueName, pass);
    if (!head) return undefined;
    // The answer may have come in an earlier pass, when its owner's store couldn't be told.
    const task = 'response' in head ? head : await this.runTask(queueName, head, pass);
    // Whoever has removed the task during its run doesn't expect to hear of it.
    if (task && isOwn(task) && offlineDocument.isOpen) this.finish(task);
    return task?.response;
  }

  private async runTask(queueName: string, given: TaskRecord, pass: Pass) {
    const executor = this.processSingleTaskByType({ ...given });
    this.running.add(given);
    const patience = setTimeout(() => this.unheard.add(given), PATIENCE);
    try {
      const response = (await executor.run()) ?? null;
      if (isEvaluation(given)) speechRest.note(false);
      const { retryCount } = executor.task;
      const task = this.changeTask(queueName, given.id, { response, retryCount });
      // An app that is killed now must not do it again. A full disk doesn't keep other work from being sent.
      if (task) await within(TICK, this.saveIntoStorage()).catch(() => {});
      return task;
    } catch (reason) {
      const error = plainError(reason);
      // Where the school can't be reached either, nothing is known of the speech services.
      const tells = !isPassingFailure(error) || Date.now() - this.answeredAt < ANSWER_HOLDS;
      const counts = tells && isRefusal(given, error);
      // What counts against a recording is soon over.
      if (isEvaluation(given)) speechRest.note(isAnswered(error) && !counts, isRefusal(given, error));
      const task = this.changeTask(queueName, given.id, {
        error,
        retryCount: (executor.task.retryCount ?? 0) + 1,
        refusalCount: (given.refusalCount ?? 0) + Number(counts),
        timeoutCount: (given.timeoutCount ?? 0) + Number(isTimeout(error)),
        failingSince: given.failingSince ?? now(),
      });
      void this.saveIntoStorage();
      if (task) this.noteFailure(task, error, pass);
      throw reason;
    } finally {
      clearTimeout(patience);
      this.unheard.delete(given);
      this.running.delete(given);
    }
  }

  private noteFailure(task: TaskRecord, error: unknown, pass: Pass) {
    pass.noteFailure(task, error);
    if (!isOwn(task)) return;
    const leaves = isGivenUp(task, error) && offlineDocument.isOpen;
    if (leaves) this.removeTaskById(task.taskQueueType, task.id);
    if (leaves || (task.retryCount ?? 0) > SILENT_FAILURES)
      this.announce({ type: BackgroundTaskActionTypes.TASK_FAILURE, task, error });
  }

  /** Until the store has written what came of a task, the queue keeps it: one of the two always knows. */
  private finish(task: TaskRecord) {
    const { response, ...done } = task;
    this.told.add(task.id);
    this.announce({ type: BackgroundTaskActionTypes.TASK_DONE, task: done, response });
    void offlineDocument.write().then(() => {
      this.removeTaskById(task.taskQueueType, task.id);
      this.told.delete(task.id);
    });
  }

  /** Given in `assemble.ts`: those who do the work use the queues themselves. */
  processSingleTaskByType!: typeof createExecutor;

  /** A task as the device keeps it, and the content of its unit. The caller may go on using the record. */
  prepareTask(given: NewTask): { task: TaskRecord; unitData: unknown } {
    const { unitData, ...own } = structuredClone({ ...given });
    // A session may end by itself in the middle of the work.
    const userId = given.userId ?? getSession().userId ?? offlineDocument.owner ?? undefined;
    return { task: { ...own, id: given.id || uuid(), addedTime: now(), userId }, unitData };
  }

  appendTask(given?: NewTask | null) {
    if (!given?.taskQueueType) return;
    const { task, unitData } = this.prepareTask(given);
    this.push(task);
    this.announce({ type: BackgroundTaskActionTypes.ADD_TASK, task, unitData });
    void this.saveIntoStorage();
  }

  addNormalTask(key: string, apiMethod: string, apiUrl: string, jsonData: unknown, extra: object = {}) {
    this.addCall(BACKGROUND_TASK_QUEUE_TYPE.NORMAL, `NORMAL|${key}`, { apiMethod, apiUrl, jsonData }, extra);
  }

  addUploadTask(key: string, apiMethod: string, apiUrl: string, jsonData: unknown, extra: object = {}) {
    this.addCall(BACKGROUND_TASK_QUEUE_TYPE.UPLOAD, `UPLOAD|${key}`, { apiMethod, apiUrl, jsonData }, extra);
  }

  private addCall(taskQueueType: string, key: string, call: object, extra: object) {
    const taskType = BACKGROUND_TASK_TYPE.API_CALL;
    const data = { replayData: call };
    this.appendTask({ taskType, taskQueueType, ...call, data, key, error: null, retryCount: 0, ...extra });
  }

  /** A speech evaluation that a unit's result still waits for. */
  findRecognitionOf(result: TaskRecord): TaskRecord | undefined {
    return findEvaluationFor(result, this.getOwnTasks(result.taskQueueType));
  }

  /** Whether work on a unit is on its way at this moment, also when it has just been removed. */
  isSendingOf(userHomeworkId: string, unitId: string): boolean {
    return [...this.running].some((task) => task.userHomeworkId === userHomeworkId && task.unitId === unitId);
  }

  /** Whether work on a homework, or on one of its units, still waits: what is sent now would arrive before it. */
  isOwed(userHomeworkId: string, unitId?: string): boolean {
    return this.getOwnTasks(BACKGROUND_TASK_QUEUE_TYPE.NORMAL).some(
      (task) => task.userHomeworkId === userHomeworkId && (!unitId || task.unitId === unitId),
    );
  }

  /** Whether the last that waits of a homework is its completion. Another one would be refused, again and again. */
  isCompleting(userHomeworkId: string): boolean {
    const last = this.getOwnTasks(BACKGROUND_TASK_QUEUE_TYPE.NORMAL).findLast(
      (task) => task.userHomeworkId === userHomeworkId,
    );
    return last?.taskType === BACKGROUND_TASK_TYPE.COMPLETE_HOMEWORK;
  }

  /**
   * Whether the service didn't take the work of a queue in its latest pass, or says nothing to it in this one, so that it
   * may take long to arrive.
   */
  isHeldUp(queueName: string): boolean {
    const hasTrouble = (task: TaskRecord) =>
      (!!task.error && isPassingFailure(task.error)) || (isEvaluation(task) && speechRest.isOn());
    if (!this.passes.has(queueName)) return this.getOwnTasks(queueName).some(hasTrouble);
    return [...this.unheard].some(({ taskQueueType }) => taskQueueType === queueName);
  }

  private canSend(): boolean {
    const { authorization, isConnected } = getSession();
    return !!authorization && isConnected;
  }

  private findNext(queueName: string, pass: Pass): TaskRecord | undefined {
    return pass.findNext(this.getOwnTasks(queueName), offlineDocument.isOpen);
  }

  /** Tells the store. What its handlers do wrong must not stop the queue. */
  private announce(action: UnknownAction) {
    try {
      StoreManager.getStore().dispatch(action);
    } catch (error) {
      Logger.log(error);
    }
  }
}

export const BackgroundService = new BackgroundTaskService();
