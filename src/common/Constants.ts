// Values that several parts of the app share. What travels to or from the service, is stored on the
// device or appears in unit data is part of that format: never change such a value.

/** What a screen's view load is about. */
export const ENTITY_TYPE = {
  PORTAL: 'portal',
  ACCOUNT: 'account',
  CONVERSATION: 'conversation',
} as const;
export type EntityType = (typeof ENTITY_TYPE)[keyof typeof ENTITY_TYPE];

/** The `code` of an `ApiError` that the app handles; any other failure is shown by its message. */
export const CODES = {
  MISSING_EMAIL: -3,
  HOMEWORK_RECALLED: -4,
  ACCOUNT_NOT_EXIST: 100,
  EXIST_ACCOUNT: 103,
  USER_HOMEWORK_UNIT_NOT_EXIST: 123,
  USER_HOMEWORK_NOT_EXIST: 124,
  /** Never sent by the service: a unit's result was not ready in time to be submitted. */
  BACKGROUND_TASK_NOT_READY: -1000,
} as const;

// Keys of documents in the device's storage.
export const BACKGROUND_TASK_STORAGE_KEY = 'BACKGROUND_TASK_STORAGE_KEY';
export const OFFLINE_STORAGE_KEY = 'OFFLINE_STORAGE_KEY';
/** The newest app version that the upgrade prompt has announced. */
export const NOTIFIED_VERSION_STORAGE_KEY = 'NOTIFIED_VERSION_STORAGE_KEY';

/** The `taskType` of a queued task: it chooses the executor. */
export const BACKGROUND_TASK_TYPE = {
  API_CALL: 'API_CALL',
  UNIT_API_CALL: 'UNIT_API_CALL',
  UPDATE_UNIT_RESULT: 'UPDATE_UNIT_RESULT',
  UNIT_UPLOAD: 'UNIT_UPLOAD',
  RESTART_UNIT: 'RESTART_UNIT',
  RECOGNIZE_AUDIO: 'RECOGNIZE_AUDIO',
  COMPLETE_HOMEWORK: 'COMPLETE_HOMEWORK',
  START_HOMEWORK: 'START_HOMEWORK',
} as const;

/** The `taskQueueType` of a task, and the keys of the stored queues. */
export const BACKGROUND_TASK_QUEUE_TYPE = {
  NORMAL: 'NORMAL TASK',
  UPLOAD: 'UPLOAD TASK',
} as const;

/** Search while typing: milliseconds after the last keystroke, and the fewest characters. */
export const AUTO_SEARCH = {
  TIMEOUT_MIN: 1000,
  LENGTH_MIN: 3,
} as const;

export const PRIMARY_COLOR = '#19589b';
export const SECONDARY_COLOR = '#eea236';

/** The user id of a guest, who doesn't count as signed in. */
export const USER_GUEST = 'guest';

/** The `callUpApp` parameter of a link that opens the app. */
export const CALL_UP_APP_TYPE = {
  UNKNOWN: 0,
  EMAIL_LOGIN: 2,
  ACTIVATE_ACCOUNT: 3,
  PLAZZO: 4,
} as const;

/** Paths on the file server, as references in the service's data write them. */
export const FILE_STORAGE = {
  ROOT_PATH: '~/fs/',
  TEMP_PATH: '~/fs/temp/',
  PINYIN_PATH: '~/fs/dictionary/pinyin/',
} as const;

/** Paths below the app's documents folder. */
export const LOCAL_FILE_STORAGE = {
  /** Copies of server files under the same paths, and unpacked homework; emptied at sign-out. */
  ROOT_PATH: '/fs/',
  /** Recordings and other files that a unit or a room makes. */
  TEMP_PATH: '/fs/temp/',
  PARLOVA_ROOT_PATH: '/fs/users/parlova/',
} as const;

/** Marks of a run of text; they combine as bits. The letter is the one the mark-up writes. */
export const TEXT_MARK_TYPE = {
  PLAIN_TEXT: 1,
  /** h */
  HIGHLIGHT: 2,
  /** i: a typed answer box */
  INPUT: 4,
  /** u */
  UNDERLINE: 8,
  /** b */
  BOLD: 16,
  /** p: an answer typed in the sheet at the bottom */
  POP_INPUT: 32,
  /** c: an icon in place of the text */
  ICON: 64,
  /** s: kept in the data but not shown */
  SKIP: 128,
  /** k */
  KEYWORD: 256,
  /** t */
  TYPO: 512,
  /** m: a misspelt character to be corrected */
  MISSPELT: 1024,
  /** n: a number with its Chinese form */
  NUMBER: 2048,
  /** e: a wrong character with its correction */
  ERRORLETTER: 4096,
  /** w: a handwritten answer box */
  WRITE_INPUT: 8192,
} as const;

/** Marks of a whole sentence; they combine as bits. */
export const SENTENCE_MARK_TYPE = {
  PLAIN_TEXT: 1,
  /** c */
  ALIGN_CENTER: 2,
  /** r */
  ALIGN_RIGHT: 4,
  /** i */
  LEFT_INDENT: 8,
  /** d */
  DIALOG: 16,
} as const;

/** What a field of an article holds. */
export const FIELD_TYPE = {
  CHARSFIELD: 0,
  IMAGEFIELD: 1,
  AUDIOFIELD: 2,
} as const;

/** The name of each kind of field, at the index of its `FIELD_TYPE`. */
export const FIELD_TYPE_MAP_ARRAY = ['CharsField', 'ImageField', 'AudioField'] as const;

/** The `columnTypes` of a table; a kind that isn't an image is laid out as text. */
export const TABLE_COLUMN_TYPE = {
  UNKNOWN: 0,
  TEXT: 1,
  IMAGE: 2,
} as const;

/** A new password: a letter, a digit, and 8 characters of any kind in all. */
export const PASSWORD_REGEX = /^(?=.*[A-Za-z])(?=.*[0-9]).{8,}$/s;

export const HOMEWORK_RESULT_GRADE = {
  /** a score of 100 */
  PERFECT: "It's Perfect",
  /** from 90 */
  EXCELLENT: 'Excellent !',
  /** from 70 */
  GOOD: 'Very Good',
  PITY: 'What a Pity',
} as const;
