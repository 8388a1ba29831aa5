import { expect, test } from 'vitest';

import { getDeductPoints, getWrongChars } from './spokenScore';

const counts = { substitutions: 0, inserts: 0, deletes: 0 };

test.each([
  ['one wrong and one added character', { nodeArray: [], ...counts, substitutions: 1, inserts: 1 }, 2, -2],
  ['more added than the sentence has', { nodeArray: [], ...counts, inserts: 8 }, 4, -8],
  ['no mistake', { nodeArray: [], ...counts }, 0, 0],
  ['a failed evaluation', { error: 'No speech.' }, 4, -4],
  ['an evaluation that is still to come', { nodeArray: [], wordResultArray: [] }, 4, -4],
  ['no evaluation', undefined, 4, -4],
])('counts the characters of a sentence with %s', (_, result, wrongChars, deductPoints) => {
  const answer = { chars: '你好，再见～', result };
  expect(getWrongChars(answer)).toEqual({ totalChars: 4, wrongChars });
  expect(getDeductPoints(answer)).toEqual({ totalChars: 4, deductPoints });
});
