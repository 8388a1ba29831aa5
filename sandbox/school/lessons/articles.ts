import type { Homework } from '../exercise';
import { media } from '../text';

const day = { en: 'A day of Teacher Wang', zh: '王老师的一天' };
const heard = { audioPath: media('article.mp3') };
const read = { imagePath: media('article.png') };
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
  ],
};
