import { expect, test } from 'vitest';

import { completionOf, daysFor, hoursOf, stateOfDay } from './figures';

test('a plan’s figures', () => {
  expect(
    [
      [29, 50],
      [1, 3],
      [12, 12],
      [0, 0],
    ].map(([completedCount, numOfStudies]) => completionOf({ completedCount, numOfStudies })),
  ).toEqual([58, 33, 100, 0]);
  expect([0, 90, 100, 120].map((timeSpent) => hoursOf({ timeSpent }))).toEqual(['0', '1.5', '1.7', '2']);
  expect([3, 4, 5, 6, 7].map((perWeek) => daysFor(30, perWeek))).toEqual([70, 53, 42, 35, 30]);
  expect(daysFor(29, 7)).toBe(29);
  const onWednesday = [0, 1, 2, 3, 4, 5, 6].map((day) => stateOfDay(day, 3, [1, 3, 5], [1]));
  expect(onWednesday).toEqual(['free', 'done', 'free', 'missed', 'free', 'todo', 'free']);
});
