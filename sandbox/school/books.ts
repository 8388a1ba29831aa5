import { apple, book, fish, tea } from './cards';
import type { Unit } from './exercise';
import { media, sentence, type Texts, UNIT_FOLDER, word } from './text';

/** What is studied at one go. */
export type Section = { id: string; title: Texts; units: Unit[] };
export type Book = { id: string; title: Texts; description: Texts; sections: Section[] };

const drink = sentence('我 wo3 | 喝 he1 | 茶 cha2', 'I drink tea');
const like = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2', 'Mum likes fish');
const read = sentence('爸爸 ba4 ba | 看 kan4 | 书 shu1', 'Dad reads a book');
const want = sentence('我 wo3 | 要 yao4 | 三 san1 | 个 ge4 | 苹果 ping2 guo3', 'I would like three apples');
const greet = sentence('你好 ni3 hao3 | ！', 'Hello!');
const thank = sentence('谢谢 xie4 xie | ！ | 再见 zai4 jian4 | ！', 'Thank you! Goodbye!');

const order = ({ words }: typeof drink): Unit => ({ type: 'E2', data: { words } });
const say = (what: typeof drink): Unit => ({ type: 'D1', data: what });
const find = (answer: number, ...choices: (typeof apple)[]): Unit => ({
  type: 'B2',
  data: { choices, answer },
});
/** Several exercises that count as one. */
const row = (...units: Unit[]): Unit => ({
  type: 'CP',
  data: { units: units.map(({ type, data }) => ({ unitType: type, data: JSON.stringify(data) })) },
});

const twice = order(drink);

export const BOOKS: Book[] = [
  {
    id: 'firststeps',
    title: { en: 'First steps', zh: '第一步' },
    description: {
      en: 'The first words and sentences, for those who have just begun.',
      zh: '最初的词语和句子，适合刚开始学中文的你。',
    },
    sections: [
      { id: 'firststeps1', title: { en: 'Hello!', zh: '你好！' }, units: [say(greet), say(thank)] },
      {
        id: 'firststeps2',
        title: { en: 'Things to eat and drink', zh: '吃的和喝的' },
        units: [
          { type: 'B1', data: tea },
          twice,
          row(find(1, tea, apple, fish), order(like), find(0, fish, book)),
          say(drink),
          twice,
        ],
      },
      { id: 'firststeps3', title: { en: 'At the market', zh: '在市场' }, units: [order(want), say(want)] },
    ],
  },
  {
    id: 'family',
    title: { en: 'My family', zh: '我的家' },
    description: {
      en: 'Who belongs to us, and what everybody likes to do.',
      zh: '家里有谁，大家喜欢做什么。',
    },
    sections: [
      {
        id: 'family1',
        title: { en: 'Mum and Dad', zh: '爸爸妈妈' },
        units: [order(like), { type: 'E3', data: { phrase: word('看 kan4'), sentence: read } }],
      },
      { id: 'family2', title: { en: 'A quiet evening', zh: '安静的晚上' }, units: [order(read), say(read)] },
      { id: 'family3', title: { en: 'Still to come', zh: '敬请期待' }, units: [] },
    ],
  },
  {
    id: 'market',
    title: { en: 'Going shopping', zh: '去买东西' },
    description: { en: 'Prices, numbers and good manners.', zh: '价钱、数字和礼貌用语。' },
    sections: [{ id: 'market1', title: { en: 'Three apples', zh: '三个苹果' }, units: [order(want)] }],
  },
];

/** The level test. The last exercise tells its score as a text. */
export const EXAM: Section = {
  id: 'exam',
  title: { en: 'Level test', zh: '水平测试' },
  units: [
    order(want),
    row(find(1, tea, apple, fish), order(like), find(0, fish, book)),
    {
      type: 'POCX2',
      data: {
        article: { imagePath: media('article.png') },
        questions: [{ chars: '王老师怎么去学校？' }, { chars: '晚上她做什么？' }],
        choicesList: [
          [{ chars: '坐地铁' }, { chars: '开车' }],
          [{ chars: '教中文' }, { chars: '看书' }],
        ],
        answers: [[0], [1]],
      },
    },
  ],
};

const countPages = ({ data }: Unit) => ('units' in data ? data.units.length : 1);

/** All books belong to one product. */
export const PRODUCT = 'chinese';

/** Where the files of a section lie. Those of the level test belong to no book. */
const folderOf = (section: Section) => {
  const book = BOOKS.find(({ sections }) => sections.includes(section));
  return book ? `fs/products/${PRODUCT}/courses/${book.id}/sections/${section.id}` : 'fs/media';
};

/** The exercises of a section as the service at this address sends them. One that comes twice keeps its id. */
export const describeUnits = (section: Section, language: 'en' | 'zh', url = '') =>
  section.units.map((unit) => {
    const data = JSON.stringify(unit.data).replaceAll(`"${UNIT_FOLDER}/`, `"~/${folderOf(section)}/`);
    const picture = /"~(\/[^"\\]+\.png)/.exec(data)?.[1];
    return {
      id: `${section.id}-${section.units.indexOf(unit) + 1}`,
      unitType: unit.type,
      title: section.title[language],
      photoUrl: picture && url + encodeURI(picture),
      count: countPages(unit),
      data,
    };
  });
