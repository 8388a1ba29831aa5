import type { Homework } from '../exercise';
import { media } from '../text';

const day = { en: 'A day of Teacher Wang', zh: '王老师的一天' };
const article = { audioPath: media('article.mp3'), imagePath: media('article.png') };

/** Answers that are drawn with a finger. Each kind has an easy one first, then an odd one. */
export const DRAWING: Homework = {
  id: 'drawing',
  name: 'Draw by hand',
  units: [
    {
      type: 'PSLX2',
      data: {
        title: { en: 'Circle what can be eaten.', zh: '圈出能吃的东西。' },
        imageData: [{ imagePath: media('fish.png') }],
        referenceAnswers: [{ text: '鱼' }],
      },
    },
    {
      type: 'PSLX1',
      data: {
        title: day,
        article,
        chineseChars: { chars: ['书', '茶'] },
        splitCount: 2,
        referenceAnswers: [{ text: '看书' }, { text: '喝茶', image: media('tea.png') }],
      },
    },
    {
      // Four places don't fit into a row, and only the second character has a reference answer.
      type: 'PSLX1',
      data: {
        chineseChars: { chars: ['水', '鱼'] },
        splitCount: 4,
        referenceAnswers: [{}, { image: media('fish.png') }],
      },
    },
    {
      // One place has no picture.
      type: 'PSLX2',
      data: {
        title: day,
        article,
        imageData: [{ imagePath: media('book.png') }, { imagePath: null }, { imagePath: media('week.png') }],
        referenceAnswers: [{ text: '看书', image: media('book.png') }],
      },
    },
  ],
};
