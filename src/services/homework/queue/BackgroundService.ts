import type { UnknownAction } from 'redux';

import {
  BACKGROUND_TASK_QUEUE_TYPE,
  BACKGROUND_TASK_STORAGE_KEY,
  BACKGROUND_TASK_TYPE,
} from '#/common/Constants';
import { DocumentSaver, jsonText, loadDocument } from '#/common/DocumentSaver';
import { Logger } from '#/common/Logger';
import { uuid } from '#/platform/uuid';
import { StoreManager } from '#/store/StoreManager';
import { offlineDocument } from '../store/offlineDocument';
import { BackgroundTaskActionTypes } from './actionTypes';
import type { createExecutor } from './executors';
import { isPassingFailure, isSetUpFailure, plainError } from './failures';
import type { QueueMap, QueueRecord, TaskRecord } from './types';

const TICK = 5000;
/** Failures of a task that nobody is told of. */
const SILENT_FAILURES = 3;

type NewTask = Partial<TaskRecord> & Pick<TaskRecord, 'taskType' | 'taskQueueType'>;

const now = () => new Date().toISOString();
const getSession = () => StoreManager.getStore().getState().session;
const copy = <T extends object>(record: T): T => JSON.parse(jsonText(record));

/** Work belongs to the user who did it. What has no owner is everybody's. */
export const isOwn = ({ userId }: TaskRecord) => !userId || userId === getSession().userId;

const isEvaluation = ({ taskType }: TaskRecord) => taskType === BACKGROUND_TASK_TYPE.RECOGNIZE_AUDIO;

/** Whether two tasks are about the same unit, or one of them about the whole homework of the other. */
const isSameWork = (one: TaskRecord, other: TaskRecord) =>
  !!one.userHomeworkId &&
  one.userHomeworkId === other.userHomeworkId &&
  (!one.unitId || !other.unitId || one.unitId === other.unitId);

/**
 * The work that the device still owes the teaching service, in queues that survive the app's end. A task stays in
 * its queue until a run has succeeded or somebody removes it. `docs/homework-offline.md` follows one on its way.
 *
 * A task's record is replaced when it changes, never written into. Handlers of our actions change the queues in
 * the middle of a step: after every wait, look at the queue as it is now.
 */
class BackgroundTaskService {
  private taskQueueData: QueueMap = {};
  private isLoaded = false;
  private timer: ReturnType<typeof setInterval> | undefined;
  /** The queues whose latest pass hasn't ended, also when processing was stopped meanwhile. */
  private readonly passes = new Set<string>();
  private stops = 0;
  private readonly saver = new DocumentSaver(BACKGROUND_TASK_STORAGE_KEY, () => this.toText());

  /** No save comes before this. */
  private readonly loading = this.saver.inTurn(() => this.load());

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
      if (this.passes.has(name) || !this.findNext(name)) continue;
      this.passes.add(name);
      queue.isProcessing = true;
      queue.lastStartRunTime = now();
      void this.processTaskOneByOne(name)
        // The task that failed keeps the failure and is first in the next pass.
        .catch(Logger.log)
        .then(() => {
          this.passes.delete(name);
          queue.isProcessing = false;
          return this.saveIntoStorage();
        });
    }
  }

  /** One pass: task after task until the queue is empty or one fails. Only evaluations wait for the recognizer. */
  async processTaskOneByOne(queueName: string): Promise<void> {
    const { stops } = this;
    const queue = this.taskQueueData[queueName];
    let canEvaluate = true;
    const goesOn = () =>
      queue === this.taskQueueData[queueName] &&
      stops === this.stops &&
      this.canSend() &&
      this.findNext(queueName, canEvaluate);
    while (goesOn())
      try {
        await this.processFirstTask(queueName, canEvaluate);
      } catch (error) {
        if (!isSetUpFailure(error)) throw error;
        canEvaluate = false;
      }
  }

  async processFirstTask(queueName: string, canEvaluate = true): Promise<unknown> {
    const head = this.findNext(queueName, canEvaluate);
    if (!head) return undefined;
    const isHead = (task: TaskRecord) => this.compareTask(task, head);
    // The answer may have come in an earlier pass, when its owner's store couldn't be told.
    const outcome = 'response' in head ? {} : await this.runTask(queueName, head);
    const task = this.replaceTask(queueName, isHead, outcome);
    // Whoever has removed the task during its run doesn't expect to hear of it.
    if (!task) return undefined;
    const { response, ...done } = task;
    const canTell = isOwn(task) && (offlineDocument.isOpen || !isEvaluation(task));
    if (!canTell) {
      await this.saveIntoStorage();
      return response;
    }
    const tell = () => this.announce({ type: BackgroundTaskActionTypes.TASK_DONE, task: done, response });
    if (isEvaluation(task)) {
      // Its result is nowhere but in the store: that has to be written before the task is forgotten.
      tell();
      await offlineDocument.write();
      await this.removeTasks(queueName, isHead);
    } else {
      // The service has it: an app that is killed now must not send it again.
      await this.removeTasks(queueName, isHead);
      tell();
    }
    return response;
  }

  /** Gives what changes in a task that has succeeded; notes and tells a failure. */
  private async runTask(queueName: string, given: TaskRecord): Promise<Partial<TaskRecord>> {
    const executor = this.processSingleTaskByType({ ...given });
    try {
      const response = await executor.run();
      return { response, retryCount: executor.task.retryCount };
    } catch (reason) {
      const error = plainError(reason);
      const retryCount = (executor.task.retryCount ?? 0) + 1;
      const refusalCount = (given.refusalCount ?? 0) + Number(!isPassingFailure(error));
      const isGiven = (task: TaskRecord) => this.compareTask(task, given);
      const task = this.replaceTask(queueName, isGiven, { error, retryCount, refusalCount });
      void this.saveIntoStorage();
      if (task && retryCount > SILENT_FAILURES && isOwn(task))
        this.announce({ type: BackgroundTaskActionTypes.TASK_FAILURE, task, error });
      throw reason;
    }
  }

  /** Given in `assemble.ts`: those who do the work use the queues themselves. */
  processSingleTaskByType!: typeof createExecutor;

  appendTask(given?: NewTask | null) {
    if (!given?.taskQueueType) return;
    // A session may end by itself in the middle of the work.
    const userId = given.userId ?? getSession().userId ?? offlineDocument.owner ?? undefined;
    const task: TaskRecord = { ...given, id: given.id || uuid(), addedTime: now(), userId };
    this.push(task);
    this.announce({ type: BackgroundTaskActionTypes.ADD_TASK, task });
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

  updateTask(taskId: string, queueName: string, changes: Partial<TaskRecord>) {
    if (this.replaceTask(queueName, ({ id }) => id === taskId, changes)) void this.saveIntoStorage();
  }

  removeTaskById(queueName: string, taskId: string) {
    void this.removeTasks(queueName, ({ id }) => id === taskId);
  }

  /** Removes a task that was shown at this place; nothing when another one has taken the place. */
  removeTaskByIndex(queueName: string, index: number, task: TaskRecord) {
    const found = this.getOwnTasks(queueName)[index];
    if (found && this.compareTask(found, task)) this.removeTaskById(queueName, found.id);
  }

  /** Removes what waits of a unit that has to be done again, and of its homework as a whole. */
  removeWorkOn(unitTask: TaskRecord) {
    void this.removeTasks(unitTask.taskQueueType, (task) => isSameWork(unitTask, task));
  }

  removeUploadTaskByKey(key: string) {
    void this.removeTasks(BACKGROUND_TASK_QUEUE_TYPE.UPLOAD, (task) => task.key === `UPLOAD|${key}`);
  }

  /** Empties the queues of what the user sees in them. */
  removeAllTask() {
    for (const name of Object.keys(this.taskQueueData)) void this.removeTasks(name, isOwn);
  }

  /** Empties the queues of everybody's work. */
  clearAllTask() {
    this.taskQueueData = {};
    void this.saveIntoStorage();
  }

  removeUnusedKey(queues: QueueMap): QueueMap {
    return Object.fromEntries(Object.entries(queues).filter(([, queue]) => queue?.queueList?.length > 0));
  }

  compareTask(one?: TaskRecord | null, other?: TaskRecord | null): boolean {
    return !!one?.id && one.id === other?.id;
  }

  getPendingTaskByQueueType(queueName: string): TaskRecord[] {
    return this.getOwnTasks(queueName).map(copy);
  }

  getPendingTaskCountByQueueType(queueName: string): number {
    return this.getOwnTasks(queueName).length;
  }

  isTaskQueueRunning(queueName: string): boolean {
    return this.taskQueueData[queueName]?.isProcessing ?? false;
  }

  /** The queues as the user may see them: without the work of others who use the device. */
  getCurrentExecutingData(): QueueMap {
    return Object.fromEntries(
      Object.entries(this.taskQueueData).map(([name, queue]) => [
        name,
        { ...queue, queueList: this.getPendingTaskByQueueType(name) },
      ]),
    );
  }

  getCurrentTaskCount(): number {
    return Object.keys(this.taskQueueData).reduce(
      (count, name) => count + this.getPendingTaskCountByQueueType(name),
      0,
    );
  }

  /** The ids of all tasks, whoever they belong to, once the stored ones have been read. */
  async getTaskIds(): Promise<string[]> {
    await this.loading;
    return Object.values(this.taskQueueData).flatMap(({ queueList }) => queueList.map(({ id }) => id));
  }

  /** A speech evaluation that a unit's result still waits for. */
  findRecognitionOf({ taskQueueType, userHomeworkId, unitId }: TaskRecord): TaskRecord | undefined {
    return this.getOwnTasks(taskQueueType).find(
      (task) => isEvaluation(task) && task.userHomeworkId === userHomeworkId && task.unitId === unitId,
    );
  }

  saveQueue(queueName: string, queueList: TaskRecord[]): Promise<void> {
    const queue = this.taskQueueData[queueName];
    if (!queue) return Promise.resolve();
    queue.queueList = queueList;
    return this.saveIntoStorage();
  }

  saveIntoStorage(): Promise<void> {
    return this.saver.save();
  }

  private canSend(): boolean {
    const { authorization, isConnected } = getSession();
    return !!authorization && isConnected;
  }

  private getOwnTasks(queueName: string): TaskRecord[] {
    return this.taskQueueData[queueName]?.queueList.filter(isOwn) ?? [];
  }

  /**
   * The oldest task, except that a sentence recorded again after a result lets that result wait no longer. While
   * nothing can be evaluated, or the results not be kept, evaluations stay behind with all later work on the same.
   */
  private findNext(queueName: string, canEvaluate = true): TaskRecord | undefined {
    const evaluates = canEvaluate && offlineDocument.isOpen;
    const behind: TaskRecord[] = [];
    for (const task of this.getOwnTasks(queueName)) {
      const next = (task.isReady === false && this.findRecognitionOf(task)) || task;
      const waits = isEvaluation(next) && !evaluates;
      if (!waits && !behind.some((earlier) => isSameWork(earlier, task))) return next;
      behind.push(task);
    }
    return undefined;
  }

  private push(task: TaskRecord) {
    const { taskQueueType } = task;
    this.taskQueueData[taskQueueType] ??= { taskQueueType, isProcessing: false, queueList: [] };
    this.taskQueueData[taskQueueType].queueList.push(task);
  }

  private replaceTask(
    queueName: string,
    isMeant: (task: TaskRecord) => boolean,
    changes: Partial<TaskRecord>,
  ) {
    const queueList = this.taskQueueData[queueName]?.queueList ?? [];
    const index = queueList.findIndex(isMeant);
    const found = queueList[index];
    if (!found) return undefined;
    const task = { ...found, ...changes };
    queueList[index] = task;
    return task;
  }

  private removeTasks(queueName: string, isMeant: (task: TaskRecord) => boolean): Promise<void> {
    const queueList = this.taskQueueData[queueName]?.queueList ?? [];
    const kept = queueList.filter((task) => !isMeant(task));
    return kept.length < queueList.length ? this.saveQueue(queueName, kept) : Promise.resolve();
  }

  /** Tells the store. What its handlers do wrong must not stop the queue. */
  private announce(action: UnknownAction) {
    try {
      StoreManager.getStore().dispatch(action);
    } catch (error) {
      Logger.log(error);
    }
  }

  private async load() {
    let stored: QueueMap = {};
    try {
      stored = this.restore(await loadDocument<QueueMap>(BACKGROUND_TASK_STORAGE_KEY));
    } catch (error) {
      Logger.log(error);
    }
    const early = Object.values(this.taskQueueData).flatMap(({ queueList }) => queueList);
    this.taskQueueData = stored;
    // What was added meanwhile comes after what waited already.
    for (const task of early) this.push(task);
    this.isLoaded = true;
  }

  private restore(stored: QueueMap): QueueMap {
    const queues = Array.isArray(stored) ? {} : this.removeUnusedKey(stored);
    for (const queue of Object.values(queues)) {
      queue.isProcessing = false;
      queue.queueList = queue.queueList.filter(Boolean).map((task) => ({ ...task, id: task.id || uuid() }));
    }
    return queues;
  }

  private toText(): string {
    const queues = Object.entries(this.taskQueueData).map(
      ([name, { queueList, ...queue }]: [string, QueueRecord]) => {
        const rest = JSON.stringify(queue).slice(1);
        return `${JSON.stringify(name)}:{"queueList":[${queueList.map(jsonText)}],${rest}`;
      },
    );
    return `{${queues}}`;
  }
}

export const BackgroundService = new BackgroundTaskService();
