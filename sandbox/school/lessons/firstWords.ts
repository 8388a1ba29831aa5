import { apple, book, fish, tea, tile } from '../cards';
import type { Homework } from '../exercise';
import { recording, sentence } from '../text';

export const FIRST_WORDS: Homework = {
  id: 'firstwords',
  name: 'First words',
  units: [
    {
      type: 'A4',
      data: {
        audioPath: recording(['hao3']),
        initial: tile('h'),
        final: tile('ao3'),
        otherSyllables: [tile('n'), tile('ai3'), tile('ou3')],
      },
    },
    { type: 'B1', data: apple },
    { type: 'B2', data: { choices: [tea, apple, fish, book], answer: 1 } },
    {
      type: 'D1',
      hasAids: true,
      data: sentence(
        '你好 ni3 hao3 | ！ | 我 wo3 | 叫 jiao4 | 小明 xiao3 ming2 | 。',
        'Hello! My name is Xiaoming.',
      ),
    },
  ],
};
