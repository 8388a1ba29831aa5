import { expect, test } from 'vitest';

import { blendColor, darken, lighten } from './colors';

test.each([
  ['#ffffff', 'rgba(0,0,0,0.1)', 'rgba(229, 229, 229, 1)'],
  ['#303537', 'rgba(0,0,0,0.4)', 'rgba(28, 31, 33, 0.996078431372549)'],
  ['rgba(255,0,0,0.5)', 'rgba(0,0,0,0)', 'rgba(255, 0, 0, 0.5019607843137255)'],
  [undefined, 'rgba(0,0,0,0.4)', 'rgba(0, 0, 0, 0.4)'],
])('%s under %s looks like %s', (base, overlay, result) => {
  expect(blendColor(base, overlay)).toBe(result);
});

test('lightening and darkening keep the hue', () => {
  expect(lighten('#eea236', 0.2)).toBe('#f3bb6c');
  expect(darken('#19589b', 0.2)).toBe('#14467c');
  expect(lighten('#ffffff', 0.2)).toBe('#ffffff');
  expect(darken('#808080', 0.2)).toBe('#666666');
});
