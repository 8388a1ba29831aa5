/*
 * Checks two promises of the chat: names, pictures and messages from others reach the page as text
 * and never as working markup, and the list stops growing at its limit. The first test lets a real
 * DOM parse the stored HTML through `drawn`, so it judges what a browser would build instead of
 * comparing strings.
 */
import { expect, test, vi } from 'vitest';

import type { RoomUser } from '#/services/rooms/types';
import { ChatStore } from './ChatStore';

const userOf = (more: Partial<RoomUser>): RoomUser => ({
  uid: 'mia',
  uin: 1,
  name: 'Mia',
  flags: 0,
  ...more,
});

/** What a browser makes of the last line. */
const drawn = ({ msgs }: ChatStore) => {
  const line = document.createElement('div');
  line.innerHTML = msgs.at(-1)?.html ?? '';
  return line;
};

test('whatever people call themselves stays text in the page of everybody else', () => {
  const store = new ChatStore((key) => key);
  // It holds both kinds of quote and a tag, so it would break out of an attribute as well as out
  // of plain text.
  const evil = `'"><img src=x onerror='run()'>`;
  const icons = [
    { isUseAvatar: true, avatarBackgroundColor: `red' onclick='run()`, avatarName: evil },
    { photo: `x' onerror='run()` },
    { photo: 'javascript:run()' },
  ];
  for (const icon of icons) {
    store.addTextMsg(userOf({ uid: evil, name: evil, icon }), evil);
    const line = drawn(store);
    const attributes = [...line.querySelectorAll('*')].flatMap((element) => element.getAttributeNames());
    expect(attributes.filter((name) => name.startsWith('on'))).toEqual([]);
    expect(line.textContent).toContain(`${evil}:${evil}`);
    expect(line.querySelector('a')?.getAttribute('href')).toBe(`pzuser://user/${evil}`);
    // With letters in place of a picture there is no `img`, which counts as an empty address too.
    expect(line.querySelector('.user_icon')?.getAttribute('src') ?? '').toBe('');
  }
});

test('the last 500 lines stay, and each is told once', () => {
  const store = new ChatStore((key) => key);
  const add = vi.fn();
  store.events.on('add', add);
  for (let count = 1; count <= 501; count += 1) store.addNotice(`${count} < 600`);
  // Somebody has emptied it.
  store.addNotice('');
  expect([store.msgs.length, add.mock.calls.length]).toEqual([500, 501]);
  expect(store.msgs[0]?.html).toContain('>2 &lt; 600<');
});
