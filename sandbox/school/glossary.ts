/** What the words of the lessons mean. Of a word that is missing here, the dictionary has the examples alone. */
export const WORDS: Record<string, string> = {
  苹果: 'apple',
  茶: 'tea',
  咖啡: 'coffee',
  鱼: 'fish',
  书: 'book',
  你好: 'hello',
  我: 'I; me',
  你: 'you',
  他: 'he; him',
  叫: 'to be called; to call',
  要: 'to want; to have to',
  买: 'to buy',
  什么: 'what; which',
  为什么: 'why',
  几: 'how many; a few',
  一: 'one',
  三: 'three',
  四: 'four',
  六: 'six',
  个: 'measure word for people and things',
  块: 'piece; unit of money',
  口: 'mouth; measure word for members of a family',
  钱: 'money',
  谢谢: 'thank you',
  再见: 'goodbye; see you',
  喜欢: 'to like',
  爱: 'to love',
  喝: 'to drink',
  吃: 'to eat',
  看: 'to look; to read',
  是: 'to be',
  有: 'to have; there is',
  在: 'to be at; in',
  的: 'particle that links a word to what it describes',
  水: 'water',
  水果: 'fruit',
  家: 'home; family',
  人: 'person; people',
  爸爸: 'dad',
  妈妈: 'mum',
  老师: 'teacher',
  学校: 'school',
  大: 'big',
  甜: 'sweet',
  贵: 'expensive',
  去: 'to go',
  和: 'and; with',
  我们: 'we; us',
  一起: 'together',
  朋友: 'friend',
  星期: 'week',
  星期六: 'Saturday',
  星期天: 'Sunday',
  当: 'to work as; to be',
  学生: 'student',
  医生: 'doctor',
  律师: 'lawyer',
  图书馆管理员: 'librarian',
  金鱼: 'goldfish',
  钓鱼: 'to fish',
  今天: 'today',
  八点: "eight o'clock",
  六点: "six o'clock",
  很: 'very',
  忙: 'busy',
  太: 'too; extremely',
  小: 'small; young',
  老: 'old',
  北京: 'Beijing',
  图书馆: 'library',
  管理员: 'manager; keeper',
  看书: 'to read a book',
  喝茶: 'to drink tea',
  吃饭: 'to eat; to have a meal',
  说: 'to say; to speak',
  里: 'in; inside',
  了: 'particle for what has happened or changed',
  把: 'particle that puts the object before the verb',
  王: 'king; a family name',
  每天: 'every day',
  早上: 'morning',
  中午: 'noon',
  下午: 'afternoon',
  晚上: 'evening',
  明天: 'tomorrow',
  五点: "five o'clock",
  七点: "seven o'clock",
  十点: "ten o'clock",
  六十: 'sixty',
  星期一: 'Monday',
  星期五: 'Friday',
  时间: 'time',
  时候: 'time; moment',
  起床: 'to get up',
  上床: 'to go to bed',
  坐: 'to sit; to go by',
  走路: 'to walk',
  回家: 'to go home',
  地铁: 'underground',
  火车: 'train',
  教: 'to teach',
  学习: 'to learn; to study',
  中文: 'Chinese',
  大学: 'university',
  上海: 'Shanghai',
  她: 'she; her',
  他们: 'they; them',
  她们: 'they; them (women only)',
  学生们: 'students',
  大家: 'everybody',
  自己: "oneself; one's own",
  谁: 'who',
  从: 'from',
  到: 'to; until',
  都: 'all; both',
  也: 'also',
  还: 'also; still',
  只: 'only',
  又: 'again; both … and …',
  先: 'first',
  然后: 'then',
  以后: 'afterwards; after',
  就: 'already; then',
  总是: 'always',
  可是: 'but',
  因为: 'because',
  所以: 'so; therefore',
  怎么: 'how',
  那里: 'there',
  下: 'next; below',
  不: 'not',
  没有: 'not to have; there is no',
  做: 'to do; to make',
  做饭: 'to cook',
  饭: 'meal; cooked rice',
  菜: 'vegetables; dish',
  买菜: 'to buy vegetables and other food',
  买了: 'bought',
  吃了: 'ate',
  吃得: 'to eat, before one says how',
  喝了: 'drank',
  一杯: 'a cup of',
  热: 'hot',
  热茶: 'hot tea',
  牛奶: 'milk',
  衣服: 'clothes',
  听听: 'to listen for a while',
  音乐: 'music',
  歌: 'song',
  唱了: 'sang',
  看了: 'looked at; read',
  看见了: 'saw',
  电影: 'film',
  钓到: 'to catch with a rod',
  大鱼: 'big fish',
  一条: 'a, of fish and other long things',
  几条: 'a few; how many, of fish and other long things',
  两个: 'two',
  多: 'many; much',
  很多: 'many; a lot of',
  太阳: 'sun',
  天: 'sky; day',
  有意思: 'interesting',
  好: 'good',
  觉得: 'to think; to feel',
  问: 'to ask',
  问了: 'asked',
  问题: 'question; problem',
  回答: 'to answer',
  慢慢地: 'slowly',
  给: 'to give; to; for',
  打: 'to hit; to make, of a call',
  电话: 'telephone',
  吗: 'particle that makes a question',
  呢: 'particle that asks back: and you?',
};

/** Words that mean the same, or the opposite. */
export const RELATED: Record<string, { synonym?: string[]; antonym?: string[] }> = {
  喜欢: { synonym: ['爱', '爱好'], antonym: ['讨厌'] },
  爱: { synonym: ['喜欢'], antonym: ['恨'] },
  爸爸: { synonym: ['父亲', '爸'] },
  妈妈: { synonym: ['母亲', '妈'] },
  老师: { synonym: ['教师'], antonym: ['学生'] },
  大: { antonym: ['小'] },
  买: { antonym: ['卖'] },
  再见: { synonym: ['拜拜'] },
};

/** The readings of characters: part of speech and meanings, each in English and in Chinese. */
export const LETTERS = `
苹 ping2 noun 名词 | apple | 苹果
果 guo3 noun 名词 | fruit; result | 果实; 结果
果 guo3 adverb 副词 | really | 果然
茶 cha2 noun 名词 | tea | 茶叶
鱼 yu2 noun 名词 | fish | 水里的动物
书 shu1 noun 名词 | book; letter | 书本; 信
书 shu1 verb 动词 | to write | 写字
你 ni3 pronoun 代词 | you | 对方
好 hao3 adjective 形容词 | good; well; fine | 使人满意; 健康
好 hao3 adverb 副词 | very; how | 很; 多么
好 hao4 verb 动词 | to be fond of | 喜爱
我 wo3 pronoun 代词 | I; me | 自己
他 ta1 pronoun 代词 | he; him | 别的男人
叫 jiao4 verb 动词 | to call; to be called; to shout | 呼唤; 名字是; 喊
小 xiao3 adjective 形容词 | small; young | 不大; 年纪轻
明 ming2 adjective 形容词 | bright; clear | 亮; 清楚
买 mai3 verb 动词 | to buy | 用钱换东西
要 yao4 verb 动词 | to want; to have to | 希望得到; 应该
要 yao1 verb 动词 | to demand | 要求
什 shen2 pronoun 代词 | what | 什么
么 me suffix 后缀 | ending of question words | 什么
三 san1 number 数词 | three | 二加一
四 si4 number 数词 | four | 三加一
六 liu4 number 数词 | six | 五加一
个 ge4 measure word 量词 | for people and things | 用于人和东西
块 kuai4 noun 名词 | piece | 成团的东西
块 kuai4 measure word 量词 | yuan; for pieces | 元; 用于块状的东西
钱 qian2 noun 名词 | money; coin | 货币; 硬币
谢 xie4 verb 动词 | to thank; to wither | 感谢; 花落
再 zai4 adverb 副词 | again | 又一次
见 jian4 verb 动词 | to see; to meet | 看到; 会面
喜 xi3 verb 动词 | to like; to be glad | 爱好; 高兴
欢 huan1 adjective 形容词 | happy | 快乐
喝 he1 verb 动词 | to drink | 把水咽下去
喝 he4 verb 动词 | to shout | 大声喊
对 dui4 adjective 形容词 | right | 正确
对 dui4 verb 动词 | to face; to treat | 朝着; 对待
还 hai2 adverb 副词 | still; also | 仍然; 另外
还 huan2 verb 动词 | to give back | 归还
是 shi4 verb 动词 | to be | 表示判断
是 shi4 adjective 形容词 | right | 对
错 cuo4 adjective 形容词 | wrong | 不对
水 shui3 noun 名词 | water | 没有颜色的液体
的 de particle 助词 | links a word to what it describes | 用在定语后面
的 di4 noun 名词 | target | 箭靶的中心
家 jia1 noun 名词 | home; family | 住的地方; 家人
有 you3 verb 动词 | to have; there is | 拥有; 存在
口 kou3 noun 名词 | mouth; opening | 嘴; 出入的地方
口 kou3 measure word 量词 | for members of a family | 用于家里的人
人 ren2 noun 名词 | person; people | 人类
爸 ba4 noun 名词 | dad | 父亲
妈 ma1 noun 名词 | mum | 母亲
老 lao3 adjective 形容词 | old | 年纪大
师 shi1 noun 名词 | teacher; master | 老师; 有专门知识的人
爱 ai4 verb 动词 | to love; to like doing | 有很深的感情; 喜欢
看 kan4 verb 动词 | to look; to read | 用眼睛; 阅读
看 kan1 verb 动词 | to look after | 照料
几 ji3 pronoun 代词 | how many; a few | 问多少; 不多
学 xue2 verb 动词 | to learn | 学习
校 xiao4 noun 名词 | school | 学校
大 da4 adjective 形容词 | big; old | 不小; 年纪最长
大 dai4 prefix 词头 | only in 大夫, doctor | 大夫
在 zai4 verb 动词 | to be at | 处于
吃 chi1 verb 动词 | to eat | 把食物咽下去
甜 tian2 adjective 形容词 | sweet | 像糖一样
贵 gui4 adjective 形容词 | expensive; dear | 价钱高; 珍贵
一 yi1 number 数词 | one | 最小的整数
生 sheng1 verb 动词 | to be born; to grow | 出生; 生长
生 sheng1 adjective 形容词 | raw; unfamiliar | 没有煮熟; 不熟悉
图 tu2 noun 名词 | picture; map | 画; 地图
馆 guan3 noun 名词 | building for guests or the public | 公共的房子
星 xing1 noun 名词 | star | 天上发光的东西
期 qi1 noun 名词 | period of time | 一段时间
管 guan3 verb 动词 | to be in charge of | 负责
理 li3 noun 名词 | reason | 道理
理 li3 verb 动词 | to put in order | 整理
员 yuan2 noun 名词 | member; person with a task | 成员; 做某种工作的人
和 he2 conjunction 连词 | and | 跟
天 tian1 noun 名词 | sky; day | 天空; 一昼夜
点 dian3 measure word 量词 | o'clock | 钟点
点 dian3 noun 名词 | dot | 小的痕迹
为 wei4 preposition 介词 | for | 替
为 wei2 verb 动词 | to act as | 当作
起 qi3 verb 动词 | to rise; to get up | 上升; 起床
因 yin1 noun 名词 | cause | 原因
去 qu4 verb 动词 | to go | 到别的地方
朋 peng2 noun 名词 | friend | 朋友
友 you3 noun 名词 | friend | 朋友
医 yi1 verb 动词 | to cure | 治病
忙 mang2 adjective 形容词 | busy | 事情多
北 bei3 noun 名词 | north | 方向
京 jing1 noun 名词 | capital | 首都
八 ba1 number 数词 | eight | 七加一
饭 fan4 noun 名词 | cooked rice; meal | 米饭; 每天吃的东西
说 shuo1 verb 动词 | to say; to speak | 用话表达
今 jin1 noun 名词 | now; today | 现在
王 wang2 noun 名词 | king | 君主
了 le particle 助词 | for what has happened or changed | 表示完成或变化
了 liao3 verb 动词 | to finish | 结束
律 lv4 noun 名词 | law; rule | 法律; 规则
里 li3 noun 名词 | inside | 内部
很 hen3 adverb 副词 | very | 非常
们 men suffix 后缀 | makes a plural of people | 表示复数
钓 diao4 verb 动词 | to fish with a rod | 用钩捉鱼
女 nv3 adjective 形容词 | female | 女性的
不 bu4 adverb 副词 | not | 表示否定
太 tai4 adverb 副词 | too; extremely | 过分; 极
金 jin1 noun 名词 | gold; metal | 黄金; 金属
当 dang1 verb 动词 | to work as | 担任
`;
