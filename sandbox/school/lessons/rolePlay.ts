import { TEXT_MARK_TYPE } from '../../../src/common/Constants';
import { type Homework, page } from '../exercise';
import { type Sentence, sentence } from '../text';

const hello = sentence('你好 ni3 hao3 | ！', 'Hello!');
const goodbye = sentence('再见 zai4 jian4 | ！', 'Goodbye!');
const order = sentence('你 ni3 | 要 yao4 | 喝 he1 | 什么 shen2 me | ？', 'What would you like to drink?');
const tea = sentence('我 wo3 | 要 yao4 | 喝茶 he1 cha2 | 。', 'I would like tea.');
const water = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 水 shui3 | 。', 'I like to drink water.');

/** The words are to be used by whoever makes up the line. */
const prompted = (line: Sentence, ...keywords: string[]) => ({
  ...line,
  words: line.words.map((word) => ({
    ...word,
    ...(keywords.includes(word.chars.join('')) && { command: TEXT_MARK_TYPE.KEYWORD }),
  })),
});

/** Dialogues in which the student makes up his lines. */
export const ROLE_PLAY: Homework = {
  id: 'roleplay',
  name: 'Play a role',
  units: [
    page(
      'PSKA1',
      { en: 'Order a drink', zh: '点喝的' },
      {
        dialogPersons: 2,
        practiceRole: 1,
        practiceType: 1,
        dialogs: [
          { role: 0, sentences: [hello, order] },
          { role: 1, sentences: [prompted(tea, '喝茶'), prompted(water, '喜欢', '水')] },
          { role: 0, sentences: [goodbye] },
          { role: 1, sentences: [goodbye] },
        ],
      },
      {
        dialogPersons: 3,
        practiceRole: 2,
        practiceType: 2,
        nickNames: { 0: '妈妈', 1: '王老师', 2: '小明同学' },
        description: {
          sentences: [
            sentence(
              '妈妈 ma1 ma | 和 he2 | 老师 lao3 shi1 | 在 zai4 | 喝 he1 | 茶 cha2 | 。',
              'Mum and the teacher are having tea.',
            ),
          ],
        },
        dialogs: [
          { role: 0, sentences: [hello] },
          { role: 1, sentences: [hello] },
          { role: 2, sentences: [hello] },
          { role: 1, sentences: [order] },
          { role: 2, sentences: [water] },
        ],
      },
      {
        dialogPersons: 2,
        practiceRole: 100,
        practiceType: 1,
        dialogs: [
          { role: 0, sentences: [prompted(order, '喝')] },
          { role: 1, sentences: [prompted(tea, '喝茶')] },
        ],
      },
    ),
  ],
};
