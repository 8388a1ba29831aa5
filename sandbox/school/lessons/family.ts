import { type Homework, page } from '../exercise';
import { sentence, word } from '../text';

export const FAMILY: Homework = {
  id: 'family',
  name: 'My family',
  units: [
    page(
      'POKA2',
      { en: 'My family', zh: '我的家' },
      {
        paragraphs: [
          {
            sentences: [
              sentence(
                '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。',
                'There are four of us.',
              ),
              sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.'),
            ],
          },
          {
            sentences: [sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1 | 。', 'I love my family.')],
          },
        ],
      },
    ),
    {
      type: 'D4',
      data: {
        sentence: sentence('爸爸 ba4 ba | 看 kan4 | 书 shu1', 'Dad reads a book'),
        otherChoices: [word('茶 cha2')],
      },
    },
    page(
      'POKA3',
      { en: 'Read aloud', zh: '朗读' },
      { content: sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.') },
    ),
    page(
      'PSDA1',
      { en: 'Answer the question', zh: '回答问题' },
      {
        question: sentence(
          '你 ni3 | 家 jia1 | 有 you3 | 几 ji3 | 口 kou3 | 人 ren2 | ？',
          'How many people are there in your family?',
        ),
      },
    ),
  ],
};
