import { type Homework, page } from '../exercise';
import { sentence } from '../text';

const big = { char: '大', syllable: 'da4' };
const drink = sentence('我 wo3 | 喝 he1 | 茶 cha2', 'I drink tea');

/** Characters to be written, and a row of exercises that counts as one. */
export const WRITING: Homework = {
  id: 'writing',
  name: 'Write characters',
  units: [
    { type: 'C1', data: big },
    {
      type: 'CP',
      data: {
        units: [
          { unitType: 'C1', data: { char: '茶', syllable: 'cha2' } },
          { unitType: 'E2', data: { words: drink.words } },
          { unitType: 'C1', data: { char: '书', syllable: 'shu1' } },
        ].map(({ unitType, data }) => ({ unitType, data: JSON.stringify(data) })),
      },
    },
    page(
      'POLA1',
      { en: 'Write the character', zh: '写一写' },
      { ...big, writeCount: 1 },
      { char: '喜', syllable: 'xi3', writeCount: 3 },
    ),
  ],
};
