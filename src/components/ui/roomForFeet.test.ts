import type { TextStyle } from 'react-native';
import { expect, test } from 'vitest';

import { roomForFeet } from './roomForFeet';

const low = { fontSize: 60, lineHeight: 64 };

test.each<[string, TextStyle, TextStyle | undefined]>([
  ['a low line', low, { paddingBottom: 20, marginBottom: -20 }],
  [
    'one with its own space',
    { ...low, margin: 9, paddingVertical: 5 },
    { paddingBottom: 20, marginBottom: -6 },
  ],
  ['one with space enough', { ...low, padding: 20 }, undefined],
  ['a high line', { ...low, lineHeight: 84 }, undefined],
  ['a box that is seen', { ...low, backgroundColor: 'red' }, undefined],
  ['a box of a fixed height', { ...low, height: 64 }, undefined],
])('letters of %s have room for their feet, and nothing below moves', (_, style, room) => {
  expect(roomForFeet(style)).toEqual(room);
});

test('a text that needs no room for feet has the spare, too', () => {
  expect(roomForFeet({ padding: 20 }, 0.125)).toEqual({ paddingBottom: 20.125, marginBottom: -0.125 });
});
