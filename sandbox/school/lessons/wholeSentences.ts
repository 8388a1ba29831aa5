import type { Homework } from '../exercise';
import { sentence, word } from '../text';

const long = sentence(
  '星期六 xing1 qi1 liu4 | 我 wo3 | 和 he2 | 朋友 peng2 you3 | 一起 yi4 qi3 | 喝 he1 | 茶 cha2 | ， | 星期天 xing1 qi1 tian1 | 我 wo3 | 在 zai4 | 家 jia1 | 看 kan4 | 书 shu1 | 。',
  'On Saturday I drink tea with my friends, on Sunday I stay at home and read a book.',
);
const saturday = sentence(
  '星期六 xing1 qi1 liu4 | 我 wo3 | 和 he2 | 朋友 peng2 you3 | 一起 yi4 qi3 | 喝 he1 | 茶 cha2',
  'On Saturday I drink tea with my friends.',
);
const love = sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1', 'I love my family');
const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const teacher = sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');
const fish = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const teaches = sentence('爸爸 ba4 ba | 当 dang1 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');

/** Sentences to repeat, to understand and to put together. Some are long, some hold a word twice. */
export const WHOLE_SENTENCES: Homework = {
  id: 'wholesentences',
  name: 'Whole sentences',
  units: [
    { type: 'D1', hasAids: true, data: long },
    { type: 'D2', data: { choices: [drink, teacher, fish], answer: 2 } },
    { type: 'D2', data: { choices: [teacher, drink, fish, teaches, long], answer: 4 } },
    {
      type: 'D3',
      data: { sentence: saturday, otherChoices: [word('在 zai4'), word('去 qu4'), word('星期 xing1 qi1')] },
    },
    { type: 'D4', data: { sentence: love, otherChoices: [word('我们 wo3 men'), word('我 wo3')] } },
  ],
};
