import { expect, test } from 'vitest';

import { readContent } from './readContent';

test('null stands for what there is not, an empty line of a text has no words, and characters are a list', () => {
  const content = {
    practiceRole: null,
    order: [null, 1],
    article: { sentences: [{ chars: null, words: null }, { words: [{ chars: '喝茶' }] }] },
  };
  expect(readContent(content)).toEqual({
    order: [null, 1],
    article: { sentences: [{ words: [] }, { words: [{ chars: ['喝', '茶'] }] }] },
  });
});
