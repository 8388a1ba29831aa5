import { expect, test } from 'vitest';

import { reasonOf } from './attempt';
import { deductionOf, gradeOf, percentOf } from './figures';
import { cutByKeywords } from './freeTurns';

const said = (chars: number, mistakes: number) => ({
  chars: '我'.repeat(chars),
  result: { nodeArray: [], substitutions: mistakes, inserts: 0, deletes: 0 },
});

test.each([
  [40, 17, 58, 'What a Pity'],
  [1000, 304, 70, 'Very Good'],
  [1000, 306, 69, 'What a Pity'],
  [40, 3, 93, 'Excellent !'],
  [10, 12, 0, 'What a Pity'],
  [0, 0, 0, 'What a Pity'],
  [4, 0, 100, "It's Perfect"],
])('of %i characters %i are wrong', (chars, mistakes, percent, grade) => {
  expect(percentOf([said(chars, mistakes)])).toBe(percent);
  expect(gradeOf(percent).text).toBe(grade);
});

test.each([
  [3, 40, '-7.5'],
  [23, 80, '-28.8'],
  [2, 8, '-25.0'],
  [0, 40, '0.0'],
  [0, 0, '0.0'],
])('%i mistakes in %i characters cost their share', (mistakes, total, shown) => {
  expect(deductionOf(said(total, mistakes), total).join('')).toBe(shown);
});

test.each([
  [{ message: 'Access denied.', code: 7 }, '(Access denied., 7)'],
  [{ message: '{"desc":"too short","code":68}', code: 1 }, '(too short, 68)'],
  [{ message: '' }, undefined],
])('says why a recording could not be judged: %o', (error, reason) => {
  expect(reasonOf(error)).toBe(reason);
});

test.each([
  ['我想喝茶', ['茶', '喝茶'], '我想[喝茶]'],
  ['喝茶喝水', ['喝', '茶'], '[喝][茶][喝]水'],
  ['再见', ['喝茶', ''], '再见'],
])('marks the keywords of %s', (text, keywords, marked) => {
  const pieces = cutByKeywords(text, keywords);
  expect(pieces.map(({ text, isKeyword }) => (isKeyword ? `[${text}]` : text)).join('')).toBe(marked);
});
