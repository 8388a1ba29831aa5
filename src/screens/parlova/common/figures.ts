import type { PracticePlan } from './PlanApi';

/** How far the book is done, in percent. */
export const completionOf = ({ completedCount = 0, numOfStudies = 0 }: Partial<PracticePlan>) =>
  numOfStudies > 0 ? Math.floor((completedCount * 100) / numOfStudies) : 0;

/** 90 minutes are 1.5 hours, 120 are 2. */
export const hoursOf = ({ timeSpent = 0 }: Partial<PracticePlan>) =>
  timeSpent % 60 === 0 ? String(timeSpent / 60) : (timeSpent / 60).toFixed(1);

/** The days that a book takes when one studies so often a week. */
export const daysFor = (numOfStudies: number, perWeek: number) => Math.ceil((numOfStudies * 7) / perWeek);

export type DayState = 'free' | 'todo' | 'done' | 'missed';

export function stateOfDay(
  day: number,
  today: number,
  studyDays: number[],
  learnedDays: number[] = [],
): DayState {
  if (!studyDays.includes(day)) return 'free';
  if (day > today) return 'todo';
  return learnedDays.includes(day) ? 'done' : 'missed';
}
