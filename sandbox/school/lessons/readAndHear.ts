import { apple, book, fish, recorded, tea } from '../cards';
import type { Homework } from '../exercise';
import { sentence, word } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const love = sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1 | 。', 'I love my family.');
const family = sentence(
  '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。 | 爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | ， | 妈妈 ma1 ma | 是 shi4 | 医生 yi1 sheng1 | 。',
  'There are four of us. Dad is a teacher, Mum is a doctor.',
);
const librarian = recorded('图书馆管理员 tu2 shu1 guan3 guan3 li3 yuan2');
const jobs = ['学生 xue2 sheng1', '老师 lao3 shi1', '医生 yi1 sheng1', '律师 lv4 shi1'].map(recorded);
const pictures = [tea, fish, apple, book].map(({ imagePath }) => imagePath);

/** What is heard or read belongs to a picture, a word or an answer. Of each kind an easy one and an odd one. */
export const READ_AND_HEAR: Homework = {
  id: 'readandhear',
  name: 'Read, hear and choose',
  units: [
    { type: 'I3', data: { audioPath: apple.audioPath, choices: pictures, answer: 2 } },
    {
      type: 'I3',
      data: { audioPath: drink.audioPath, choices: [...pictures, ...pictures].slice(1, 6), answer: 3 },
    },
    { type: 'I4', data: { choices: jobs, answer: 2 } },
    { type: 'I4', data: { choices: [...jobs, librarian, ...jobs.slice(1, 2)], answer: 1 } },
    { type: 'I6', data: { words: drink.words, answer: tea, choices: [fish, tea, book] } },
    { type: 'I6', data: { words: love.words, answer: word('我 wo3'), choices: [librarian, word('我 wo3')] } },
    { type: 'I7', data: tea },
    { type: 'I7', data: librarian },
    {
      type: 'I8',
      data: { text: family, question: { en: 'What is Dad', zh: '爸爸是做什么的' }, choices: jobs, answer: 1 },
    },
    {
      type: 'I8',
      data: {
        question: { en: 'Who helps people find a book', zh: '谁帮人找书' },
        choices: [...jobs, librarian],
        answer: 4,
      },
    },
  ],
};
