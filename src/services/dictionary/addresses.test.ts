import { expect, test } from 'vitest';

import { addresses } from './addresses';

const nameOf = (address: string) => address.replace(/.*\/fs\/dictionary\//, '');

test.each([
  [addresses.word(['你', '好']), 'word/data/4F60/4F60-597D.json'],
  [addresses.wordOfExercise(['你', '好']), 'word/data/4F60-597D.json'],
  [addresses.letter('好'), 'letter/597D/597D.json'],
  [addresses.wordSound({ chars: ['女'], syllables: ['nü3', ''] }, null), 'word/audio/nv3.mp3'],
  [addresses.word(['A', '/', '?', '好']), 'word/data/A/A%2F%3F597D.json'],
  [addresses.syllableSound('a#%1'), 'pinyin/a%23%251.mp3'],
])('%s', (address, name) => expect(nameOf(address)).toBe(name));
