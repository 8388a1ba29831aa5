import { book, fish, tea, tile } from '../cards';
import type { Homework } from '../exercise';
import { recording } from '../text';

export const LISTENING: Homework = {
  id: 'listening',
  name: 'Listen well',
  units: [
    {
      type: 'A5',
      data: {
        choices: [['cha2'], ['yu2'], ['ping2', 'guo3'], ['shu1']].map((syllables) => ({
          syllables: syllables.map(tile),
          audioPath: recording(syllables),
        })),
        answer: 2,
      },
    },
    { type: 'B4', data: { choices: [fish, book, tea], answer: 0 } },
  ],
};
