/** The days of a weekly plan, which is stored as one bit for each day from 0, Sunday, to 6. */
export function getWeekDays(mask: number) {
  const selectedDays = [0, 1, 2, 3, 4, 5, 6].filter((day) => mask & (1 << day));
  return { selectedDays, numPerWeek: selectedDays.length };
}

export const toDaysInWeek = (days: Iterable<number>) => [...days].reduce((bits, day) => bits | (1 << day), 0);
