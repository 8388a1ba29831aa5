import { heardAs } from '../answers';
import { type Homework, page } from '../exercise';
import { media, sentence, word, written } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const apples = sentence(
  '我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3 | 。',
  'Three apples, please.',
);
const order = sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?');
const [fish, tea, book] = [word('鱼 yu2'), word('茶 cha2'), word('书 shu1')];

/** What the classes have behind them: each exercise comes with an answer, the last one with a teacher's reply. */
export const WEEKEND: Homework = {
  id: 'weekend',
  name: 'At the weekend',
  units: [
    {
      type: 'D3',
      hasAids: true,
      data: { sentence: { ...drink, words: drink.words.slice(0, -1) }, otherChoices: [fish, book] },
    },
    {
      ...page(
        'POCA1',
        { en: 'Fill the gaps', zh: '选词填空' },
        {
          article: {
            sentences: [
              written('妈妈 ma1 ma | 喜欢 xi3 huan1 | 吃 chi1 | 鱼 yu2 | 。', 'Mum likes to eat fish.'),
              written('爸爸 ba4 ba | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'Dad likes to drink tea.'),
            ],
          },
          choices: [tea, fish, book],
          answers: [1, 0],
        },
      ),
      handedIn: [{ answer: [fish, book], score: 0.5 }],
    },
    {
      ...page(
        'POKA1',
        { en: 'At the stall', zh: '买苹果' },
        {
          dialogPersons: 2,
          practiceRole: 1,
          dialogs: [
            { role: 0, sentences: [order] },
            { role: 1, sentences: [apples] },
            { role: 0, sentences: [sentence('六 liu4 | 块 kuai4 | 钱 qian2 | 。', 'Six yuan.')] },
            { role: 1, sentences: [sentence('谢谢 xie4 xie | ！', 'Thank you!')] },
          ],
        },
      ),
      handedIn: [
        {
          answer: [
            heardAs(1, '我要三个苹果', '我要十个苹果', media('wo3-yao4-shi2-ge4-ping2-guo3.mp3')),
            heardAs(3, '谢谢', '谢谢', media('xie4-xie.mp3')),
          ],
          score: 0.875,
        },
      ],
    },
    {
      ...page('PSDA1', { en: 'Answer the question', zh: '回答问题' }, { question: order }),
      handedIn: [
        {
          answer: '我要一个茶。',
          score: 0.86,
          comments: {
            comments:
              'A good answer! Only the word before 茶 is another one: tea comes in cups, so we say 一杯茶. 个 is for apples.',
            audioPath: media('wo3-yao4-yi4-bei1-cha2.mp3'),
            unitScreenShot: {
              width: 360,
              height: 260,
              uri: { background: media('reply-page.png'), handwrite: media('reply-strokes.png') },
              handwriteExistence: true,
            },
          },
        },
      ],
    },
  ],
};
