import { TABLE_COLUMN_TYPE } from '../../../src/common/Constants';
import type { Homework } from '../exercise';
import { media } from '../text';

const day = { en: 'A day of Teacher Wang', zh: '王老师的一天' };
const article = { audioPath: media('article.mp3'), imagePath: media('article.png') };
const { TEXT, IMAGE } = TABLE_COLUMN_TYPE;

/** Rows of a table, its cells parted by "|". */
const rows = (...lines: string[]) => lines.map((line) => line.split('|'));
const cells = (...lines: string[]) => rows(...lines).map((row) => row.map((chars) => ({ chars })));

const pictured = (chars: string, name: string) => ({ chars, imagePath: media(name) });

/** What belongs together is joined with lines. Each kind has an easy one first, then odd ones. */
export const JOINING: Homework = {
  id: 'joining',
  name: 'Join with lines',
  units: [
    {
      type: 'POMX1',
      data: {
        title: day,
        article,
        tableData: cells('早上|坐地铁|去学校', '中午|和学生|吃饭', '晚上|在家|看书'),
      },
    },
    {
      // Four columns are two pages wide, and in the evening she does two things.
      type: 'POMX1',
      data: {
        title: day,
        article,
        tableData: cells('王老师|早上|坐地铁|去学校', '王老师|晚上|在家|看书\n给妈妈打电话'),
      },
    },
    {
      // The same pair stands in two rows.
      type: 'POMX1',
      data: { tableData: cells('妈妈|茶', '爸爸|咖啡', '妈妈|茶', '妈妈|水') },
    },
    {
      type: 'POMX2',
      data: {
        title: { en: 'What do you see?', zh: '你看见什么？' },
        imageData: [
          pictured('茶', 'tea.png'),
          pictured('书', 'book.png'),
          pictured('鱼', 'fish.png'),
          pictured('太阳', 'sun.png'),
        ],
      },
    },
    {
      // One word for two pictures, and one that is longer than its box.
      type: 'POMX2',
      data: {
        title: day,
        article,
        imageData: [
          pictured('可以吃', 'fish.png'),
          pictured('可以吃', '苹果.png'),
          pictured('王老师每天早上七点起床以后都喝一杯，然后坐地铁去学校', 'tea.png'),
        ],
      },
    },
    {
      type: 'POMX3',
      data: {
        title: { en: 'What do you see?', zh: '你看见什么？' },
        columnTypes: [IMAGE, TEXT],
        tableData: [
          [media('tea.png'), '茶'],
          [media('book.png'), '书'],
          [media('article.png'), '王老师'],
        ],
      },
    },
    {
      // Three columns are wider than the page. Who joins both 妈妈 with 茶 leaves 爸爸 without a partner.
      type: 'POMX3',
      data: {
        title: day,
        article,
        columnTypes: [TEXT, TEXT, TEXT],
        tableData: rows('妈妈|茶|早上', '妈妈|咖啡|中午', '爸爸|茶|晚上'),
      },
    },
  ],
};
