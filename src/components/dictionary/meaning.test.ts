import { expect, test } from 'vitest';

import { meaningOf } from './meaning';

test.each([
  [[['good; fine', '好; 不错']], 'good(好); fine(不错)'],
  [[['good; fine; well', '好']], 'good(好); fine; well'],
  [[['good', '好; 不错']], 'good(好)'],
  [[[': time: noon', '']], 'time: noon'],
  [
    [
      ['good', '好'],
      ['to like', ''],
    ],
    'good(好); to like',
  ],
])('%j reads "%s"', (meanings, text) => {
  const semantics = meanings.map(([en = '', zh = '']) => ({ meaning: { en, zh } }));
  expect(meaningOf({ characteristic: { en: '', zh: '' }, semantics })).toBe(text);
});
