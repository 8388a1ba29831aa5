import { apple, book, fish, tea } from '../cards';
import { articlePage, type Homework, page } from '../exercise';
import { media, recording, sentence, word, written } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const fond = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const teacher = sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');
const order = sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?');
const silent = written('你 ni3 | 呢 ne | ？', 'And you?');
const cup = media('tea.png');
const heard = { audioPath: media('article.mp3') };
const like = word('喜欢 xi3 huan1', { en: 'to like' });
const formatted = (...lines: { chars: string[] }[]) =>
  lines.map(({ chars }) => `<p>${chars.join('')}</p>`).join('');

/** Answers in one's own words, which a teacher judges. Each kind has an easy one and an odd one. */
export const OPEN_ANSWERS: Homework = {
  id: 'openanswers',
  name: 'In your own words',
  units: [
    page(
      'PSAB2',
      { en: 'Write and say what you like to drink', zh: '写一写，说一说：你喜欢喝什么？' },
      { article: { imagePath: cup, sentences: [drink, silent] } },
      { article: { imagePath: '', sentences: [drink, silent, fond] } },
    ),
    page(
      'PSAB1',
      { en: 'Say it about yourself', zh: '说一说你自己' },
      { article: { imagePath: cup, sentences: [drink] } },
      { article: { imagePath: '', sentences: [drink, { words: null }, fond] } },
    ),
    {
      type: 'PSAB3',
      hasAids: true,
      data: {
        title: { en: 'Write it about yourself', zh: '写一写你自己' },
        singleUnits: [drink, fond, teacher].map((line) => ({
          article: { imagePath: cup, sentences: [line, silent] },
        })),
        referenceAnswers: [{ text: '我喜欢喝水。' }, { image: media('fish.png') }, { text: '我是学生。' }],
      },
    },
    page(
      'PSAB4',
      { en: 'Answer with these phrases', zh: '用这些词语回答' },
      { article: { sentences: [drink, silent] }, phrases: [like, word('喝 he1', { en: 'to drink' })] },
      {
        phrases: [word('学 xue2', { en: 'to learn' }), word('学习 xue2 xi2', { en: 'to study' })],
      },
    ),
    page(
      'PSAC1',
      { en: 'Listen, then write with these phrases', zh: '听一听，用这些词语写' },
      { article: heard, phrases: [like] },
      { article: heard, phrases: [like, word('也 ye3', { en: 'also' }), like] },
    ),
    page(
      'PSAC2',
      { en: 'Listen, then write what you heard about', zh: '听一听，写一写' },
      { article: heard },
      { article: {} },
    ),
    articlePage(
      'PSDC2',
      { en: 'Listen, then write an answer', zh: '听一听，再写回答' },
      heard,
      { imagePath: cup, question: order },
      { imagePath: '', question: order },
    ),
    {
      type: 'PSDC3',
      hasAids: true,
      data: {
        title: { en: 'Listen, then say your answer', zh: '听一听，再说回答' },
        article: heard,
        singleUnits: [
          { imagePath: cup, question: order },
          // It is heard alone.
          { imagePath: '', question: { ...order, sentenceCommand: 0 } },
        ],
        referenceAnswers: [{ text: '我要一杯茶。' }],
      },
    },
    page(
      'PSAF1',
      { en: 'How does the tone change?', zh: '声调怎么变？' },
      {
        article: {
          tableData: [
            ['ni3', 'hao3'],
            ['你', '好'],
            ['ni2', 'hao3'],
          ],
        },
      },
      {
        article: {
          tableData: [
            ['hen3', 'hao3'],
            ['很', '好'],
          ],
        },
      },
      {
        article: {
          tableData: [
            ['yi1', 'ge4'],
            ['一', '个'],
            ['yi2', 'ge4'],
          ],
          audioPath: [recording(['yi1']), recording(['yi2', 'ge4'])],
        },
      },
    ),
    page(
      'PSAG1',
      { en: 'What do you see?', zh: '你看见什么？' },
      { article: { choices: [tea, book] } },
      {
        article: {
          choices: [tea, { ...book, audioPath: '' }, fish, apple, book, { ...fish, imagePath: '' }, tea],
        },
      },
    ),
    page(
      'PSAH1',
      { en: 'Read and tell', zh: '读一读，说一说' },
      { article: { htmlContent: formatted(drink, fond) } },
      { article: { htmlContent: formatted(...Array(4).fill([drink, fond, teacher, order]).flat()) } },
    ),
  ],
};
