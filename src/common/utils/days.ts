/**
 * A day of the calendar, such as "2026-03-10": without a clock or a time zone. These texts compare like the days that
 * they name. `new Date(day)` is one of UTC, and so yesterday in New York: it only serves for counting.
 */
export type Day = string;

const DAY_LENGTH = 24 * 60 * 60 * 1000;

/** The day that a date has on the student's clock. */
export const dayOf = (date: Date): Day =>
  [
    String(date.getFullYear()).padStart(4, '0'),
    String(date.getMonth() + 1).padStart(2, '0'),
    String(date.getDate()).padStart(2, '0'),
  ].join('-');

export const today = (): Day => dayOf(new Date());

/** Noon on the student's clock. Nearly everywhere it is the same day in UTC. */
export const noonOf = (day: Day): Date => {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return new Date(year, month - 1, date, 12);
};

export const addDays = (day: Day, days: number): Day =>
  new Date(Date.parse(day) + days * DAY_LENGTH).toISOString().slice(0, 10);

/** The day as people read and the service gets it: "2026/3/10". */
export const slashed = (day: Day): string => day.split('-').map(Number).join('/');
