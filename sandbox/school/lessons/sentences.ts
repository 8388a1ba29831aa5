import type { Homework } from '../exercise';
import { sentence, word } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const fish = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const family = sentence(
  '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。',
  'There are four of us.',
);
const like = word('喜欢 xi3 huan1', { en: 'to like' });

/** Words and sentences: a rule explained, words put in order, a phrase put in its place. */
export const SENTENCES: Homework = {
  id: 'sentences',
  name: 'Words and sentences',
  units: [
    {
      type: 'E1',
      data: {
        subject: like,
        description: {
          en: 'It stands before what somebody likes, be it a thing or something to do.',
          zh: '后面可以是名词，也可以是动词。',
        },
        examples: [drink, fish],
      },
    },
    { type: 'E2', data: { words: drink.words.slice(0, -1) } },
    { type: 'E3', data: { phrase: like, sentence: drink } },
    { type: 'E3', data: { phrase: word('有 you3'), sentence: family } },
  ],
};
