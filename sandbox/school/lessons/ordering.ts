import { articlePage, type Homework, page } from '../exercise';
import { media, word, written } from '../text';

const drink = written('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const read = written('我 wo3 | 喜欢 xi3 huan1 | 看 kan4 | 书 shu1', 'I like to read.');
const fish = written('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const tea = written('爸爸 ba4 ba | 喜欢 xi3 huan1 | 茶 cha2', 'Dad likes tea.');
const drunk = written('我 wo3 | 喝 he1 | 了 le | 茶 cha2 | 。', 'I have drunk tea.');
const drunkUp = written('我 wo3 | 把 ba3 | 茶 cha2 | 喝 he1 | 了 le', 'I have drunk up the tea.');
const busy = written('他 ta1 | 说 shuo1 | 他 ta1 | 忙 mang2', 'He says he is busy.');
const hello = written('你好 ni3 hao3', 'Hello!');
const family = written(
  '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。',
  'There are four of us.',
);
const atHome = { sentences: [family, drink, fish], imagePath: media('tea.png') };

/** The words of a sentence are put in order: alone, after another sentence, or with given phrases. */
export const ORDERING: Homework = {
  id: 'ordering',
  name: 'Word order',
  units: [
    page(
      'POEA2',
      { en: 'Put the words in order', zh: '连词成句' },
      { sentence: read },
      { sentence: busy },
      { sentence: hello },
    ),
    page(
      'POEA3',
      { en: 'Say it in another way', zh: '换一种说法' },
      { sourceSentence: drunk, targetSentence: drunkUp },
      { sourceSentence: family, targetSentence: busy },
    ),
    page(
      'POEA4',
      { en: 'Change the sentence', zh: '改句子' },
      { sourceSentence: fish, phrases: [word('爸爸 ba4 ba'), word('茶 cha2')], targetSentence: tea },
      {
        sourceSentence: drink,
        phrases: [word('喜欢 xi3 huan1'), word('看 kan4'), word('书 shu1')],
        targetSentence: read,
      },
    ),
    articlePage(
      'POEB1',
      { en: 'Follow the example', zh: '照例子说' },
      { sentences: [{ words: drink.words.slice(1, -1) }, drink] },
      { phrases: [word('喜欢 xi3 huan1'), word('看 kan4'), word('书 shu1')], sentence: read },
      { phrases: [word('说 shuo1')], sentence: busy },
    ),
    articlePage(
      'POEB2',
      { en: 'Answer with a sentence', zh: '排一排' },
      atHome,
      { sentence: tea },
      { sentence: hello },
    ),
    articlePage(
      'POEB3',
      { en: 'Read, then say it in another way', zh: '读一读，换一种说法' },
      atHome,
      { sourceSentence: drunk, targetSentence: drunkUp },
      { sourceSentence: fish, targetSentence: hello },
    ),
    articlePage(
      'POEB4',
      { en: 'Read, then answer', zh: '读一读，答一答' },
      { sentences: [drink] },
      { sourceSentence: fish, targetSentence: tea },
      { sourceSentence: family, targetSentence: busy },
    ),
  ],
};
