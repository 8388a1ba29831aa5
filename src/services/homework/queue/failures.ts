import { CODES } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { willPass } from '#/services/apiClient/answers';
import { isEvaluation, isOfUnit } from './kinds';
import type { TaskRecord } from './types';

/** What grants access, after a word that announces it. */
const CREDENTIALS = /((?:token|bearer|secret|key|signature)\W{1,6})(?=[\w.+/=-]*\d)[\w.+/=-]{8,}/gi;
/** A server that is out of order may answer with a whole page. */
const LONGEST_TEXT = 300;

const shorten = (_name: string, value: unknown) =>
  typeof value === 'string' && value.length > LONGEST_TEXT ? `${value.slice(0, LONGEST_TEXT)}…` : value;

/** A failure as a record that can be stored and shown; an error object's own JSON text is empty. */
export function plainError(error: unknown): object | null {
  if (error === null || error === undefined) return null;
  if (typeof error !== 'object') return { message: String(error) };
  const record = error instanceof Error ? { ...error, message: error.message } : error;
  try {
    return JSON.parse(JSON.stringify(record, shorten).replace(CREDENTIALS, '$1…'));
  } catch {
    // It leads back to itself, as the errors of native modules may do.
    const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value);
    return plainError(Object.fromEntries(Object.entries(record).filter(([, value]) => isPlain(value))));
  }
}

/** By the service's code, whether the student doesn't have the homework any more. */
export const isRecall = (code: unknown): boolean =>
  code === CODES.HOMEWORK_RECALLED || code === CODES.USER_HOMEWORK_NOT_EXIST;

/** Whether a recording could not be evaluated because the recognizer didn't start. */
export const isSetUpFailure = (error: unknown): boolean =>
  (error as { isSetUpFailure?: boolean } | null)?.isSetUpFailure === true;

/** Whether the recording or picture to send is gone. */
const isFileMissing = (error: unknown): boolean =>
  (error as { isFileMissing?: boolean } | null)?.isFileMissing === true;

export const isTimeout = (error: unknown): boolean =>
  (error as { problem?: string } | null)?.problem === 'TIMEOUT_ERROR';

/** Whether somebody was there, and said no. */
export const isAnswered = (error: unknown): boolean => !!(error as { status?: number } | null)?.status;

/**
 * Whether a failed run says nothing about the work itself. Queued work also waits for its owner to be let in again: the
 * next ones may well succeed.
 */
export function isPassingFailure(error: unknown): boolean {
  const failure = (error ?? {}) as Partial<ApiError>;
  if (isSetUpFailure(error)) return true;
  if ((failure.code as unknown) === CODES.BACKGROUND_TASK_NOT_READY) return true;
  return failure.status === 401 || failure.status === 403 || willPass(failure);
}

/** Tries after which work counts as refused, and other homework no longer waits for it. */
export const MOST_TRIES = 4;
/** How long a unit's result waits for speech services that can't be reached. */
const LONGEST_WAIT = 24 * 60 * 60 * 1000;

/**
 * Whether speech services have been out of reach for a day, so that a recording is soon given up. The first failure after
 * a weekend doesn't count: the phone has only just found its network.
 */
export const isOverdue = (task: TaskRecord): boolean =>
  isEvaluation(task) && !!task.failingSince && Date.now() - Date.parse(task.failingSince) > LONGEST_WAIT;

/** Whether a failure counts against the work. */
export const isRefusal = (task: TaskRecord, error: unknown): boolean =>
  !isPassingFailure(error) || isOverdue(task);

/** Whether a task that has failed won't ever succeed. A weak network must not cost the student a finished unit. */
export const isRefused = (task: TaskRecord, error: unknown): boolean =>
  isFileMissing(error) || (isRefusal(task, error) && (task.refusalCount ?? MOST_TRIES) >= MOST_TRIES);

/** Whether a task that has failed leaves its queue. The start and the completion of a homework are tried for ever. */
export const isGivenUp = (task: TaskRecord, error: unknown): boolean =>
  isRefused(task, error) && (isOfUnit(task) || isFileMissing(error));
