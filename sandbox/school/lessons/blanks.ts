import { articlePage, type Homework, page } from '../exercise';
import { recording, sentence } from '../text';

const line = (text: string) => ({ chars: [...text] });
const text = (...lines: string[]) => ({ content: { sentences: [line(lines.join('\n'))] } });
const dialogue = (...lines: string[]) => ({ sentences: lines.map(line) });

const tea = { audioPath: recording('wo3 xi3 huan1 he1 cha2'.split(' ')) };
const family = {
  sentences: [
    sentence('我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。', 'There are four of us.'),
  ],
};

/** Blanks to write in. Each kind has an easy one and an odd one. */
export const BLANKS: Homework = {
  id: 'blanks',
  name: 'Write what is missing',
  units: [
    page(
      'PSBA2',
      { en: 'Use the phrases', zh: '用词语完成句子' },
      {
        content: { sentences: [line('我\\i{喜欢}。')] },
        phrases: [line('喜欢')],
      },
      {
        content: { sentences: [line('早上，\\p{}。'), line('今天\\i{很好}，我\\i{}。')] },
        phrases: [line('好'), line('你好')],
      },
    ),
    page(
      'POBA1',
      { en: 'Fill in the blanks', zh: '填一填' },
      text('我\\i{喜欢}喝茶。'),
      // Two right answers, a line without blanks, and a line break at the end.
      text('我家在\\i{北京@北平}。', '', '爸爸是老师。', '他在\\p{学校}里看\\i{书}。', ''),
    ),
    articlePage(
      'POBC1',
      { en: 'Listen and fill in the blanks', zh: '听一听，填一填' },
      tea,
      text('我喜欢\\i{喝@吃}茶。'),
      text('我\\i{喜欢}', '\\i{喝}茶。'),
    ),
    page(
      'POBB1',
      { en: 'Complete the dialogue', zh: '完成对话' },
      { exampleSentences: [line('你好！')], ...dialogue('你好！', '你\\i{好}！') },
      {
        exampleSentences: [line('你家有几口人？'), line('我家有\\i{三}口人。')],
        ...dialogue('你要\\i{什么}？', '我要三个\\i{苹果@水果}。', '好，\\p{六块钱}。', '太贵了！'),
      },
    ),
    page(
      'PSBA1',
      { en: 'Write about yourself', zh: '写一写自己' },
      text('我叫\\i{4|}。'),
      text('我叫\\i{4|}。', '很高兴！', '我喜欢\\i{4|}，也喜欢\\p{2|}。'),
    ),
    page(
      'PSBA3',
      { en: 'Answer with the phrase', zh: '用词语回答' },
      dialogue('你喜欢什么？', '我\\i{喜欢}。'),
      // Where two are right, neither has to be used.
      dialogue('今天是\\i{星期六@星期天}吗？', '是，我\\i{和，一起}。'),
    ),
    page(
      'PSBA4',
      { en: 'Write a dialogue', zh: '写对话' },
      dialogue('你好！', '\\i{8|}'),
      dialogue('你叫\\i{4|}？', '我叫\\i{4|}。', '你家有几口人？', '\\p{2|}'),
    ),
    articlePage(
      'PSBB1',
      { en: 'Read, then answer', zh: '读一读，再回答' },
      family,
      dialogue('你家有几口人？', '\\i{8|}'),
      dialogue('你家有\\i{4|}吗？', '有。\\i{8|}'),
    ),
    page(
      'PSBA5',
      { en: 'Make sentences', zh: '造句' },
      { phrases: [line('喜欢：\\i{8|}')] },
      { phrases: [line('一起：\\i{4|}，\\i{4|}\n学校里\n因为：\\p{2|}')] },
    ),
    articlePage(
      'PSBC1',
      { en: 'Listen, then write', zh: '听一听，写一写' },
      tea,
      text('我喜欢\\i{4|}。'),
      text('他喜欢\\i{4|}。', '你呢？\\p{2|}'),
    ),
  ],
};
