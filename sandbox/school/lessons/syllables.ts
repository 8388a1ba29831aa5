import { inPinyin, tile } from '../cards';
import type { Homework, Unit } from '../exercise';
import { recording } from '../text';

const listen = (type: 'A1' | 'A2' | 'A3', syllable: string): Unit => ({
  type,
  data: { syllable, audioPath: recording([syllable]) },
});

/** Syllables to hear, to put together and to find again, from the shortest to the longest. */
export const SYLLABLES: Homework = {
  id: 'syllables',
  name: 'First sounds',
  units: [
    listen('A1', 'ma1'),
    listen('A1', 'zhuang1'),
    listen('A2', 'ni3'),
    listen('A2', 'lv4'),
    listen('A3', 'ai4'),
    listen('A3', 'er2'),
    {
      type: 'A4',
      data: {
        audioPath: recording(['zhuang1']),
        initial: tile('zh'),
        final: tile('uang1'),
        // One is there twice.
        otherSyllables: ['ch', 'sh', 'zh', 'uan1', 'ang1', 'uang4', 'iang1', 'ong1'].map(tile),
      },
    },
    {
      type: 'A5',
      data: {
        choices: [
          'tu2 shu1 guan3 guan3 li3 yuan2',
          'tu2 shu1 guan3',
          'shu1 dian4',
          'tu2 shu1',
          'tu2 shu1',
          'shu1',
          'dian4',
        ].map(inPinyin),
        answer: 3,
      },
    },
    { type: 'A6', data: { choices: ['ma1', 'ma3'].map(inPinyin), answer: 1 } },
    { type: 'A6', data: { choices: ['xi1 an1', 'xian1', 'xi1 an1 ren2'].map(inPinyin), answer: 0 } },
  ],
};
