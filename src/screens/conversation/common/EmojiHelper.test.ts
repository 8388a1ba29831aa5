import { expect, test, vi } from 'vitest';

import { EmojiHelper, withoutLastCharacter } from './EmojiHelper';

const { convertMessageToSendServerFormat: convert } = EmojiHelper;
const picture = (alt: string, code: string) =>
  `<img alt="${alt}" class="emojioneemoji" src="../../images/emojione/png/${code}.png">`;

test('sends each emoji as its picture, and all else as it was typed', () => {
  const cases = [
    ['Hi 😀', `Hi ${picture('😀', '1f600')}`],
    ['a < b & c > d', 'a < b & c > d'],
    ['👍🏽👨‍👩‍👧‍👦', picture('👍🏽', '1f44d-1f3fd') + picture('👨‍👩‍👧‍👦', '1f468-1f469-1f467-1f466')],
    // With and without the character that asks for colour, as keyboards differ.
    ['❤️❤', picture('❤️', '2764') + picture('❤', '2764')],
    ['1️⃣ 1', `${picture('1️⃣', '0031-20e3')} 1`],
    // Newer than the service's pictures: half of it would be somebody else.
    ['👩🏽‍🚀', '👩🏽‍🚀'],
    [picture('😀', '1f600'), picture('😀', '1f600')],
    ['<span>😀</span>😀', `<span>😀</span>${picture('😀', '1f600')}`],
  ];
  for (const [typed = '', sent] of cases) expect(convert(typed)).toBe(sent);
});

test('chats open also where the browser can’t look back in a text', async () => {
  class OldRegExp extends RegExp {
    constructor(pattern: string | RegExp, flags?: string) {
      if (/\(\?<[!=]/.test(String(pattern))) throw new SyntaxError('invalid group specifier name');
      super(pattern, flags);
    }
  }
  vi.stubGlobal('RegExp', OldRegExp);
  vi.resetModules();
  await import('./readMessage');
  const old = await import('./EmojiHelper');
  expect(old.EmojiHelper.convertMessageToSendServerFormat('Hi 😀')).toBe(`Hi ${picture('😀', '1f600')}`);
});

test('knows emoji by their short names, with colons or without', () => {
  const { getUnicodeCharFromShortName: read, getServerImagePathFromShortName: path } = EmojiHelper;
  expect([':grinning:', 'grinning', 'flag_gb', 'gb', 'flag_cl', 'cl', 'nobody'].map(read)).toEqual([
    ...['😀', '😀', '🇬🇧', '🇬🇧', '🇨🇱', '🆑', ':nobody:'],
  ]);
  expect(EmojiHelper.getUnicodeFromEmojioneHtml(path('hash'))).toBe('0023-20e3');
  expect(path('nobody')).toBe('../../images/emojione/png/.png');
});

test('the backspace takes a family, a flag or a toned hand whole', () => {
  const typed = ['a', '中', '👨‍👩‍👧', '🇩🇪', '🇫🇷', '👍🏽', '❤️', '1️⃣', '\n'];
  for (let length = typed.length; length > 0; length -= 1)
    expect(withoutLastCharacter(typed.slice(0, length).join(''))).toBe(typed.slice(0, length - 1).join(''));
  expect(withoutLastCharacter('')).toBe('');
});
