import { type Homework, page } from '../exercise';
import { media, sentence } from '../text';

/** A word to read aloud: `spoken('太阳 tai4 yang2', 'sun')`. */
const spoken = (text: string, en: string) => {
  const { chars, syllables, audioPath, translation } = sentence(text, en);
  return { chars, syllables, audioPath, translation };
};

/** Sentences and words to read aloud. Some are long, some hold a character twice or one without an initial. */
export const READ_ALOUD: Homework = {
  id: 'readaloud',
  name: 'Read aloud',
  units: [
    page(
      'POKA3',
      { en: 'Read the sentence aloud', zh: '朗读句子' },
      {
        content: sentence(
          '我 wo3 | 去 qu4 | 那儿 na4 er5 | 喝 he1 | 茶 cha2 | 。',
          'I go there to drink tea.',
        ),
      },
    ),
    page(
      'POKA4',
      { en: 'Read the word aloud', zh: '朗读词语' },
      { imagePath: media('sun.png'), content: spoken('太阳 tai4 yang2', 'sun') },
      { content: spoken('天天 tian1 tian1', 'every day') },
      { content: spoken('安 an1', 'peace') },
    ),
    page(
      'POKA3',
      { en: 'Read the long sentence aloud', zh: '朗读长句' },
      {
        content: sentence(
          '星期六 xing1 qi1 liu4 | 我 wo3 | 和 he2 | 朋友 peng2 you3 | 一起 yi4 qi3 | 喝 he1 | 茶 cha2 | ， | 星期天 xing1 qi1 tian1 | 我 wo3 | 在 zai4 | 家 jia1 | 看 kan4 | 书 shu1 | 。',
          'On Saturday I drink tea with my friends, on Sunday I stay at home and read a book.',
        ),
      },
    ),
  ],
};
