import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_STORAGE_KEY } from '#/common/Constants';
import { DocumentSaver, jsonText, loadDocument } from '#/common/DocumentSaver';
import { insist } from '#/common/utils/waiting';
import { uuid } from '#/platform/uuid';
import { StoreManager } from '#/store/StoreManager';
import { isSameWork } from './kinds';
import { filesOf } from './localFiles';
import type { QueueMap, TaskRecord } from './types';

export const getSession = () => StoreManager.getStore().getState().session;

/** Work belongs to the user who did it. What has no owner is everybody's. */
export const isOwn = ({ userId }: TaskRecord) => !userId || userId === getSession().userId;

/**
 * The queues as the device keeps them, and as the user may see them: without the work of others who use the device.
 *
 * A task's record is replaced when it changes, never written into: saving relies on it. Handlers of our actions change
 * the queues in the middle of a step: after every wait, look at the queue as it is now.
 */
export class TaskQueues {
  protected taskQueueData: QueueMap = {};
  protected isLoaded = false;
  /** Tasks that are done, and stay only until the store has noted it on the device. */
  protected readonly told = new Set<string>();
  private readonly saver = new DocumentSaver(BACKGROUND_TASK_STORAGE_KEY, () => this.toText());

  /** No save comes before this. */
  readonly loading = this.saver.inTurn(async () => {
    const stored = await insist(() => loadDocument<QueueMap>(BACKGROUND_TASK_STORAGE_KEY));
    const early = this.listAll();
    this.taskQueueData = this.restore(stored as QueueMap);
    // What was added meanwhile comes after what waited already.
    for (const task of early) this.push(task);
    this.isLoaded = true;
  });

  updateTask(taskId: string, queueName: string, changes: Partial<TaskRecord>) {
    if (this.changeTask(queueName, taskId, changes)) void this.saveIntoStorage();
  }

  removeTaskById(queueName: string, taskId: string) {
    this.removeTasks(queueName, ({ id }) => id === taskId);
  }

  /** Removes a task that was shown at this place; nothing when another one has taken the place. */
  removeTaskByIndex(queueName: string, index: number, task: TaskRecord) {
    const found = this.getOwnTasks(queueName)[index];
    if (found && this.compareTask(found, task)) this.removeTaskById(queueName, found.id);
  }

  /** Removes what waits of a unit that has to be done again, and of its homework as a whole. */
  removeWorkOn(unitTask: TaskRecord) {
    this.removeTasks(unitTask.taskQueueType, (task) => isSameWork(unitTask, task));
  }

  removeUploadTaskByKey(key: string) {
    this.removeTasks(BACKGROUND_TASK_QUEUE_TYPE.UPLOAD, (task) => task.key === `UPLOAD|${key}`);
  }

  /** Empties the queues of what the user sees in them. */
  removeAllTask() {
    for (const name of Object.keys(this.taskQueueData)) this.removeTasks(name, isOwn);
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
    return structuredClone(this.getOwnTasks(queueName));
  }

  getPendingTaskCountByQueueType(queueName: string): number {
    return this.getOwnTasks(queueName).length;
  }

  isTaskQueueRunning(queueName: string): boolean {
    return this.taskQueueData[queueName]?.isProcessing ?? false;
  }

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

  /** The ids of all tasks, whoever they belong to. The stored ones are among them once `loading` is over. */
  getTaskIds(): string[] {
    return this.listAll().map(({ id }) => id);
  }

  /** The files that work still needs, whoever it belongs to. */
  getFiles(): string[] {
    return this.listAll().flatMap(filesOf);
  }

  /** The files that the work of other users still needs. */
  getFilesOfOthers(): string[] {
    return this.listAll()
      .filter((task) => !isOwn(task))
      .flatMap(filesOf);
  }

  /** Puts a task that was lost back in its place: before all that was added later. */
  putBack(task: TaskRecord) {
    this.push(task);
    const { queueList = [] } = this.taskQueueData[task.taskQueueType] ?? {};
    const isLater = ({ addedTime = '' }: TaskRecord) => addedTime > (task.addedTime ?? '');
    const place = queueList.findIndex(isLater);
    if (place !== -1) queueList.splice(place, 0, ...queueList.splice(-1));
    void this.saveIntoStorage();
  }

  async saveQueue(queueName: string, queueList: TaskRecord[]) {
    const queue = this.taskQueueData[queueName];
    if (!queue) return;
    queue.queueList = queueList;
    await this.saveIntoStorage();
  }

  /** Completes when all is written, which a full disk may put off for long. */
  saveIntoStorage(): Promise<void> {
    return this.saver.save();
  }

  protected getOwnTasks(queueName: string): TaskRecord[] {
    const tasks = this.taskQueueData[queueName]?.queueList ?? [];
    return tasks.filter((task) => isOwn(task) && !this.told.has(task.id));
  }

  protected push(task: TaskRecord) {
    const { taskQueueType } = task;
    this.taskQueueData[taskQueueType] ??= { taskQueueType, isProcessing: false, queueList: [] };
    this.taskQueueData[taskQueueType].queueList.push(task);
  }

  /** Gives the changed task; nothing when it isn't there any more. */
  protected changeTask(queueName: string, taskId: string, changes: Partial<TaskRecord>) {
    const { queueList = [] } = this.taskQueueData[queueName] ?? {};
    const index = queueList.findIndex(({ id }) => id === taskId);
    const found = queueList[index];
    if (!found) return undefined;
    const task = { ...found, ...changes };
    queueList[index] = task;
    return task;
  }

  private removeTasks(queueName: string, isMeant: (task: TaskRecord) => boolean) {
    const { queueList = [] } = this.taskQueueData[queueName] ?? {};
    const kept = queueList.filter((task) => !isMeant(task));
    if (kept.length < queueList.length) void this.saveQueue(queueName, kept);
  }

  private listAll(): TaskRecord[] {
    return Object.values(this.taskQueueData).flatMap(({ queueList }) => queueList);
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
    const queues = Object.entries(this.taskQueueData).map(([name, { queueList, ...queue }]) => {
      const rest = JSON.stringify(queue).slice(1);
      return `${JSON.stringify(name)}:{"queueList":[${queueList.map(jsonText)}],${rest}`;
    });
    return `{${queues}}`;
  }
}
