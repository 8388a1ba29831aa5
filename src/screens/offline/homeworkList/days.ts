import { twoDigits } from '#/common/utils/values';
import type { UserHomework } from '#/services/homework/store/types';

/** The day of a time in the device's time zone, such as "2026-12-24"; nothing for what isn't a time. */
export function dayOf(time?: string | null): string | undefined {
  const text = (time ?? '').replace(' ', 'T');
  // A day without an hour would count as midnight in Greenwich, which is the day before in New York.
  const date = new Date(/^\d{4}-\d\d-\d\d$/.test(text) ? `${text}T00:00` : text);
  if (Number.isNaN(date.getTime())) return undefined;
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
}

/** A line of the list: a day, or a homework that is due then. */
export type Entry = { day: string | undefined } | { homework: UserHomework; last: boolean };

/** Homework by the day it is due, the earliest first; what has no day comes last. */
export function listByDay(homeworks: UserHomework[]): Entry[] {
  const groups = new Map<string | undefined, UserHomework[]>();
  for (const homework of homeworks) {
    const day = dayOf(homework.dueDate);
    groups.set(day, [...(groups.get(day) ?? []), homework]);
  }
  const last = '~';
  return [...groups]
    .sort(([a], [b]) => ((a ?? last) < (b ?? last) ? -1 : 1))
    .flatMap(([day, due]) => [
      { day },
      ...due.map((homework, i) => ({ homework, last: i === due.length - 1 })),
    ]);
}
