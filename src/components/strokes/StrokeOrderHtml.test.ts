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

test.each([
  [200, '{"strokes":[]}', []],
  [200, '<!doctype html><title>Our school</title>', ['unknowncharacter']],
  [403, '', ['unknowncharacter']],
  [404, '', ['unknowncharacter']],
  [408, '', ['nostrokes']],
  [429, '', ['nostrokes']],
  [503, '', ['nostrokes']],
])('after an answer %i with %j the page says %j', async (status, body, said) => {
  const told: string[] = [];
  const around = {
    fetch: async () => new Response(body, { status }),
    setTimeout() {},
    addEventListener() {},
    document: { getElementById: () => ({ remove() {}, addEventListener() {} }) },
    console: { log() {} },
    HanziWriter: { create() {} },
    ReactNativeWebView: { postMessage: (text: string) => told.push(text) },
  };
  const [, script = ''] = /.*<script>(.*)<\/script>/s.exec(putCharacter(getWritingBoardHtml(), '大')) ?? [];
  new Function(...Object.keys(around), script)(...Object.values(around));
  await new Promise((done) => setTimeout(done));
  expect(told).toEqual(said);
});
