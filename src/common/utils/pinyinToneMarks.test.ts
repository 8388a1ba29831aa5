import { expect, test } from 'vitest';

import { convertToPinyin } from './pinyinToneMarks';

test.each([
  ['ni3hao3', 'nǐhǎo'],
  ['xiong1', 'xiōng'],
  ['gui4', 'guì'],
  ['liu2', 'liú'],
  ['lve4', 'lüè'],
  ['ZHONG1', 'ZHŌNG'],
  ['nv3 lv4', 'nǚ lǜ'],
  ['ma5', 'ma'],
  ['ng2', 'ńg'],
  ['m4', 'm\u0300'],
  ['ng2hao3', 'nghǎo'],
  ['你好, hello', '你好, hello'],
  [null, null],
])('%s becomes %s', (numbered, marked) => {
  expect(convertToPinyin(numbered)).toBe(marked);
});
