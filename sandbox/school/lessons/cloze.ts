import { articlePage, type Homework, page } from '../exercise';
import { media, word, written } from '../text';

type Text = ReturnType<typeof written>;

/** A text with the words that are missing in it, in their order, and others that lie with them in the bank. */
const cloze = (sentences: Text[], missing: string, others = '') => {
  const words = missing.split(' ');
  const bank = [...new Set([...words, ...others.split(' ').filter(Boolean)])];
  return {
    article: { sentences },
    choices: bank.map((text) => word(text)),
    answers: words.map((text) => bank.indexOf(text)),
  };
};

const drink = written('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const fish = written('妈妈 ma1 ma | 喜欢 xi3 huan1 | 吃 chi1 | 鱼 yu2 | 。', 'Mum likes to eat fish.');

const saturday = [
  written(
    '我 wo3 | 叫 jiao4 | 小明 xiao3 ming2 | ， | 今天 jin1 tian1 | 是 shi4 | 星期六 xing1 qi1 liu4 | 。',
    'My name is Xiaoming, and today is Saturday.',
  ),
  written('我 wo3 | 家 jia1 | 有 you3 | 四 si4 | 口 kou3 | 人 ren2 | 。', 'There are four of us.'),
  written(
    '爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | ， | 他 ta1 | 很 hen3 | 忙 mang2 | 。',
    'Dad is a teacher, he is very busy.',
  ),
  written(
    '妈妈 ma1 ma | 是 shi4 | 图书馆 tu2 shu1 guan3 | 管理员 guan3 li3 yuan2 | 。',
    'Mum works in a library.',
  ),
  written('爸爸 ba4 ba | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'Dad likes to drink tea.'),
  fish,
  written('我 wo3 | 喜欢 xi3 huan1 | 看书 kan4 shu1 | 。', 'I like to read.'),
  written(
    '今天 jin1 tian1 | 我 wo3 | 要 yao4 | 去 qu4 | 图书馆 tu2 shu1 guan3 | 。',
    'Today I will go to the library.',
  ),
  written('图书馆 tu2 shu1 guan3 | 在 zai4 | 学校 xue2 xiao4 | 里 li3 | 。', 'The library is in the school.'),
  written(
    '我 wo3 | 和 he2 | 爸爸 ba4 ba | 在 zai4 | 图书馆 tu2 shu1 guan3 | 看书 kan4 shu1 | 。',
    'Dad and I are reading in the library.',
  ),
  written(
    '妈妈 ma1 ma | 在 zai4 | 家 jia1 | 吃 chi1 | 苹果 ping2 guo3 | 。',
    'Mum is at home, eating apples.',
  ),
  written(
    '六点 liu4 dian3 | 我们 wo3 men | 去 qu4 | 吃 chi1 | 鱼 yu2 | 。',
    'At six we will go and eat fish.',
  ),
];

const teacher = [
  written('王 wang2 | 老师 lao3 shi1 | 在 zai4 | 北京 bei3 jing1 | 。', 'Teacher Wang is in Beijing.'),
  written('他 ta1 | 八点 ba1 dian3 | 去 qu4 | 学校 xue2 xiao4 | 。', 'At eight he goes to school.'),
  written(
    '他 ta1 | 和 he2 | 学生 xue2 sheng1 | 一起 yi4 qi3 | 吃饭 chi1 fan4 | 。',
    'He eats together with his students.',
  ),
  written('他 ta1 | 在 zai4 | 家 jia1 | 看书 kan4 shu1 | 。', 'He reads at home.'),
];
const recorded = { audioPath: media('article.mp3') };
const printed = { imagePath: media('article.png') };

/** Words are missing in a text and lie in a bank above it. */
export const CLOZE: Homework = {
  id: 'cloze',
  name: 'Fill the gaps',
  units: [
    page(
      'POCA1',
      { en: 'Fill the gaps', zh: '选词填空' },
      cloze([drink, fish], '茶 鱼', '书'),
      cloze(saturday, '四 老师 茶 鱼 苹果 鱼', '水 书 很'),
    ),
    page(
      'POCA2',
      { en: 'Fill the gaps, then read aloud', zh: '选词填空，再读一读' },
      cloze([drink, fish], '茶 鱼', '书'),
      cloze(teacher, '老师 八点 吃饭', '学生 六点'),
    ),
    articlePage(
      'POCC1',
      { en: 'A day of Teacher Wang', zh: '王老师的一天' },
      { ...recorded, ...printed },
      cloze(teacher, '北京 八点 吃饭 看书', '六点 喝茶'),
    ),
    articlePage(
      'POCX4',
      { en: 'Read and fill the gaps', zh: '读一读，填一填' },
      { ...recorded, ...printed },
      cloze(teacher, '王 学校 学生', '图书馆'),
    ),
  ],
};
