import { apple, book, card, fish, tea } from '../cards';
import type { Homework } from '../exercise';

const librarian = card(
  '图书馆管理员 tu2 shu1 guan3 guan3 li3 yuan2',
  { en: 'librarian, somebody who lends books in a library' },
  'book.png',
);
const fishes = card('金鱼 jin1 yu2', { en: 'goldfish' }, 'fish.png');
const fishing = card('钓鱼 diao4 yu2', { en: 'fish' }, 'fish.png');

/** Words with pictures and what they mean. Some look alike, some are long. */
export const WORDS: Homework = {
  id: 'wordcards',
  name: 'Words and pictures',
  units: [
    { type: 'B1', data: librarian },
    { type: 'B2', data: { choices: [fish, apple, fishes, tea, librarian], answer: 2 } },
    { type: 'B3', data: { choices: [tea, apple], answer: 1 } },
    { type: 'B3', data: { choices: [book, tea, librarian, fish, fishing, apple], answer: 2 } },
    { type: 'B4', data: { choices: [librarian, fish, fishing, tea, apple, book], answer: 1 } },
  ],
};
