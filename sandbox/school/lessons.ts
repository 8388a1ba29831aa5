import { media, recording, sentence, type Texts, word } from './text';

/** One exercise; `data` is what its unit code expects. */
export type Unit = {
  type: string;
  data: object;
  /** Whether the student may switch pinyin and translations on. */
  hasAids?: boolean;
};

export type Homework = {
  id: string;
  name: string;
  units: Unit[];
};

/** A word with its picture and recording, for the exercises that show words. */
const card = (text: string, en: string, picture: string) => {
  const it = word(text, { en });
  return { ...it, audioPath: recording(it.syllables), imagePath: media(picture) };
};

const tile = (syllable: string) => ({ syllable });

/** The practice codes keep a title and a list of items, which the student meets one by one. */
const items = (title: Texts, ...singleUnits: object[]) => ({ title, singleUnits });

const apple = card('苹果 ping2 guo3', 'apple', '苹果.png');
const tea = card('茶 cha2', 'tea', 'tea.png');
const fish = card('鱼 yu2', 'fish', 'fish.png');
const book = card('书 shu1', 'book', 'book.png');

export const HOMEWORKS: Homework[] = [
  {
    id: 'firstwords',
    name: 'First words',
    units: [
      {
        type: 'A4',
        data: {
          audioPath: recording(['hao3']),
          initial: tile('h'),
          final: tile('ao3'),
          otherSyllables: [tile('n'), tile('ai3'), tile('ou3')],
        },
      },
      { type: 'B1', data: apple },
      { type: 'B2', data: { choices: [tea, apple, fish, book], answer: 1 } },
      {
        type: 'D1',
        hasAids: true,
        data: sentence(
          '你好 ni3 hao3 | ！ | 我 wo3 | 叫 jiao4 | 小明 xiao3 ming2 | 。',
          'Hello! My name is Xiaoming.',
        ),
      },
    ],
  },
  {
    id: 'market',
    name: 'At the market',
    units: [
      {
        type: 'POKA1',
        hasAids: true,
        data: items(
          { en: 'Buying apples', zh: '买苹果' },
          {
            dialogPersons: 2,
            practiceRole: 1,
            dialogs: [
              {
                role: 0,
                sentences: [sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?')],
              },
              {
                role: 1,
                sentences: [
                  sentence('你好 ni3 hao3 | ！', 'Hello!'),
                  sentence(
                    '我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3 | 。',
                    'I would like three apples.',
                  ),
                ],
              },
              { role: 0, sentences: [sentence('六 liu4 | 块 kuai4 | 钱 qian2 | 。', 'Six yuan.')] },
              {
                role: 1,
                sentences: [sentence('谢谢 xie4 xie | ！ | 再见 zai4 jian4 | ！', 'Thank you! Goodbye!')],
              },
            ],
          },
        ),
      },
      {
        type: 'D3',
        data: {
          sentence: sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2', 'I like to drink tea'),
          otherChoices: [word('鱼 yu2'), word('书 shu1')],
        },
      },
      {
        type: 'POCA3',
        hasAids: true,
        data: items(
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
      },
    ],
  },
  {
    id: 'family',
    name: 'My family',
    units: [
      {
        type: 'POKA2',
        hasAids: true,
        data: items(
          { en: 'My family', zh: '我的家' },
          {
            paragraphs: [
              {
                sentences: [
                  sentence(
                    '我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。',
                    'There are four of us.',
                  ),
                  sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.'),
                ],
              },
              {
                sentences: [sentence('我 wo3 | 爱 ai4 | 我 wo3 | 的 de | 家 jia1 | 。', 'I love my family.')],
              },
            ],
          },
        ),
      },
      {
        type: 'D4',
        data: {
          sentence: sentence('爸爸 ba4 ba | 看 kan4 | 书 shu1', 'Dad reads a book'),
          otherChoices: [word('茶 cha2')],
        },
      },
      {
        type: 'POKA3',
        hasAids: true,
        data: items(
          { en: 'Read aloud', zh: '朗读' },
          { content: sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.') },
        ),
      },
      {
        type: 'PSDA1',
        hasAids: true,
        data: items(
          { en: 'Answer the question', zh: '回答问题' },
          {
            question: sentence(
              '你 ni3 | 家 jia1 | 有 you3 | 几 ji3 | 口 kou3 | 人 ren2 | ？',
              'How many people are there in your family?',
            ),
          },
        ),
      },
    ],
  },
  {
    id: 'listening',
    name: 'Listen well',
    units: [
      {
        type: 'A5',
        data: {
          choices: [['cha2'], ['yu2'], ['ping2', 'guo3'], ['shu1']].map((syllables) => ({
            syllables: syllables.map(tile),
            audioPath: recording(syllables),
          })),
          answer: 2,
        },
      },
      { type: 'B4', data: { choices: [fish, book, tea], answer: 0 } },
    ],
  },
];
