import type { Homework } from '../exercise';
import { media } from '../text';

const day = { en: 'A day of Teacher Wang', zh: '王老师的一天' };
const heard = { audioPath: media('article.mp3') };
const read = { imagePath: media('article.png') };
const week = { en: "Teacher Wang's week", zh: '王老师的一周' };
const texts = (...lines: string[]) => lines.map((chars) => ({ chars }));

/** Questions about an article that stays in view. Each kind has easy ones and odd ones. */
export const ARTICLES: Homework = {
  id: 'articles',
  name: 'Questions about an article',
  units: [
    {
      type: 'POCX2',
      data: {
        title: day,
        article: { ...heard, ...read },
        questions: texts('王老师怎么去学校？', '晚上她做什么？', '她在哪儿工作？'),
        choicesList: [
          texts('坐地铁', '开车', '走路'),
          texts('看书', '教中文', '打电话'),
          texts('北京的一所大学', '上海的一所中学'),
        ],
        answers: [[0], [0, 2], [0]],
      },
    },
    {
      // Neither questions nor a picture of its own, and an answer of several lines.
      type: 'POCX2',
      cover: media('tea.png'),
      data: {
        article: { useCover: true },
        choicesList: [
          texts('茶', '咖啡', '水', '牛奶'),
          texts('这是一杯热茶，王老师每天早上七点起床以后都喝一杯，然后坐地铁去学校', '这是水'),
        ],
        answers: [[0], [0]],
      },
    },
    {
      type: 'POCX1',
      data: {
        title: day,
        article: read,
        choices: texts('看书', '坐地铁', '吃饭', '打电话'),
        questions: texts('她早上做什么？', '她中午做什么？', '她晚上做什么？'),
        answers: [[1], [2], [0, 3]],
      },
    },
    {
      // The picture is three screens high, and the choices don't fit beside it either.
      type: 'POCX1',
      data: {
        title: week,
        article: { ...heard, imagePath: media('week.png') },
        choices: texts(
          ...['看电影', '喝茶', '游泳', '写信', '坐地铁', '教中文', '做饭', '买菜'],
          ...['听音乐', '唱歌', '洗衣服', '看书', '喝咖啡', '打电话', '跑步', '开会'],
        ),
        questions: texts('星期一', '星期二', '星期三', '星期四', '星期五'),
        answers: [
          [1, 5, 11],
          [14, 3, 6],
          [7, 2, 13],
          [12, 15, 8],
          [4, 10, 0],
        ],
      },
    },
    {
      // The article wants a cover, and there is none.
      type: 'POCX1',
      data: {
        article: { useCover: true },
        choices: texts('水', '茶', '鱼', '米饭'),
        repeatable: true,
        answers: [
          [0, 1],
          [0, 2],
        ],
      },
    },
    {
      type: 'POEX1',
      data: {
        title: day,
        article: { ...heard, ...read },
        sentences: [
          ['王老师', '在北京', '教中文', '。'],
          ['她', '坐地铁', '去', '学校', '。'],
          ['晚上', '她', '给妈妈', '打电话', '。'],
        ],
        extraAnswers: [null, null, [['她', '晚上', '给妈妈', '打电话', '。']]],
      },
    },
    {
      // Without an article. Equal parts, one that stands alone, and two that have no other order.
      type: 'POEX1',
      data: {
        sentences: [['我', '是', '我'], ['再见'], ['谢谢', '谢谢'], ['我', '今天', '喝茶']],
        extraAnswers: [null, [], null, [['今天', '我', '喝茶']]],
      },
    },
  ],
};
