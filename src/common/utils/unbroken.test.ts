import { expect, test } from 'vitest';

import { unbroken } from './unbroken';

test.each([
  ['2026-12-24 17:40', '2026-~12-~24 17:40'],
  ['Dec 11, 2026', 'Dec_11,_2026'],
  ['2026年12月11日 9:05', '2026~年~12~月~11~日 9:05'],
  [null, ''],
])('%s breaks before its time at most', (text, expected) => {
  expect(unbroken(text).replaceAll('\u00a0', '_').replaceAll('\u2060', '~')).toBe(expected);
});
