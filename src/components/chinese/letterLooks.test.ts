import { PixelRatio } from 'react-native';
import { expect, test, vi } from 'vitest';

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

test('what a line takes back on an iPhone follows the text size, also when that is changed meanwhile', () => {
  const margin = () => Number(letterLooks({ fontSize: 26 }, undefined).character.marginVertical ?? 0);
  const before = margin();
  vi.spyOn(PixelRatio, 'getFontScale').mockReturnValue(2 * PixelRatio.getFontScale());
  expect(margin()).toBe(2 * before);
});
