import { CODES } from '#/common/Constants';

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

/** Whether a recording could not be evaluated because the recognizer didn't start. */
export const isSetUpFailure = (error: unknown): boolean =>
  (error as { isSetUpFailure?: boolean } | null)?.isSetUpFailure === true;

/** Statuses of a service that is busy, being restarted or out of reach behind somebody's sign-in page. */
const PASSING_STATUSES: unknown[] = [401, 403, 408, 429, 502, 503, 504, 511];

/** Whether a failed run says nothing about the work itself. The next ones may well succeed. */
export function isPassingFailure(error: unknown): boolean {
  const { code, status, problem, isOffline } = (error ?? {}) as Record<string, unknown>;
  if (isOffline || isSetUpFailure(error)) return true;
  // Without a status the service wasn't reached; without a problem either, the call couldn't even be made.
  return code === CODES.BACKGROUND_TASK_NOT_READY || (status ? PASSING_STATUSES.includes(status) : !!problem);
}
