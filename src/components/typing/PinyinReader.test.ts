import { expect, test } from 'vitest';

import dictionary from './dictionary.json';
import { PinyinReader, typedAtEnd } from './PinyinReader';

const reader = new PinyinReader(dictionary);

test.each([
  ['nihao', '你好'],
  ['xiexie', '谢谢'],
  ['zhongguo', '中国'],
  ['laoshi', '老师'],
  ['zaijian', '再见'],
  ['yinhang', '银行'],
  ['nvhai', '女孩'],
  ['nühai', '女孩'],
  ['Nar', '哪儿'],
  ['nih', '你好'],
  ['bu', '不'],
  ["xi'an", '西安'],
  ['woxihuanxuexizhongwen', '我喜欢学习中文'],
  ['woxiangchijiaozi', '我想吃饺子'],
  ['ganbei', '干杯'],
  ['lue', '略'],
  ['jintianjihao', '今天几号'],
  ['ershibakuai', '二十八块'],
  ['womenqunarwan', '我们去哪儿玩'],
  ['woyoudianlei', '我有点累'],
  ['woyoudianre', '我有点热'],
  ['woyoudianbushufu', '我有点不舒服'],
  ['woyoudianxiangjia', '我有点想家'],
  ['tahenmang.', '他很忙。'],
  ['laoshishuo:"qingjin!"', '老师说：“请进！”'],
  ['"zaijian"', '“再见”'],
  ['pingguo,haoma?', '苹果，好吗？'],
  ['KTV?', 'KTV？'],
  ['xi’an', '西安'],
  ['Davidshi', 'David是'],
  ['Lisahenmang.', 'Lisa很忙。'],
  ['Alexandrovichhenmang', 'Alexandrovich很忙'],
  ['KTVli', 'KTV里'],
  ['Txu', 'T恤'],
  // A phone writes the first letter of a sentence as a capital by itself.
  ['Nihao', '你好'],
  ['Shei', '谁'],
])('%s means %s', (letters, meant) => {
  expect(reader.find(letters)[0]).toMatchObject({ text: meant, length: letters.length });
});

test('what stands before the letters tells which word is meant', () => {
  const meant = (letters: string, before: string) => reader.find(letters, before)[0]?.text;
  expect([meant('bei', '手机'), meant('bei', '三')]).toEqual(['被', '杯']);
  // The 3 of "ni3" is a tone.
  expect([meant('hao', '3'), meant('hao', 'ni3')]).toEqual(['号', '好']);
  expect([meant('"', '他说：'), meant('"', '他说：“你好。')]).toEqual(['“', '”']);
});

test('what stands for the first letters only leaves the others', () => {
  const found = reader.find('xian');
  expect(found[0]).toMatchObject({ text: '先', length: 4 });
  expect(found).toContainEqual(expect.objectContaining({ text: '西安', length: 4 }));
  expect(found).toContainEqual(expect.objectContaining({ text: '西', length: 2 }));
  // A letter that begins hundreds of words asks for the next one.
  expect(reader.find('x').length).toBeLessThan(100);
  // Nothing goes on with these letters.
  expect(reader.find('nihaov')[0]).toMatchObject({ text: '你好', length: 5 });
  expect(reader.find('v')).toEqual([]);
  // Other characters behind a name, and what may be a name without looking like one.
  expect(reader.find('Davidshi')).toContainEqual(expect.objectContaining({ text: 'David事', length: 8 }));
  expect(reader.find('Ninahenmang')).toContainEqual(
    expect.objectContaining({ text: 'Nina很忙', length: 11 }),
  );
  expect(reader.find('wifihenman')).toContainEqual(expect.objectContaining({ text: 'wifi很慢', length: 10 }));
  // Behind a Latin word, too, the first letters can still become Chinese.
  expect(reader.find('wojiaoTom.')).toContainEqual(expect.objectContaining({ text: '我叫', length: 6 }));
  expect(reader.find('WohePeterquxuexiao').slice(0, 3)).toContainEqual(
    expect.objectContaining({ text: '我和', length: 4 }),
  );
});

test.each([
  ['wo xihuan he cha ', ['我喜欢喝茶', '茶']],
  ['shi wu', ['十五']],
  ['wo jiao David', ['我叫']],
  // It may as well be English.
  ['She can', ['参加', '设参加']],
  ['David shi', ['是', 'David是']],
  ['Ben qu xuexiao', ['本去学校', '学校', 'Ben去学校']],
  ['wo he Peter qu xuexiao.', ['学校。', '我和Peter去学校。']],
  ['wo jiao Nina, ni ne?', ['呢？', '我叫Nina，你呢？']],
  ['Wo shi Zhongguoren.', ['我是中国人。']],
  ['Wo jiao David, wo shi Yingguoren.', ['英国人。', '我叫David，我是英国人。']],
  ['Wo jiao Anna, wo shi xuesheng.', ['我叫安娜，我是学生。', '我叫Anna，我是学生。']],
  ['Ni hao. Wo shi xuesheng.', ['你好。我是学生。', '学生。']],
  ['ta hen mang.', ['他很忙。', '忙。', '她很忙。']],
  ['xiao mao', ['猫', '小毛', '小猫']],
])('%s is offered as %j', (typed, meant) => {
  expect(reader.find(typed).slice(0, meant.length)).toMatchObject(meant.map((text) => ({ text })));
});

test('behind other words, too, all that a word means alone is offered, and a long text costs no more', () => {
  const texts = (typed: string, before: string) => reader.find(typed, before).map(({ text }) => text);
  const alone = texts('cha', 'wo he ');
  expect(texts('wo he cha', '').filter((text) => alone.includes(text))).toEqual(alone);
  expect(typedAtEnd('She can sing a long song. '.repeat(50)).length).toBeLessThan(90);
});
