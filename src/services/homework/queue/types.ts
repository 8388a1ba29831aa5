import type { SpeechReference } from '#/services/speech/types';

/**
 * One piece of work that the device owes the teaching service. Tasks read back from the device are plain
 * records, so whoever handles a task goes by its fields, never by its class.
 */
export type TaskRecord = {
  id: string;
  taskType: string;
  taskQueueType: string;
  /** What the work is about, kept with the task. */
  data?: unknown;
  /** False while a unit's result waits for the speech evaluations of that unit. */
  isReady?: boolean;
  /** The store's copy of work on a unit: whether that had a result before, which stays if this is refused. */
  isRepeat?: boolean;
  status?: number;
  /** The latest failure. */
  error?: unknown;
  /** What came of the work, until the store of its owner has noted it. */
  response?: unknown;
  /** Failed runs so far. */
  retryCount?: number;
  /** Those of them that say something about the work, not only about the way to the service. */
  refusalCount?: number;
  /** Those that took too long. */
  timeoutCount?: number;
  /** When its first run failed. */
  failingSince?: string;
  ownerId?: string;
  ownerType?: number;
  /** A readable name of the task's subject; several tasks may share one. */
  key?: string;
  addedTime?: string;
  /** Whose work it is: it is only sent while this user is signed in. */
  userId?: string;

  apiMethod?: string;
  apiUrl?: string;
  jsonData?: unknown;

  userHomeworkId?: string;
  unitId?: string;

  dialogIndex?: number;
  sentenceIndex?: number;
  unitType?: string;
  /** The local path of a recording. */
  file?: string;
  /** What the student was to say. */
  reference?: SpeechReference;
  /** The unit's whole content. It goes to the store with a new recording and isn't kept here. */
  unitData?: unknown;
};

export type QueueRecord = {
  taskQueueType: string;
  isProcessing: boolean;
  /** The oldest task first. */
  queueList: TaskRecord[];
  lastStartRunTime?: string;
};

export type QueueMap = Record<string, QueueRecord>;
