import { expect, test } from 'vitest';

import { readContent } from './readContent';

test('null stands for what there is not, an empty line of a text has no words, and characters are a list of texts', () => {
  const content = {
    practiceRole: null,
    order: [null, 1],
    article: {
      sentences: [
        { chars: null, words: null },
        { words: [{ chars: '喝茶' }, { chars: 10, syllables: [1, 'ling2'] }] },
      ],
    },
  };
  expect(readContent(content)).toEqual({
    order: [null, 1],
    article: {
      sentences: [
        { words: [] },
        { words: [{ chars: ['喝', '茶'] }, { chars: ['1', '0'], syllables: ['1', 'ling2'] }] },
      ],
    },
  });
});
