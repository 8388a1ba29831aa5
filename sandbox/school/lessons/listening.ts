import { book, fish, inPinyin, tea } from '../cards';
import type { Homework } from '../exercise';

export const LISTENING: Homework = {
  id: 'listening',
  name: 'Listen well',
  units: [
    {
      type: 'A5',
      data: {
        choices: ['cha2', 'yu2', 'ping2 guo3', 'shu1'].map(inPinyin),
        answer: 2,
      },
    },
    { type: 'B4', data: { choices: [fish, book, tea], answer: 0 } },
  ],
};
