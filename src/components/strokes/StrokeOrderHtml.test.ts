import { expect, test } from 'vitest';

import { StrokeOrderHtml } from './StrokeOrderHtml';

const { getWritingBoardHtml, getPOLA1BaseHtml, getBottomPopExplanationBaseHtml, putCharacter } =
  StrokeOrderHtml;

/** What the page's script takes for its character. */
const read = (page: string) => JSON.parse(/const character = (.*);/.exec(page)?.[1] ?? '');

test.each([
  ['大', '大'],
  ['你好', '你'],
  ['𠮷野', '𠮷'],
  ['</script><script>alert(1)//', '<'],
  ['"+alert(1)+"', '"'],
  ['\\', '\\'],
  ['$&', '$'],
  ['\u2028', '\u2028'],
  ['', ''],
])('%j enters each page as the character %j and nothing else', (text, character) => {
  for (const page of [getWritingBoardHtml(), getPOLA1BaseHtml(262), getBottomPopExplanationBaseHtml()]) {
    const filled = putCharacter(page, text);
    expect(read(filled)).toBe(character);
    expect([filled.split('</script>').length, filled.split('\n').length]).toEqual([
      page.split('</script>').length,
      page.split('\n').length,
    ]);
  }
});

test('a web view that is too old for a page says so', () => {
  const told: string[] = [];
  const [, first = ''] = /<script>(.*?)<\/script>/s.exec(getWritingBoardHtml()) ?? [];
  const open = (read: unknown) =>
    new Function('Function', 'ReactNativeWebView', first)(read, {
      postMessage: (text: string) => told.push(text),
    });
  open(Function);
  expect(told).toEqual([]);
  open(() => {
    throw new SyntaxError();
  });
  expect(told).toEqual(['unknowncharacter']);
});
