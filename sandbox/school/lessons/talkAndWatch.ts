import type { Homework } from '../exercise';
import { media, sentence } from '../text';

const ask = sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?');
const order = sentence(
  '我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3 | 。',
  'I would like three apples.',
);
const price = sentence('六 liu4 | 块 kuai4 | 钱 qian2 | 。', 'Six yuan.');
const thank = sentence('谢谢 xie4 xie | ！ | 再见 zai4 jian4 | ！', 'Thank you! Goodbye!');
const count = sentence(
  '你 ni3 | 家 jia1 | 有 you3 | 几 ji3 | 口 kou3 | 人 ren2 | ？',
  'How many people are there in your family?',
);
const family = sentence(
  '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。 | 爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | ， | 妈妈 ma1 ma | 是 shi4 | 医生 yi1 sheng1 | 。',
  'There are four of us. Dad is a teacher, Mum is a doctor.',
);
const fish = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const love = sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1 | 。', 'I love my family.');

/** Dialogues to take part in, texts to listen to, a film. */
export const TALK_AND_WATCH: Homework = {
  id: 'talkandwatch',
  name: 'Talk, listen and watch',
  units: [
    { type: 'F1', hasAids: true, data: { sentences: [ask, order, price, thank] } },
    // The other one has the last word.
    { type: 'F1', hasAids: true, data: { sentences: [count, family, fish, love, thank] } },
    { type: 'G1', hasAids: true, data: { sentences: [family, fish, love] } },
    {
      type: 'H1',
      data: {
        videoPath: media('film.mp4'),
        description: {
          en: 'A day of Mr Wang, who teaches Chinese in Beijing.',
          zh: '王老师在北京教中文，这是他的一天。',
        },
      },
    },
  ],
};
