import { expect, test } from 'vitest';

import { system } from '#/platform/system';
import { letterLooks } from './letterLooks';

test.each([
  [{ fontSize: 17 }, 23],
  [{ fontSize: 26 }, 29],
  [{ fontSize: 20, lineHeight: 22 }, 22],
  [{ fontSize: 17, lineHeight: 32 }, 32],
])('with %o a character is whole on an iPhone, and its row as high as elsewhere', (style, row) => {
  const { lineHeight = 0, marginVertical = 0 } = letterLooks(style, undefined).character;
  expect(lineHeight + 2 * Number(marginVertical)).toBe(row);
  if (system.os === 'ios') expect(lineHeight).toBeGreaterThanOrEqual(1.4 * style.fontSize);
});
