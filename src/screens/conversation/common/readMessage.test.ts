import { expect, onTestFinished, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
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
    '<S> + 把 + <O> + <V> <!-- 3',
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
    ['<h2 class="x">One<o:p></o:p></h2><section>two</section>', 'One\ntwo'],
    ['<figure><figcaption><st1:country-region>China</st1:country-region></figcaption></figure>', 'China'],
    ['<p><!--[if !supportLists]--><span>·&nbsp; </span><!--[endif]-->three</p>', '·\u00a0 three'],
    [
      '<table><colgroup><col width="64"></colgroup><tbody><tr><td>茶</td><td>tea</td></tr></tbody></table>',
      '茶\ntea',
    ],
  ];
  for (const [html = '', text] of cases) expect(textOf(html)).toBe(text);
  expect(
    readMessage('<a href="https://a.test/?b=1&amp;c">here</a>, <a href="javascript:x()">not</a>'),
  ).toEqual([{ text: 'here', link: 'https://a.test/?b=1&c' }, { text: ', not' }]);
  expect(readMessage(`${'<div>'.repeat(20_000)}deep`)).toEqual([{ text: 'deep' }]);
});

test('only pictures of the service itself show at once: others would tell who reads them', () => {
  AppConfig.APP_SERVICE_BASE = 'https://school.test';
  const own = { picture: 'https://school.test/fs/x.png' };
  expect(readMessage('<img src="~/fs/x.png"><img src="https://school.test/fs/x.png">')).toEqual([own, own]);
  const others = ['https://a.test/x.png', 'https://school.test@a.test/', 'https://school.test.a.test/x.png'];
  for (const address of others)
    expect(readMessage(`See<img src="${address}"><img src="data:x"> this`)).toEqual([
      { text: 'See' },
      { text: `\n${address}`, link: address },
      { text: '\nthis' },
    ]);
  const misleading = [
    'https://school.test/"),url("https://a.test/x.png',
    'https://school.test\\@a.test/x.png',
    'https://school.test#@a.test/x y.png',
  ];
  for (const address of misleading)
    expect(readMessage(`<img src='${address}'><a href='${address}'>this</a>`)).toEqual([{ text: 'this' }]);
});

test.each(['', ' '])(
  'a setting that is left empty (“%s”) makes no stranger’s picture the service’s',
  async (setting) => {
    vi.stubEnv('EXPO_PUBLIC_PRODUCTION_SERVICES', setting);
    onTestFinished(() => void vi.unstubAllEnvs());
    vi.resetModules();
    const address = 'https:///a.test/x.png';
    const piece = { text: address, link: address };
    expect((await import('./readMessage')).readMessage(`<img src="${address}">`)).toEqual([piece]);
  },
);

test('a link leads to the site that its text names', () => {
  AppConfig.APP_SERVICE_BASE = 'https://school.test';
  const real = 'https://a.test/b';
  const own = 'https://school.test/fs/1';
  const cases = [
    ['here', real],
    ['here', 'https://a.test#/b', 'https://a.test#/b'],
    ['www.a.test', real],
    ['a.test/c…', real],
    ['https://bank.com/in.', 'https://bank.com/in'],
    ['请看bank.com。', 'https://bank.com'],
    ['bank.com?in.html', 'https://bank.com?in.html'],
    ['<b>www.</b>bank.com', 'https://www.bank.com'],
    ['BANK.COM', 'https://BANK.COM'],
    ['Bank.Com/in', 'https://Bank.Com/in'],
    ['163.com', 'https://163.com'],
    ['bank.info.', 'https://bank.info'],
    ['sign in at bank.de now', 'https://bank.de'],
    ['1.www.bank.com', 'https://www.bank.com'],
    ['1.watch this at bank.com', 'https://bank.com'],
    ['1.2.www.bank.de', 'https://www.bank.de'],
    ['-www.bank.info now', 'https://www.bank.info'],
    // Better nowhere than elsewhere.
    ['see bank.com.https://a.test', 'https://bank.com.https://a.test'],
    // It names its own site first.
    ['a.test or bank.com', real],
    // No sites.
    ['1.watch the video', real],
    ['read this.thanks', real],
    ['Mr.Li', real],
    ['lesson.pdf', real],
    ['lesson3.rar', real],
    ['lin@school.test', real],
    // What the service keeps may have any name.
    ['lesson.key', own, own],
  ];
  for (const [text, link, href = real] of cases)
    expect(readMessage(`<a href="${href}">${text}</a>`)).toEqual([{ text: expect.anything(), link }]);
});
