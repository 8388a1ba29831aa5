import { recorded } from '../cards';
import type { Homework } from '../exercise';
import { sentence, word } from '../text';

const weekend = sentence(
  '星期六 xing1 qi1 liu4 | 我 wo3 | 和 he2 | 朋友 peng2 you3 | 一起 yi4 qi3 | 喝 he1 | 茶 cha2 | ， | 星期天 xing1 qi1 tian1 | 我 wo3 | 在 zai4 | 家 jia1 | 看 kan4 | 书 shu1 | 。',
  'On Saturday I drink tea with my friends, on Sunday I stay at home and read a book.',
);
const teacher = sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');
const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2', 'I like to drink tea');
const words = (...texts: string[]) => texts.map((text) => word(text));

/** Pinyin from its pieces, sentences from their words, and words in the gaps of a sentence. */
export const PINYIN_AND_GAPS: Homework = {
  id: 'pinyinandgaps',
  name: 'Pinyin and gaps',
  units: [
    { type: 'I1', data: recorded('老师 lao3 shi1') },
    { type: 'I1', data: recorded('图书馆管理员 tu2 shu1 guan3 guan3 li3 yuan2') },
    {
      type: 'I2',
      data: {
        words: teacher.words,
        answers: words('老师 lao3 shi1'),
        choices: words('医生 yi1 sheng1', '老师 lao3 shi1', '学生 xue2 sheng1'),
      },
    },
    {
      type: 'I2',
      data: {
        words: weekend.words,
        // One is there twice.
        answers: words('我 wo3', '朋友 peng2 you3', '喝 he1', '我 wo3', '看 kan4'),
        choices: words(
          '看 kan4',
          '我 wo3',
          '吃 chi1',
          '朋友 peng2 you3',
          '喝 he1',
          '我 wo3',
          '老师 lao3 shi1',
        ),
      },
    },
    { type: 'I5', data: { sentence: drink, otherChoices: words('鱼 yu2', '我 wo3') } },
    { type: 'I5', data: { sentence: weekend } },
  ],
};
