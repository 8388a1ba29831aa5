import { expect, test } from 'vitest';

import { EmojiHelper } from './EmojiHelper';
import { readMessage, textOf } from './readMessage';

const wrap = (text: string) => `<div>${text}</div>`;

test('reads what was typed as it was typed', () => {
  const typed = [
    'Hi',
    'a<b and c>d',
    'x <a and a> y',
    'R&D, &copy and 5 > 3',
    'one\ntwo\n\nthree',
    '你好😀！1️⃣ 👨‍👩‍👧‍👦❤️',
    '<script>alert(1)</script>',
    '<3',
  ];
  for (const text of typed)
    expect(textOf(wrap(EmojiHelper.convertMessageToSendServerFormat(text)))).toBe(text);
});

test("reads the school's own pages, too", () => {
  const cases = [
    ['<p>One &amp; two</p>\n<p>three<br>four</p>', 'One & two\nthree\nfour'],
    ['<img alt=":heart:" class="emojione" src="../../images/emojione/png/2764.png"/>', '❤️'],
    ['<img src="../../images/emojione/png/1F600.png">', '😀'],
    [wrap(''), ''],
  ];
  for (const [html = '', text] of cases) expect(textOf(html)).toBe(text);
  expect(
    readMessage('<a href="https://a.test/?b=1&amp;c">here</a>, <a href="javascript:x()">not</a>'),
  ).toEqual([{ text: 'here', link: 'https://a.test/?b=1&c' }, { text: ', not' }]);
  expect(readMessage('<img src="https://a.test/x.png"><img src="data:x">')).toEqual([
    { picture: 'https://a.test/x.png' },
  ]);
  expect(readMessage(`${'<div>'.repeat(20_000)}deep`)).toEqual([{ text: 'deep' }]);
});
