import { expect, test } from 'vitest';

import { scrollFor, scrollForOne } from './scrollFor';

const part = (top: number, height = 40) => ({ top, bottom: top + height });

test.each([
  ['what is in view stays', [part(200)], 200],
  ['what lies below comes up to the end', [part(480)], 225],
  ['what lies above comes down', [part(120)], 115],
  ['what is too high shows its beginning', [part(250, 900)], 245],
  ['of what is too high, that part is in view which matters most', [part(250, 900), part(800)], 545],
  ['nothing moves where that part is in view already', [part(100, 900), part(300)], 200],
  ['what isn’t there moves nothing', [], 200],
])('%s', (_, parts, place) => {
  expect(scrollFor(parts, 200, 300)).toBe(place);
});

test('one of several is enough; else the first comes', () => {
  expect(scrollForOne([part(900), part(210)], 200, 300)).toBe(200);
  expect(scrollForOne([part(900), part(600)], 200, 300)).toBe(645);
});
