import { addDays, type Day } from '#/common/utils/days';
import type { Range, StudyDay } from './StatsApi';

/** A week or a month. Both days belong to it. */
type Period = Range & { name: string };

export type Point = { x: string; y: number; label: string };

/** One point for each period, in their order. */
export type Series = Record<'times' | 'pages' | 'days' | 'accuracys', Point[]>;

const monthAndDay = (day: Day) => day.slice(5);

/** From Monday to Sunday; the first week begins with the range. The last one may end after it. */
export function getWeekDate({ startOn, endOn }: Range): Period[] {
  const weeks: Period[] = [];
  for (let first = startOn; first <= endOn; ) {
    const sunday = addDays(first, (7 - new Date(first).getUTCDay()) % 7);
    weeks.push({ startOn: first, endOn: sunday, name: `${monthAndDay(first)}\n${monthAndDay(sunday)}` });
    first = addDays(sunday, 1);
  }
  return weeks;
}

/** Whole months, also where the range begins or ends within one. */
export function getMonthDate({ startOn, endOn }: Range): Period[] {
  const months: Period[] = [];
  for (let first = `${startOn.slice(0, 7)}-01`; first <= endOn; ) {
    const next = `${addDays(first, 31).slice(0, 7)}-01`;
    months.push({ startOn: first, endOn: addDays(next, -1), name: first.slice(0, 7).replace('-', '/') });
    first = next;
  }
  return months;
}

/** 60 seconds stay seconds, and 60 minutes stay minutes: only what is beyond them is carried over. */
export function wordDuration(seconds: number): string {
  const carry = (value: number) =>
    (value > 60 ? [Math.floor(value / 60), value % 60] : [0, value]) as [number, number];
  const [allMinutes, restSeconds] = carry(seconds);
  const [hours, minutes] = carry(allMinutes);
  return `${hours ? `${hours}h` : ''}${minutes ? `${minutes}mins` : ''}${restSeconds}s`;
}

const whole = (figure: number | string) => Math.trunc(Number(figure)) || 0;
const sum = (days: StudyDay[], name: Exclude<keyof StudyDay, 'studyDate'>) =>
  days.reduce((total, day) => total + whole(day[name]), 0);

export function seriesOf(days: readonly StudyDay[], periods: readonly Period[]): Series {
  const series: Series = { times: [], pages: [], days: [], accuracys: [] };
  for (const { startOn, endOn, name: x } of periods) {
    const own = days.filter(({ studyDate }) => {
      const day = studyDate.replaceAll('/', '-');
      return day >= startOn && day <= endOn;
    });
    const time = sum(own, 'studyTime');
    const pages = sum(own, 'studyPage');
    const scored = sum(own, 'scoreCount');
    // In hundredths of a percent, so that 1 of 6 isn't 16.669999999999998%.
    const accuracy = scored ? Math.round((sum(own, 'rightCount') / scored) * 10_000) : 0;
    series.times.push({ x, y: time, label: wordDuration(time) });
    series.pages.push({ x, y: pages, label: String(pages) });
    series.days.push({ x, y: own.length, label: String(own.length) });
    series.accuracys.push({ x, y: accuracy / 10_000, label: accuracy ? `${accuracy / 100}%` : '0' });
  }
  return series;
}
