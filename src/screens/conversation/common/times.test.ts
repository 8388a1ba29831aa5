import { expect, test } from 'vitest';

import { showsTime } from './times';

test('a message says its time when a day begins, and after more than ten minutes', () => {
  const at = (...time: [hours: number, minutes: number, seconds?: number]) =>
    new Date(2026, 2, 10, ...time).toISOString();
  const cases: [time: string | undefined, before: string | undefined, shows: boolean][] = [
    [at(12, 10), at(12, 0), false],
    [at(12, 10, 1), at(12, 0), true],
    [at(24, 1), at(23, 59), true],
    [at(12, 0), undefined, true],
    [at(12, 0), 'soon', false],
    ['soon', at(12, 0), false],
  ];
  for (const [time, before, shows] of cases) expect(showsTime(time, before)).toBe(shows);
});
