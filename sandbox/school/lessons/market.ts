import { heardAs } from '../answers';
import { type Homework, page } from '../exercise';
import { sentence, word } from '../text';

/** A dialogue for two. */
export const BUYING_APPLES = {
  title: { en: 'Buying apples', zh: '买苹果' },
  dialogs: [
    {
      role: 0,
      sentences: [sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?')],
    },
    {
      role: 1,
      sentences: [
        sentence('你好 ni3 hao3 | ！', 'Hello!'),
        sentence('我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3 | 。', 'I would like three apples.'),
      ],
    },
    { role: 0, sentences: [sentence('六 liu4 | 块 kuai4 | 钱 qian2 | 。', 'Six yuan.')] },
    {
      role: 1,
      sentences: [sentence('谢谢 xie4 xie | ！ | 再见 zai4 jian4 | ！', 'Thank you! Goodbye!')],
    },
  ],
};

export const MARKET: Homework = {
  id: 'market',
  name: 'At the market',
  units: [
    {
      ...page('POKA1', BUYING_APPLES.title, {
        dialogPersons: 2,
        practiceRole: 1,
        dialogs: BUYING_APPLES.dialogs,
      }),
      handedIn: [
        { answer: [heardAs(1, '你好'), heardAs(2, '我要三个苹果'), heardAs(4, '谢谢再见')], score: 1 },
      ],
    },
    {
      type: 'D3',
      data: {
        sentence: sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2', 'I like to drink tea'),
        otherChoices: [word('鱼 yu2'), word('书 shu1')],
      },
    },
    {
      ...page(
        'POCA3',
        { en: 'Right or wrong?', zh: '对还是错？' },
        {
          question: sentence('苹果 ping2 guo3 | 是 shi4 | 水果 shui3 guo3 | 。', 'Apples are fruit.'),
          answer: true,
        },
        {
          question: sentence('茶 cha2 | 是 shi4 | 水果 shui3 guo3 | 。', 'Tea is a fruit.'),
          answer: false,
        },
      ),
      handedIn: [true, false].map((answer) => ({ answer, score: 1 })),
    },
  ],
};
