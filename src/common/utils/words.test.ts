import { expect, test, vi } from 'vitest';

import { getUnicodeOfChineseChar } from './dictionaryNames';
import { extractFieldsFromSentences, getIndicesOf, getWords, isPunctuation, phrasesInAnswer } from './words';

test('cuts a text at Chinese and ASCII punctuation and at white space', () => {
  expect(getWords('你好，world!\n[a-b]^c…《书》\t1')).toEqual(['你好', 'world', 'a', 'b', 'c', '书', '1']);
});

test.each([
  ['。', true],
  ['\\', true],
  ['', true],
  ['\n', false],
  ['好', false],
])('%j is punctuation: %s', (text, expected) => {
  expect(isPunctuation(text)).toBe(expected);
});

test.each([
  ['我们，好', '好，我们', undefined],
  [['我们', '我们'], '我们好', '我们'],
  [['好', '你好'], '你好，今天很好', undefined],
  [['好', '你好'], '你好', '你好'],
  [['因为⋯⋯所以⋯⋯', '对～来说', '喜欢　❤️'], '因为喜欢，所以对我来说很好', undefined],
  [['N1比N2', 'OK'], 'OK，我比你高', undefined],
  [['N1比N2', 'S+把+O'], '我比你高', 'S+把+O'],
  [[{ chars: ['你', '好'] }, '再见。明天'], '你好再见', '再见。明天'],
])('the phrases %j in the answer %s', (phrases, answer, missing) => {
  const report = vi.fn();
  expect(phrasesInAnswer(phrases, answer, report)).toBe(missing === undefined);
  expect(report.mock.calls).toEqual(missing === undefined ? [] : [[missing]]);
});

test('joins the fields of sentences, leaving out missing translations', () => {
  const sentences = [
    { chars: ['你', '好'], syllables: ['ni3', 'hao3'], translation: { en: 'Hello ', th: '' } },
    { chars: ['好'], syllables: ['hao3'], translation: { en: 'Good ' } },
  ];
  expect(extractFieldsFromSentences(sentences)).toEqual({
    chars: '你好\n好',
    syllables: 'ni3hao3\nhao3',
    translation: { en: 'Hello \nGood' },
  });
});

test('finds a text without overlap', () => {
  expect(getIndicesOf('aa', 'AAaaa')).toEqual([0, 2]);
  expect(getIndicesOf('aa', 'AAaaa', true)).toEqual([2]);
  expect(getIndicesOf('', 'a')).toEqual([]);
});

test.each([
  ['你好', '-', '4F60-597D'],
  [['好'], '', '597D'],
  ['你a', '-', '4F60-'],
  ['a é', '', 'A002000E9'],
])('the dictionary file of %j', (text, separator, name) => {
  expect(getUnicodeOfChineseChar(text, separator)).toBe(name);
});
