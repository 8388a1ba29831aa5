import { expect, test } from 'vitest';

import { readContent } from './readContent';

test('null stands for what there is not, and an empty line of a text has no words', () => {
  const content = {
    practiceRole: null,
    order: [null, 1],
    article: { sentences: [{ chars: null, words: null }] },
  };
  expect(readContent(content)).toEqual({ order: [null, 1], article: { sentences: [{ words: [] }] } });
});
