import { type Homework, page } from '../exercise';
import { sentence } from '../text';

const hello = sentence('你好 ni3 hao3 | ！', 'Hello!');
const goodbye = sentence('再见 zai4 jian4 | ！', 'Goodbye!');
const order = sentence('你 ni3 | 要 yao4 | 喝 he1 | 什么 shen2 me | ？', 'What would you like to drink?');
const tea = sentence('我 wo3 | 要 yao4 | 喝 he1 | 茶 cha2 | 。', 'I would like tea.');
const water = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 水 shui3 | 。', 'I like to drink water.');

/** Dialogues and texts to speak, each with an easy one and an odd one. */
export const SPEAKING: Homework = {
  id: 'speaking',
  name: 'Speak up',
  units: [
    page(
      'POKA1',
      { en: 'A cup of tea', zh: '喝茶' },
      {
        dialogPersons: 2,
        practiceRole: 0,
        dialogs: [
          { role: 0, sentences: [hello] },
          { role: 1, sentences: [order] },
          { role: 0, sentences: [tea] },
          { role: 1, sentences: [goodbye] },
        ],
      },
      {
        dialogPersons: 3,
        practiceRole: 100,
        nickNames: { 0: '妈妈', 2: '王老师' },
        description: {
          sentences: [
            sentence(
              '妈妈 ma1 ma | 和 he2 | 老师 lao3 shi1 | 在 zai4 | 喝 he1 | 茶 cha2 | 。',
              'Mum and the teacher are having tea.',
            ),
          ],
        },
        dialogs: [
          { role: 0, sentences: [hello, order] },
          { role: 2, sentences: [hello, tea] },
          { role: 1, sentences: [hello] },
          { role: 2, sentences: [water, goodbye] },
        ],
      },
    ),
    page(
      'POKA2',
      { en: 'Tea at home', zh: '妈妈的茶' },
      { paragraphs: [{ sentences: [tea] }] },
      {
        paragraphs: [
          { sentences: [hello, water, tea] },
          {
            sentences: [
              sentence(
                '妈妈 ma1 ma | 爱 ai4 | 喝 he1 | 茶 cha2 | ， | 爸爸 ba4 ba | 爱 ai4 | 喝 he1 | 水 shui3 | ， | 我 wo3 | 也 ye3 | 爱 ai4 | 喝 he1 | 水 shui3 | 。',
                'Mum loves tea, Dad loves water, and so do I.',
              ),
              goodbye,
            ],
          },
        ],
      },
      { paragraphs: [{ sentences: [order] }, { sentences: [water, goodbye] }] },
    ),
  ],
};
