import type { TaskRecord } from '../queue/types';

/** The status of a homework: the service's own values, and below zero what the lists show of unsent work. */
export const StatusEnum = {
  ToDo: 0,
  Doing: 1,
  Done: 2,
  ToReview: 3,
  History: 4,
  Pending: -1,
  PendingWithError: -2,
  PendingSubmitting: -3,
} as const;

/** The status of a task's copy in the store. */
export const TaskStatusEnum = { New: 0, Done: 1, Error: -1 } as const;

export type RecordSetting = Partial<
  Record<'showPinYin' | 'showTranslate' | 'playExample' | 'continuousPlay', number>
>;

/** A sentence of a unit: its turn or paragraph, and its place in there. */
export type SentencePlace = { dialogIndex?: number; sentenceIndex?: number };

/** The evaluation of one recorded sentence, kept until the unit's result is rebuilt from it. */
export type StoredEvaluation = SentencePlace & { file?: string; response: unknown };

/** What is owed if the app ends while a result is still being judged. Nobody waits for it, and no queue has it. */
export type NotedWork = { tasks: TaskRecord[]; unitData: unknown };

/** A unit of a homework as the service sends it, with the store's own fields. */
export type UserHomeworkUnit = {
  userHomeworkUnitId: string;
  homeworkUnitId: string;
  homeworkId: string;
  unitType: string;
  /** The unit's content, or its JSON text. */
  data?: unknown;
  childUnitIndex?: number | null;
  startOn?: string | null;
  /** A unit with an end time counts as done. */
  endOn?: string | null;
  score?: number | string | null;
  answer?: string | null;
  files?: string | null;
  pinyin?: unknown;
  translation?: unknown;
  cover?: string;
  /** When the student has gone through a wrong answer again. */
  reviewedOn?: string | null;
  tasks?: TaskRecord[];
  noted?: NotedWork;
  speechAudioRecognizeResponse?: StoredEvaluation[];
};

/** A homework assigned to the student as the service sends it, with the store's own two fields. */
export type UserHomework = {
  userHomeworkId: string;
  homeworkId: string;
  homeworkAssignmentId?: string;
  name?: string;
  dueTime?: string;
  dueDate?: string;
  overdue?: boolean;
  status: number;
  units: UserHomeworkUnit[];
  completedUnitCount?: number;
  correctUnitCount?: number;
  totalUnitCount?: number;
  subjectiveUnitCount?: number;
  /** Copies of the tasks that start and complete the homework. */
  tasks?: TaskRecord[];
  /** What the lists show: follows the task copies. */
  localStatus?: number;
};

/** A homework as the lists show it. */
export type HomeworkSummary = Omit<UserHomework, 'homeworkAssignmentId' | 'status' | 'units' | 'tasks'> & {
  homeworkAssignmentId: string;
  /** Unknown while its completion waits on the device. */
  status?: number;
  /** From 0 to 1; null until the teacher has graded it. */
  avgScore?: number | null;
  /** When it was handed in, as the service writes it. */
  endOn?: string;
};

export type OfflineStorageState = {
  userHomeworks: Record<string, UserHomework>;
  recordSetting: RecordSetting;
  /** Packages that wait for their download, in order, each once. */
  undoneHomeworkList: string[];
  /** Packages downloaded since the app started. */
  homeworkDone: string[];
  isDownloading: boolean;
  /** Homework that was recalled or handed in while a package was on its way, the latest last. */
  removedHomeworks?: string[];
};

/** What the device keeps of the store. */
export type OfflineDocument = Partial<Pick<OfflineStorageState, 'userHomeworks' | 'recordSetting'>>;

declare module '#/store/types' {
  interface ServiceSlices {
    offlineStorage: OfflineStorageState;
  }
}
