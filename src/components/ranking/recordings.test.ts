import { expect, test } from 'vitest';

import { recordingsOf } from './recordings';

test('what can be heard of a classmate', () => {
  const sentences = JSON.stringify([{ audioPath: 'c' }, {}, { audioPath: 'd' }, { audioPath: 'e' }]);
  const files = '["a","b"]';
  expect(recordingsOf({ unitType: 'POKA1', files, answer: sentences })).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(recordingsOf({ unitType: 'poka3', files, answer: '{"audioPath":"f"}' })).toEqual(['f']);
  expect(recordingsOf({ files: null, answer: '{broken' })).toEqual([]);
});
