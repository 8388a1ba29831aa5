import { articlePage, type Homework, page } from '../exercise';
import { media, sentence, word, written } from '../text';

/** With the evening it is as long as a text of a textbook. It can be heard, too. */
const day = [
  sentence(
    '王 wang2 | 老师 lao3 shi1 | 每天 mei3 tian1 | 早上 zao3 shang | 七点 qi1 dian3 | 起床 qi3 chuang2 | ， | 八点 ba1 dian3 | 坐 zuo4 | 地铁 di4 tie3 | 去 qu4 | 学校 xue2 xiao4 | 教 jiao1 | 中文 zhong1 wen2 | 。',
    'Every morning Teacher Wang gets up at seven, and at eight she takes the underground to school to teach Chinese.',
  ),
  sentence(
    '她 ta1 | 从 cong2 | 星期一 xing1 qi1 yi1 | 到 dao4 | 星期五 xing1 qi1 wu3 | 都 dou1 | 很 hen3 | 忙 mang2 | ， | 没有 mei2 you3 | 时间 shi2 jian1 | 买菜 mai3 cai4 | ， | 也 ye3 | 没有 mei2 you3 | 时间 shi2 jian1 | 看 kan4 | 电影 dian4 ying3 | 。',
    'From Monday to Friday she is busy: she has no time to buy vegetables, nor to see a film.',
  ),
  sentence(
    '可是 ke3 shi4 | 星期天 xing1 qi1 tian1 | 她 ta1 | 先 xian1 | 喝 he1 | 一杯 yi4 bei1 | 热茶 re4 cha2 | ， | 听听 ting1 ting | 音乐 yin1 yue4 | ， | 然后 ran2 hou4 | 走路 zou3 lu4 | 去 qu4 | 朋友 peng2 you | 家 jia1 | 吃饭 chi1 fan4 | 。',
    'But on Sundays she first drinks a cup of hot tea and listens to some music, then she walks to a friend’s to eat.',
  ),
  sentence(
    '她 ta1 | 的 de | 朋友 peng2 you | 是 shi4 | 图书馆管理员 tu2 shu1 guan3 guan3 li3 yuan2 | ， | 家 jia1 | 里 li3 | 有 you3 | 很 hen3 | 多 duo1 | 有意思 you3 yi4 si | 的 de | 书 shu1 | 。',
    'Her friend is a librarian and has many interesting books at home.',
  ),
  sentence(
    '吃饭 chi1 fan4 | 以后 yi3 hou4 | ， | 她们 ta1 men | 一起 yi4 qi3 | 去 qu4 | 钓鱼 diao4 yu2 | ， | 可是 ke3 shi4 | 谁 shei2 | 也 ye3 | 没有 mei2 you3 | 钓到 diao4 dao4 | 大鱼 da4 yu2 | ， | 只 zhi3 | 看见了 kan4 jian4 le | 几条 ji3 tiao2 | 小 xiao3 | 金鱼 jin1 yu2 | 。',
    'After the meal they go fishing together, but neither of them catches a big fish; they only see a few little goldfish.',
  ),
  sentence(
    '中午 zhong1 wu3 | 太阳 tai4 yang2 | 很 hen3 | 大 da4 | ， | 天 tian1 | 很 hen3 | 热 re4 | ， | 她们 ta1 men | 吃了 chi1 le | 两个 liang3 ge4 | 又 you4 | 大 da4 | 又 you4 | 甜 tian2 | 的 de | 苹果 ping2 guo3 | ， | 喝了 he1 le | 很多 hen3 duo1 | 水 shui3 | 。',
    'At noon the sun is strong and it is hot. They eat two big sweet apples and drink a lot of water.',
  ),
  sentence(
    '下午 xia4 wu3 | 王 wang2 | 老师 lao3 shi1 | 去 qu4 | 图书馆 tu2 shu1 guan3 | 看书 kan4 shu1 | ， | 在 zai4 | 那里 na4 li | 看见了 kan4 jian4 le | 自己 zi4 ji3 | 的 de | 学生 xue2 sheng1 | ， | 他们 ta1 men | 也 ye3 | 在 zai4 | 学习 xue2 xi2 | 中文 zhong1 wen2 | 。',
    'In the afternoon Teacher Wang reads in the library. There she sees her own students, who are learning Chinese, too.',
  ),
  sentence(
    '学生们 xue2 sheng1 men | 问了 wen4 le | 她 ta1 | 很多 hen3 duo1 | 问题 wen4 ti2 | ， | 她 ta1 | 总是 zong3 shi4 | 慢慢地 man4 man4 de | 回答 hui2 da2 | ， | 所以 suo3 yi3 | 大家 da4 jia1 | 都 dou1 | 很 hen3 | 喜欢 xi3 huan1 | 她 ta1 | 。',
    'The students ask her many questions, and she always answers slowly. That is why everybody likes her.',
  ),
];

const evening = [
  written(
    '五点 wu3 dian3 | 他们 ta1 men | 和 he2 | 她 ta1 | 一起 yi4 qi3 | 喝 he1 | 咖啡 ka1 fei1 | ， | 说 shuo1 | 的 de | 都 dou1 | 是 shi4 | 中文 zhong1 wen2 | ， | 还 hai2 | 唱了 chang4 le | 很 hen3 | 多 duo1 | 中文 zhong1 wen2 | 歌 ge1 | 。',
    'At five they have coffee with her, speak nothing but Chinese, and sing many Chinese songs, too.',
  ),
  written(
    '回家 hui2 jia1 | 的 de | 时候 shi2 hou | 她 ta1 | 买了 mai3 le | 菜 cai4 | 、 | 水果 shui3 guo3 | 和 he2 | 一条 yi4 tiao2 | 大鱼 da4 yu2 | ， | 六十 liu4 shi2 | 块 kuai4 | 钱 qian2 | ， | 她 ta1 | 觉得 jue2 de | 太 tai4 | 贵 gui4 | 了 le | 。',
    'On her way home she buys vegetables, fruit and a big fish. Sixty yuan: too expensive, she thinks.',
  ),
  written(
    '晚上 wan3 shang | 她 ta1 | 自己 zi4 ji3 | 做饭 zuo4 fan4 | ， | 然后 ran2 hou4 | 给 gei3 | 妈妈 ma1 ma | 打 da3 | 电话 dian4 hua4 | ， | 妈妈 ma1 ma | 问 wen4 | 她 ta1 | 忙 mang2 | 不 bu | 忙 mang2 | ， | 饭 fan4 | 吃得 chi1 de | 好 hao3 | 不 bu | 好 hao3 | 。',
    'In the evening she cooks for herself, then she calls her mother, who asks whether she is busy and eats well.',
  ),
  written(
    '因为 yin1 wei4 | 明天 ming2 tian1 | 早上 zao3 shang | 又 you4 | 要 yao4 | 去 qu4 | 学校 xue2 xiao4 | ， | 她 ta1 | 十点 shi2 dian3 | 就 jiu4 | 上床 shang4 chuang2 | 了 le | ， | 还 hai2 | 看了 kan4 le | 看 kan4 | 朋友 peng2 you | 给 gei3 | 她 ta1 | 的 de | 书 shu1 | 。',
    'Since she has to go to school again the next morning, she goes to bed at ten, and still reads a little in the book from her friend.',
  ),
  written(
    '她 ta1 | 觉得 jue2 de | 自己 zi4 ji3 | 的 de | 星期天 xing1 qi1 tian1 | 又 you4 | 忙 mang2 | 又 you4 | 有意思 you3 yi4 si | 。 | 你 ni3 | 呢 ne | ， | 星期天 xing1 qi1 tian1 | 你 ni3 | 和 he2 | 谁 shei2 | 一起 yi4 qi3 | 做 zuo4 | 什么 shen2 me | ？',
    'She finds her Sundays busy and interesting. And you, what do you do on Sundays, and with whom?',
  ),
];

/** The whole text. */
export const SUNDAY = [...day, ...evening];

const dialogue = [
  sentence(
    '你 ni3 | 星期天 xing1 qi1 tian1 | 喜欢 xi3 huan1 | 做 zuo4 | 什么 shen2 me | ？',
    'What do you like to do on Sundays?',
  ),
  sentence(
    '我 wo3 | 先 xian1 | 喝 he1 | 一杯 yi4 bei1 | 热茶 re4 cha2 | ， | 然后 ran2 hou4 | 和 he2 | 朋友 peng2 you | 一起 yi4 qi3 | 去 qu4 | 图书馆 tu2 shu1 guan3 | 看书 kan4 shu1 | 。',
    'First I drink a cup of hot tea, then I go to the library with a friend to read.',
  ),
  sentence(
    '那里 na4 li | 有 you3 | 没有 mei2 you3 | 有意思 you3 yi4 si | 的 de | 中文 zhong1 wen2 | 书 shu1 | ？',
    'Do they have interesting books in Chinese?',
  ),
  sentence(
    '有 you3 | 很 hen3 | 多 duo1 | ， | 下 xia4 | 个 ge4 | 星期天 xing1 qi1 tian1 | 我们 wo3 men | 也 ye3 | 一起 yi4 qi3 | 去 qu4 | ， | 好 hao3 | 吗 ma | ？',
    'A lot! Shall we go there together next Sunday, too?',
  ),
];

/** What is to be done once the text has been read. */
const title = (en: string, zh: string) => ({
  en: `Read the text about Teacher Wang’s Sunday carefully, then ${en}`,
  zh: `仔细读一读王老师的星期天，然后${zh}`,
});
/** The text as a page of a book, with its recording. */
const article = { audioPath: media('sunday.mp3'), imagePath: media('sunday.png') };
/** A photo, taken upright. */
const photo = media('library.png');

const texts = (...lines: string[]) => lines.map((chars) => ({ chars }));
const parts = (...lines: string[]) => lines.map((line) => line.split(' '));
const words = (line: string) => line.split(' ').map((each) => word(each));
const question = written(
  '王 wang2 | 老师 lao3 shi1 | 星期天 xing1 qi1 tian1 | 早上 zao3 shang | 先 xian1 | 做 zuo4 | 什么 shen2 me | ， | 然后 ran2 hou4 | 怎么 zen3 me | 去 qu4 | 朋友 peng2 you | 家 jia1 | ， | 她们 ta1 men | 中午 zhong1 wu3 | 吃 chi1 | 什么 shen2 me | ？',
  'What does Teacher Wang do first on Sunday morning, how does she then get to her friend’s, and what do they eat at noon?',
);

/** A textbook's exercises about one text: long titles, sentences and answers, large banks, many questions, an upright photo. */
export const LONG_TEXT: Homework = {
  id: 'longtext',
  name: 'A long text, and all that a textbook asks about it',
  units: [
    { type: 'G1', hasAids: true, data: { sentences: day } },
    { type: 'F1', hasAids: true, data: { sentences: dialogue } },
    page('POCA4', title('choose the answer that is right', '选一选哪个回答是对的'), {
      question,
      choices: [
        word(
          '她先给妈妈打电话，然后坐地铁去，中午吃自己做的饭 ta1 xian1 gei3 ma1 ma da3 dian4 hua4 ， ran2 hou4 zuo4 di4 tie3 qu4 ， zhong1 wu3 chi1 zi4 ji3 zuo4 de fan4',
          {
            en: 'First she calls her mother, then she takes the underground; at noon she eats what she has cooked',
          },
        ),
        word(
          '她先去学校教中文，然后坐火车去，中午吃很多鱼 ta1 xian1 qu4 xue2 xiao4 jiao1 zhong1 wen2 ， ran2 hou4 zuo4 huo3 che1 qu4 ， zhong1 wu3 chi1 hen3 duo1 yu2',
          {
            en: 'First she teaches Chinese at school, then she takes the train; at noon they eat a lot of fish',
          },
        ),
        word(
          '她先喝一杯热茶，听听音乐，然后走路去，中午吃又大又甜的苹果 ta1 xian1 he1 yi4 bei1 re4 cha2 ， ting1 ting yin1 yue4 ， ran2 hou4 zou3 lu4 qu4 ， zhong1 wu3 chi1 you4 da4 you4 tian2 de ping2 guo3',
          {
            en: 'First she drinks hot tea and listens to music, then she walks; at noon they eat big sweet apples',
          },
        ),
        word(
          '她先看电影，买菜，洗衣服，然后和学生们一起走路去，中午只喝水 ta1 xian1 kan4 dian4 ying3 ， mai3 cai4 ， xi3 yi1 fu ， ran2 hou4 he2 xue2 sheng1 men yi4 qi3 zou3 lu4 qu4 ， zhong1 wu3 zhi3 he1 shui3',
          {
            en: 'First she sees a film, buys vegetables and washes clothes, then she walks there with her students; at noon they only drink water',
          },
        ),
      ],
      answer: 2,
    }),
    articlePage('POCC1', title('fill the gaps below with these words', '把这些词语填在课文里'), article, {
      article: { sentences: SUNDAY },
      choices: words('中文 电影 音乐 太阳 图书馆 学生 问题 电话 地铁 上海 咖啡 牛奶 火车 大学 医生 衣服'),
      answers: [0, 1, 2, 3, 4, 5, 6, 7],
    }),
    {
      type: 'POCX2',
      data: {
        title: title(
          'answer all questions below: some have more than one right answer',
          '选出下面所有问题的回答，有的不只一个',
        ),
        article,
        questions: texts(
          '王老师每天怎么去学校？',
          '从星期一到星期五，她没有时间做什么？',
          '星期天早上她先喝什么？',
          '她的朋友做什么工作？',
          '她们钓到了几条大鱼？',
          '中午天气怎么样，她们吃了什么？',
          '下午她在哪里看见了自己的学生？',
          '学生们为什么喜欢她？',
          '晚上妈妈在电话里问了她什么？',
          '她几点上床，上床以后还做了什么？',
        ),
        choicesList: [
          texts('坐地铁', '走路', '坐火车'),
          texts('教中文', '买菜', '坐地铁', '看电影'),
          texts('咖啡', '牛奶', '热茶'),
          texts('医生', '图书馆管理员', '中文老师'),
          texts('没有钓到', '一条', '两条'),
          texts('天很热，她们吃了两个又大又甜的苹果', '天不太热，她们吃了很多自己钓到的鱼'),
          texts('学校', '朋友家', '图书馆'),
          texts('因为她每个星期天都和学生们一起去钓鱼', '因为学生们问了很多问题，她总是慢慢地回答'),
          texts('忙不忙，饭吃得好不好', '星期天为什么不在家，也不给她打电话'),
          texts('八点，还听了听音乐', '十点，还看了看书'),
        ],
        answers: [[0], [1, 3], [2], [1], [0], [0], [2], [1], [0], [1]],
      },
    },
    {
      type: 'POCX1',
      data: {
        title: title(
          'put each thing that she does below the question to which it belongs',
          '把这些词语放在对的问题下面',
        ),
        article,
        choices: texts(
          '坐地铁去学校',
          '教中文',
          '喝一杯热茶',
          '听听音乐',
          '走路去朋友家吃饭',
          '和朋友一起去钓鱼',
          '吃又大又甜的苹果',
          '喝很多水',
          '去图书馆看书',
          '看见自己的学生',
          '慢慢地回答很多问题',
          '自己做饭',
          '给妈妈打电话',
          '上床',
          '看朋友给她的书',
          '七点起床',
        ),
        questions: texts(
          '从星期一到星期五，她早上和上午都做什么？',
          '星期天早上她做什么？',
          '吃饭以后她和朋友一起做什么？',
          '下午她做什么？',
          '晚上她做什么？',
        ),
        answers: [
          [15, 0, 1],
          [2, 3, 4],
          [5, 6, 7],
          [8, 9, 10],
          [11, 12, 13, 14],
        ],
      },
    },
    {
      type: 'POEX1',
      data: {
        title: title('put the parts of each sentence below in the right order', '排一排下面的每个句子'),
        article,
        sentences: parts(
          '王老师 每天 早上七点 起床 ， 八点 坐地铁 去学校 教中文 。',
          '她们 吃了 两个 又大又甜的 苹果 ， 喝了 很多水 。',
          '晚上 她 自己 做饭 ， 然后 给妈妈 打电话 。',
        ),
        extraAnswers: [
          parts(
            '每天 王老师 早上七点 起床 ， 八点 坐地铁 去学校 教中文 。',
            '每天 早上七点 王老师 起床 ， 八点 坐地铁 去学校 教中文 。',
          ),
          parts('她们 喝了 很多水 ， 吃了 两个 又大又甜的 苹果 。'),
          parts('她 晚上 自己 做饭 ， 然后 给妈妈 打电话 。'),
        ],
      },
    },
    {
      type: 'PSCX1',
      data: {
        title: title(
          'decide whether each sentence below is right or wrong, and write why',
          '选一选下面的句子对还是错，再写一写为什么',
        ),
        article,
        questionType: 1,
        questionCount: 5,
        questions: texts(
          '王老师从星期一到星期五都很忙，没有时间买菜，也没有时间看电影。',
          '她的朋友是中文老师，家里有很多有意思的书。',
          '中午天很热，她们喝了很多水。',
          '学生们喜欢她，因为她总是很快地回答问题。',
          '她十点上床，还看了看朋友给她的书。',
        ),
        answers: ['right', 'wrong', 'right', 'wrong', 'right'],
      },
    },
    {
      type: 'POBX1',
      data: {
        title: title('write what is missing in the sentences below', '把下面的句子写完整'),
        article,
        contents: [
          '王老师每天早上七点起床，八点坐\\p{地铁}去学校教\\p{中文}。',
          '星期天她先喝一杯\\p{热茶}，听听音乐，然后\\p{走路}去朋友家吃饭。',
          '中午12:30，天很热，她们吃了两个又大又甜的\\p{苹果}，喝了很多\\p{水}。',
          '学生们问了她很多\\p{问题}，她总是慢慢地\\p{回答}，所以大家都很喜欢她。',
        ].map((line) => ({ sentences: texts(line) })),
      },
    },
    {
      type: 'PSLX1',
      data: {
        title: title(
          'write by hand what her friend is, each character three times',
          '写一写她朋友的工作，每个字写三个',
        ),
        article,
        chineseChars: { chars: [...'图书馆管理员'] },
        splitCount: 3,
      },
    },
    page(
      'PSAB2',
      title(
        'write and say what you do on Sundays, and with whom',
        '写一写，说一说：星期天你和谁一起做什么？',
      ),
      { article: { imagePath: photo, sentences: SUNDAY } },
    ),
    page(
      'PSAB4',
      title('write about a Sunday of your own with all of these phrases', '用这些词语写一写你自己的星期天'),
      {
        article: { sentences: day.slice(0, 4) },
        phrases: [
          word('因为 yin1 wei4', { en: 'because' }),
          word('所以 suo3 yi3', { en: 'so' }),
          word('先 xian1', { en: 'first' }),
          word('然后 ran2 hou4', { en: 'then' }),
          word('一起 yi4 qi3', { en: 'together' }),
          word('有意思 you3 yi4 si', { en: 'interesting' }),
        ],
      },
    ),
    articlePage(
      'PSDC2',
      {
        en: 'Listen to the text about Teacher Wang’s Sunday once more, then answer the question below in whole sentences',
        zh: '再听一听王老师的星期天，然后用完整的句子回答下面的问题，别忘了写标点符号',
      },
      { audioPath: article.audioPath },
      // Nobody asks it in the recording.
      { imagePath: photo, question: { ...question, sentenceCommand: 1 } },
    ),
  ],
};
