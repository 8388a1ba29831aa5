import { expect, test } from 'vitest';

import { LevenshteinAligner } from './LevenshteinAligner';

const same = (i: number, j: number, letter: string) => ({ i, j, op: 'M', letter, from: letter, to: letter });

test.each([
  ['', '', 0, []],
  ['ABC', 'abc', 0, [same(0, 0, 'a'), same(1, 1, 'b'), same(2, 2, 'c')]],
  // Two replaced letters, not one left out and one put in.
  [
    'ab',
    'ba',
    2,
    [
      { i: 0, j: 0, op: 'S', from: 'a', to: 'b' },
      { i: 1, j: 1, op: 'S', from: 'b', to: 'a' },
    ],
  ],
  [
    'abc',
    'abxc',
    1,
    [same(0, 0, 'a'), same(1, 1, 'b'), { i: 2, j: 2, op: 'I', letter: 'x' }, same(2, 3, 'c')],
  ],
  ['abc', 'ac', 1, [same(0, 0, 'a'), { i: 1, op: 'D', letter: 'b' }, same(2, 1, 'c')]],
  ['', 'x', 1, [{ i: 0, j: 0, op: 'I', letter: 'x' }]],
  ['x', '', 1, [{ i: 0, op: 'D', letter: 'x' }]],
])('aligns "%s" with "%s"', (first, second, cost, path) => {
  const aligner = new LevenshteinAligner().process(first, second);
  expect(aligner.reconstructPath()).toEqual(path);
  expect(aligner.totalCost()).toBe(cost);
});

test('finds the stretch that fits best, also after a longer pair of texts', () => {
  const aligner = new LevenshteinAligner({ type: 'substring' }).process('a longer text', 'another text');
  aligner.process('bc', 'abcdbc');
  expect(aligner.reconstructPath()).toEqual([same(0, 1, 'b'), same(1, 2, 'c')]);
  expect(aligner.totalCost()).toBe(0);
});

test('settings change what is compared and what it costs', () => {
  const operations = (aligner: LevenshteinAligner) =>
    aligner
      .process('Ab', 'ab')
      .reconstructPath()
      .map(({ op }) => op)
      .join('');
  const aligner = new LevenshteinAligner({ caseSensitive: true });
  expect(operations(aligner)).toBe('SM');
  expect(operations(aligner.set('matchCost', 3))).toBe('DIM');
  expect(aligner.totalCost()).toBe(2);
  expect(operations(aligner.set('deleteCost', 5))).toBe('SM');
  expect(operations(aligner.set('MAX_LEN', 1))).toBe('S');
});

test('an insertion is priced with the letters around it', () => {
  const seen = new Set<string>();
  new LevenshteinAligner()
    .set('insertCost', (letter, before = '-', after = '-') => {
      seen.add(before + letter + after);
      return 1;
    })
    .process('ab', 'x');
  expect([...seen]).toEqual(['-xa', 'axb', 'bx-']);
});
