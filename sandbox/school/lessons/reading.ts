import { SENTENCE_MARK_TYPE } from '../../../src/common/Constants';
import { articlePage, type Homework } from '../exercise';
import { media, misspelt, type Sentence, sentence, word } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const teacher = sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');
const fish = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const order = sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?');
const apples = sentence(
  '我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3 | 。',
  'I would like three apples.',
);

/** A line of a dialogue: one speaker stands at the left, the other at the right. */
const says = (role: 'a' | 'b', line: Sentence) => ({
  ...line,
  sentenceCommand: SENTENCE_MARK_TYPE.DIALOG,
  sentenceCommandSetting: { role },
});

/** 查 was written where 茶 belongs. */
const wrongTea = misspelt('查|茶 cha2 | cha2');
const withWrongTea = drink.words.map((each) => (each.chars[0] === '茶' ? wrongTea : each));

const recorded = { audioPath: media('article.mp3') };
const printed = { imagePath: media('article.png') };
const gaps = {
  article: { sentences: [drink, fish] },
  choices: [word('鱼'), word('茶'), word('书')],
  answers: [1, 0],
};

/** Exercises about something that stands above them: each kind of it once. */
export const READING: Homework = {
  id: 'reading',
  name: 'Read and answer',
  units: [
    articlePage(
      'POCB1',
      { en: 'Right or wrong?', zh: '对还是错？' },
      { sentences: [says('a', order), says('b', apples)] },
      { question: drink, answer: false },
      { question: apples, answer: true },
    ),
    articlePage('POCC2', { en: 'Listen: right or wrong?', zh: '听一听，对还是错？' }, recorded, {
      question: teacher,
      answer: false,
    }),
    articlePage(
      'POEB2',
      { en: 'Say it in the right order', zh: '排一排' },
      { sentences: [drink, fish], imagePath: media('tea.png') },
      { sentence: drink },
    ),
    articlePage(
      'POEB1',
      { en: 'Follow the example', zh: '照例子说' },
      { sentences: [{ words: drink.words.slice(1, -1) }, drink] },
      { phrases: [word('喜欢 xi3 huan1'), word('鱼 yu2')], sentence: fish },
    ),
    articlePage(
      'POCB3',
      { en: 'Find the wrong characters', zh: '找错别字' },
      { sentences: [{ words: withWrongTea, translation: drink.translation }] },
      { choices: withWrongTea, answers: [withWrongTea.indexOf(wrongTea)] },
    ),
    articlePage(
      'PSAH2',
      { en: 'Talk about the text', zh: '说一说课文' },
      {
        htmlContent: [drink, teacher, fish, apples].map(({ chars }) => `<p>${chars.join('')}</p>`).join(''),
      },
      { question: order },
    ),
    articlePage(
      'POCC1',
      { en: 'A day of Teacher Wang', zh: '王老师的一天' },
      { ...recorded, ...printed },
      gaps,
    ),
    articlePage('POCX4', { en: 'Read and fill the gaps', zh: '读一读，填一填' }, printed, gaps),
  ],
};
