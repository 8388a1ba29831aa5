import type { Homework } from '../exercise';
import { media } from '../text';

const day = {
  title: { en: 'A day of Teacher Wang', zh: '王老师的一天' },
  article: { audioPath: media('article.mp3'), imagePath: media('article.png') },
};
const read = { article: { imagePath: media('article.png') } };
const texts = (...lines: string[]) => lines.map((chars) => ({ chars }));
const text = (...lines: string[]) => ({ sentences: texts(...lines) });
const references = (...answers: string[]) => answers.map((answer) => ({ text: answer }));

const RULES = { none: 0, equal: 1, any: 2, all: 3, inOrder: 4 };

/** What is written about an article. Each kind has an easy one and an odd one. */
export const ARTICLE_ANSWERS: Homework = {
  id: 'articleanswers',
  name: 'Write about an article',
  units: [
    {
      type: 'PSBX1',
      data: {
        ...day,
        contents: [text('她在\\w{2}教中文。'), text('她坐\\i{地铁}去学校。')],
        referenceAnswers: references('她在北京教中文。', '她坐地铁去学校。'),
      },
    },
    {
      // One text has no blanks, and one has all kinds of them.
      type: 'PSBX1',
      data: {
        contents: [
          text('晚上她在家。'),
          text('她有时候\\i{看书}，', '有时候给\\p{妈妈@母亲}打\\w{2}。', '', '你呢？'),
        ],
        referenceAnswers: [{}, { text: '她有时候给妈妈打电话。', image: media('tea.png') }],
      },
    },
    {
      type: 'POBX1',
      data: {
        ...day,
        contents: [
          text('王老师在\\i{北京}教中文。'),
          text('她每天早上\\i{七}点起床。'),
          text('晚上她在家\\p{看书}。'),
        ],
      },
    },
    {
      type: 'POBX1',
      data: {
        ...read,
        contents: [
          text('王老师的家在\\i{北京@北平}。'),
          text('她是老师。'),
          text('中午她和\\i{学生}一起\\p{吃饭}。', '学生们喜欢问她很多\\i{问题}，她总是慢慢地\\i{回答}。'),
        ],
      },
    },
    {
      type: 'POBX2',
      data: { ...day, answers: ['坐地铁', '看书'], comparisons: [RULES.equal, RULES.all] },
    },
    {
      // All rules. Of two right answers one is part of the other.
      type: 'POBX2',
      data: {
        ...read,
        answers: ['她很忙。', '她是老师。', '坐地铁\r\n地铁', '看书\u0001打电话', '早上\n中午\n晚上'],
        comparisons: Object.values(RULES),
        referenceAnswers: references('她很忙。'),
      },
    },
    {
      type: 'PSBX2',
      data: {
        ...day,
        answers: ['北京', ''],
        comparisons: [RULES.all],
        referenceAnswers: references('王老师在北京教中文。', '我喜欢她，因为她总是慢慢地回答。'),
      },
    },
    {
      type: 'PSBX2',
      data: {
        answers: ['我喜欢喝茶。', '茶', '茶\n水', '茶\r\n水', '茶\u0001水'],
        comparisons: Object.values(RULES),
        referenceAnswers: references('我喜欢喝茶。', '茶', '水', '我喝茶，也喝水。', '我先喝茶，再喝水。'),
      },
    },
    {
      type: 'POCX3',
      data: { ...day, sentences: texts('王老师在北\\e{就|京}教中文。', '她坐地\\e{贴|铁}去学校。') },
    },
    {
      // A mistake of two characters beside another one, and a sentence that has none.
      type: 'POCX3',
      data: {
        ...read,
        sentences: texts('她\\e{以经|已经}在家看\\e{数|书}，也给妈妈打电话。', '学生们喜欢她。'),
      },
    },
    {
      type: 'PSCX1',
      data: {
        ...day,
        questionType: 1,
        questionCount: 2,
        questions: texts('王老师坐地铁去学校。', '晚上她在学校看书。'),
        answers: ['right', 'wrong'],
        referenceAnswers: references('对。她八点坐地铁去学校。', '错。晚上她在家看书。'),
      },
    },
    {
      // Only what is wrong needs a reason, and nobody knows whether the last one is.
      type: 'PSCX1',
      data: {
        ...read,
        questionType: 0,
        questionCount: 3,
        questions: texts('王老师教中文。', '她每天早上八点起床。', '她很高兴。'),
        answers: ['right', 'wrong', null],
        referenceAnswers: references('对。', '错。她七点起床。', '我觉得她很高兴。'),
      },
    },
  ],
};
