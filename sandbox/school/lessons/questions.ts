import { articlePage, type Homework, page } from '../exercise';
import { media, misspelt, recording, sentence, word } from '../text';

const apples = sentence('苹果 ping2 guo3 | 是 shi4 | 水果 shui3 guo3 | 。', 'Apples are fruit.');
const tea = sentence('茶 cha2 | 是 shi4 | 水果 shui3 guo3 | 。', 'Tea is a fruit.');
const family = sentence(
  '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。',
  'There are four of us.',
);
const howMany = sentence(
  '你 ni3 | 家 jia1 | 有 you3 | 几 ji3 | 口 kou3 | 人 ren2 | ？',
  'How many people are there in your family?',
);

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const atHome = sentence(
  '今天 jin1 tian1 | 我 wo3 | 和 he2 | 爸爸 ba4 ba | 妈妈 ma1 ma | 在 zai4 | 家 jia1 | 里 li3 | 喝 he1 | 茶 cha2',
  'Today I am drinking tea at home with Dad and Mum.',
);

/** Answers too long for one line, of which the first is right. */
const reasons = [
  ['因为苹果又大又甜 yin1 wei4 ping2 guo3 you4 da4 you4 tian2', 'Because the apples are big and sweet'],
  ['因为妈妈喜欢吃鱼 yin1 wei4 ma1 ma xi3 huan1 chi1 yu2', 'Because Mum likes to eat fish'],
  ['因为今天是星期六 yin1 wei4 jin1 tian1 shi4 xing1 qi1 liu4', 'Because it is Saturday today'],
  ['因为老师不在学校 yin1 wei4 lao3 shi1 bu2 zai4 xue2 xiao4', 'Because the teacher is not at school'],
  ['因为爸爸要去北京 yin1 wei4 ba4 ba yao4 qu4 bei3 jing1', 'Because Dad has to go to Beijing'],
  ['因为我没有六块钱 yin1 wei4 wo3 mei2 you3 liu4 kuai4 qian2', 'Because I don’t have six yuan'],
  ['因为茶比水贵一点 yin1 wei4 cha2 bi3 shui3 gui4 yi4 dian3', 'Because tea is a little dearer than water'],
  ['因为他在家里看书 yin1 wei4 ta1 zai4 jia1 li3 kan4 shu1', 'Because he is at home, reading a book'],
].map(([text = '', en = '']) => word(text, { en }));

/** Two characters were written wrong. */
const dictation = [
  ...['妈 ma1', '妈 ma', '喝 he1'].map((text) => word(text)),
  misspelt('查|茶 cha2 | cha2'),
  ...['， ，', '爸 ba4', '爸 ba', '要 yao4'].map((text) => word(text)),
  misspelt('渔|鱼 yu2 | yu2'),
  word('。'),
];

const number = (digits: number | string, syllables: string) => ({
  content: { number: digits, audioPath: recording(syllables.split(' ')) },
});

/** A small question of a table: the kind of cell, the right answer, and what it offers. */
const cell = (type: number, answer: boolean | number | string, choices?: string[]) => ({
  type,
  data: JSON.stringify({ answer, choices }),
});

/** Short questions with one right answer. Each kind has an easy one and an odd one. */
export const QUESTIONS: Homework = {
  id: 'questions',
  name: 'Short questions',
  units: [
    page(
      'POBA2',
      { en: 'Write the number, then read it aloud', zh: '写一写，读一读' },
      number(15, 'shi2 wu3'),
      number('12346', 'yi2 wan4 er4 qian1 san1 bai3 si4 shi2 liu4'),
      number(123456, 'shi2 er4 wan4 san1 qian1 si4 bai3 wu3 shi2 liu4'),
    ),
    page(
      'POCA3',
      { en: 'Right or wrong?', zh: '对还是错？' },
      { question: apples, answer: true },
      { question: tea, answer: false },
    ),
    articlePage(
      'POCB1',
      { en: 'Read: right or wrong?', zh: '读一读，对还是错？' },
      { sentences: [family] },
      {
        question: sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1 | 。', 'I love my family.'),
        answer: true,
      },
      { question: tea, answer: false },
    ),
    articlePage(
      'POCC2',
      { en: 'Listen: right or wrong?', zh: '听一听，对还是错？' },
      { audioPath: tea.audioPath },
      { question: tea, answer: false },
      // The recording alone asks.
      { answer: false },
    ),
    page(
      'POCA4',
      { en: 'Choose the answer', zh: '选一选' },
      {
        question: howMany,
        choices: [
          word('四口人 si4 kou3 ren2', { en: 'four' }),
          word('四块钱 si4 kuai4 qian2', { en: 'four yuan' }),
        ],
        answer: 0,
      },
      {
        question: sentence(
          '你 ni3 | 为什么 wei4 shen2 me | 喜欢 xi3 huan1 | 苹果 ping2 guo3 | ？',
          'Why do you like the apples?',
        ),
        choices: reasons,
        answer: 0,
      },
    ),
    articlePage(
      'POCB2',
      { en: 'Read and choose', zh: '读一读，选一选' },
      { sentences: [family] },
      {
        question: howMany,
        choices: [word('三口 san1 kou3', { en: 'three' }), word('四口 si4 kou3', { en: 'four' })],
        answer: 1,
      },
      {
        choices: [word('我的家 wo3 de jia1', { en: 'my family' }), word('水果 shui3 guo3', { en: 'fruit' })],
        answer: 0,
      },
    ),
    page(
      'POCA5',
      { en: 'Where does the word belong?', zh: '放在哪儿？' },
      { choices: [word('喜欢 xi3 huan1')], article: { sentences: [drink] } },
      { choices: [word('在 zai4')], article: { sentences: [atHome] } },
      { choices: [word('你好 ni3 hao3')], article: { sentences: [sentence('你好 ni3 hao3', 'Hello')] } },
    ),
    page(
      'POCA6',
      { en: 'Which one is “big”?', zh: '哪个是“大”？' },
      { choices: [word('太 tai4'), word('大 da4'), word('天 tian1')], answer: 1 },
      // The right one is marked.
      { choices: [{ chars: ['\\h{大}'], syllables: ['da4'] }, word('人 ren2')], answer: 0 },
    ),
    articlePage(
      'POCB3',
      { en: 'Find the wrong characters', zh: '找错别字' },
      { sentences: [{ words: dictation, translation: { en: 'Mum drinks tea, Dad would like fish.' } }] },
      { choices: dictation.slice(0, 4), answers: [3] },
      // The corrections are written in the order of the answers.
      { choices: dictation, answers: [8, 3] },
    ),
    articlePage(
      'POGC1',
      { en: 'Listen and fill in the table', zh: '听一听，填表' },
      { audioPath: recording(['ma1', 'ma', 'xi3', 'huan1', 'yu2']) },
      {
        rowHeaders: ['爸爸', '妈妈'],
        columnHeaders: ['茶', '鱼'].map((data) => ({ type: 0, data })),
        rows: [
          [cell(0, false), cell(0, false)],
          [cell(0, false), cell(0, true)],
        ],
      },
      {
        rowHeaders: ['我', '王老师'],
        columnHeaders: [
          { type: 1, data: media('tea.png') },
          { type: 0, data: '老师' },
          { type: 0, data: '家' },
          { type: 0, data: '喜欢什么？' },
        ],
        rows: [
          [cell(0, true), cell(1, 0), cell(2, 0, ['四口人', '三口人', '三口人']), cell(3, '茶')],
          [cell(0, false), cell(1, 1), cell(2, 2, ['四口人', '三口人', '三口人']), cell(3, '鱼')],
        ],
      },
    ),
  ],
};
