import { formatTime } from '#/platform/dates';

/** When something was last said: "Mar 10 14:32". */
export const shortTime = (time: string) => formatTime(time, 'MMM D HH:mm');

/** "Mar 10, 2026" */
export const longDate = (time: string) => formatTime(time, 'll');

/** "MAR 10, 2026 2:30:47 PM" */
export const dayLabel = (time: string, locale: string) => formatTime(time, 'll LTS', locale).toUpperCase();

const PAUSE = 10 * 60 * 1000;
const dayOf = (time = '') => new Date(time).toDateString();

export const isSameDay = (one?: string, other?: string) => dayOf(one) === dayOf(other);

/** Whether a message says its time: the first of a day, and the first after a pause. */
export function showsTime(time: string | undefined, before: string | undefined) {
  if (!before) return true;
  const pause = Date.parse(time ?? '') - Date.parse(before);
  return !Number.isNaN(pause) && (!isSameDay(time, before) || pause > PAUSE);
}
