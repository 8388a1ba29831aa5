import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { pinyin } from '#/platform/pinyin';
import { readReference } from './readReference';
import { handleCommonRecognitionResult } from './recognitionResult';
import { splitPinyinToInitialAndFinal } from './splitPinyin';
import type { AlignmentNode, RecognitionResult } from './types';

await pinyin.ready();

const judge = (heard: string, reference: string, syllables?: string[]) => {
  const outcome = handleCommonRecognitionResult(heard, reference, syllables);
  expect(outcome.shouldResolve).toBe(true);
  return outcome.result as RecognitionResult;
};

/** 你 for a match, 她>他 for a match or replacement by another character, +哈 for one too many, -吗 for one missing. */
const draw = (nodes: AlignmentNode[] = []) =>
  nodes
    .map((node) => {
      if (node.op === 'I') return `+${node.letter}`;
      if (node.op === 'D') return `-${node.letter}`;
      return node.from === node.to ? node.from : `${node.from}${node.op === 'M' ? '=' : '>'}${node.to}`;
    })
    .join(' ');

test.each([
  // heard, reference, nodes, passed, score
  ['你好', '你好。', '你 好 。', true, 100],
  ['你好吗哈哈', '你好吗', '你 好 吗 +哈 +哈', false, 100],
  ['2零。', '二0', '二=2 0=零', true, 100],
  ['他', '她', '她=他', true, 100],
  ['马', '妈', '妈>马', false, 0],
  ['ok 好', 'OK，好', 'o k ， 好', true, 100],
  // Whatever is neither letter nor number isn't spoken.
  ['好的😀', '好的～♪', '好 的 ～ ♪', true, 100],
  ['二零', '二〇', '二 〇=零', true, 100],
  ['', '你好', '-你 -好', false, 0],
  ['', '', '', true, 0],
  ['你', '', '+你', false, 0],
  ['𠮷', '𠮷', '\ud842 \udfb7', true, 100],
])('heard "%s" for "%s": %s', (heard, reference, nodes, passed, accuracyScore) => {
  expect(judge(heard, reference)).toMatchObject({ passed, accuracyScore });
  expect(draw(judge(heard, reference).nodeArray)).toBe(nodes);
});

test.each([
  ['你好他说吃饭哈吧', '“你好，”他说：“吃饭吧。”', '“ 你 好 ， ” 他 说 ： “ 吃 饭 +哈 吧 。 ”'],
  ['哈你呀好', '“你，好。', '“ +哈 你 ， +呀 好 。'],
  ['好', '你，好', '-你 ， 好'],
])('punctuation follows its character: heard %s for %s', (heard, reference, nodes) => {
  expect(draw(judge(heard, reference).nodeArray)).toBe(nodes);
});

test('characters say what was heard around them', () => {
  const { wordResultArray, ...result } = judge('哈你坏吗呀呀', '你好！吗了');
  expect(wordResultArray.map(({ word, errorType }) => [word, errorType])).toEqual([
    ['你', 'None'],
    ['好', 'Mispronunciation'],
    ['吗', 'None'],
    ['了', 'Mispronunciation'],
  ]);
  expect(wordResultArray[0]).toMatchObject({
    previousInsertedWord: '哈',
    accuracyScore: 100,
    pronScore: 100,
  });
  expect(wordResultArray[2]).toMatchObject({ nextInsertedWord: '呀', previousInsertedWord: '' });
  expect(result).toMatchObject({ matches: 2, substitutions: 2, inserts: 2, deletes: 0 });
  expect(result).toMatchObject({ passedWordCount: 2, wholeWordCount: 6, accuracyScore: 50 });
});

test('the syllables of the reference decide, when there is one for each place', () => {
  // 行 is xíng here, so 航 (háng) doesn't do; without syllables any reading does.
  expect(judge('航', '行。', ['xing2', '']).passed).toBe(false);
  expect(judge('航', '行。', ['xing2']).passed).toBe(true);
});

test('花 is enough for 花儿 when the 儿 has no syllable of its own', () => {
  const heard = judge('花', '花儿。', ['huār', '', '']);
  expect(heard).toMatchObject({ passed: true, accuracyScore: 100, matches: 2, deletes: 0 });
  expect(draw(heard.nodeArray)).toBe('花 儿 。');
  expect(judge('花', '花儿', ['hua1', 'er2']).passed).toBe(false);
  expect(judge('花', '花儿', ['huār']).passed).toBe(false);
  expect(judge('', '花儿', ['huār', '']).deletes).toBe(2);
  expect(judge('我去玩', '我去玩儿', ['wo3', 'qu4', 'wanr2', '']).passed).toBe(true);
});

test('a reference for the evaluation services: punctuation out, the r of 儿 moved', () => {
  expect(readReference('小，花儿！', ['xiao3', '', 'huar1', ' ', ''], 'er5')).toMatchObject({
    text: '小花儿',
    syllables: ['xiao3', 'hua1', 'er5'],
  });
});

test('syllables are cut behind their initial', () => {
  expect(splitPinyinToInitialAndFinal('zhong1 an1 lv4')).toEqual({
    initial: ['zh', '', 'l'],
    final: ['ong1', 'an1', 'v4'],
    initialStr: 'zh  l',
    finalStr: 'ong1 an1 v4',
  });
});

test('an answer that is no text fails with a message', () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  expect(handleCommonRecognitionResult(undefined as unknown as string, '你好')).toEqual({
    shouldResolve: false,
    rejectMessage: 'Server internal error, Please try again.',
    result: {},
  });
});

test('the readings of a character are looked up once, not for each pair of a long sentence', () => {
  const readings = vi.spyOn(pinyin, 'readings');
  const characters = Array.from({ length: 300 }, (_, index) => String.fromCharCode(0x4e00 + index * 7));
  judge(characters.slice(100).join(''), characters.slice(0, 200).join(''));
  expect(readings.mock.calls.length).toBeLessThanOrEqual(400);
});
