import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { BottomPopExplanationInstance as dictionary } from '#/components/chinese/BottomPopExplanationInstance';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { RootHost } from '#/components/ui/RootHost';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { hearSounds } from '../../../test/hearSounds';

const word = (text: string, ...syllables: string[]) => ({ chars: [...text], syllables });
const hello = word('你好', 'ni3', 'hao3');
const tea = word('茶', 'cha2');

/** The files that were asked for and have no answer yet, by their names. */
const asked: { name: string; answer: (status: number, entry?: object) => Promise<void> }[] = [];
const answer = (name: string, ...given: [status: number, entry?: object]) => {
  const place = asked.findIndex((request) => request.name === name);
  const [request] = place < 0 ? expect.fail(`Nobody asked for ${name}.`) : asked.splice(place, 1);
  return request?.answer(...given);
};

let sounds: ReturnType<typeof hearSounds>;
beforeEach(() => {
  asked.length = 0;
  sounds = hearSounds();
  vi.stubGlobal(
    'fetch',
    (address: string) =>
      new Promise((resolve) =>
        asked.push({
          name: address.replace(/.*dictionary\//, ''),
          answer: (status, entry = {}) =>
            act(async () => resolve(new Response(JSON.stringify(entry), { status }))),
        }),
      ),
  );
  render(
    <RootHost>
      <BottomInputRoot />
    </RootHost>,
  );
});
const ask = (asking: () => void) => act(async () => asking());
/** The first one is the screen above the sheet, the last one leads from a character to its word. */
const goBack = (place: 0 | -1) =>
  ask(() => fireEvent.click(screen.getAllByRole('button', { name: 'Back' }).at(place) as Element));
const HELLO = 'word/data/4F60/4F60-597D.json';
const TEA = 'word/data/8336/8336.json';

test('a late answer counts neither for a closed sheet nor for the next word', async () => {
  await ask(() => dictionary.handleWordExplanationSheet(hello));
  screen.getByRole('dialog', { name: '你好' });
  await goBack(0);
  expect(screen.queryByRole('dialog')).toBeNull();
  await ask(() => dictionary.handleWordExplanationSheet(tea));
  await answer(HELLO, 200, { translation: 'hello' });
  expect(screen.queryByText('hello')).toBeNull();
  await answer(TEA, 200, { translation: 'tea' });
  screen.getByText('tea');
  expect(sounds.started).toEqual(['cha2.mp3']);
});

test.each([
  ['is made by the service', 200, 'Translation', /audio\/4F60\/ni3-hao3.mp3$/],
  ['nobody knows', 404, 'No annotation data', /audio\/ni3-hao3.mp3$/],
])('a word that %s is asked for twice', async (_, status, title, recording) => {
  const crawl = vi.spyOn(ApiClient, 'forcePost').mockImplementation((_path, _fields, done) => done?.(null));
  const play = vi.spyOn(HTMLMediaElement.prototype, 'src', 'set');
  await ask(() => dictionary.handleWordExplanationSheet(hello));
  await answer(HELLO, 404);
  expect(crawl.mock.calls.map(([path, fields]) => [path, fields])).toEqual([
    ['/web/admin/dictionary/word/edit/save', { id: '你好', pinyin: 'ni3 hao3' }],
  ]);
  await answer(HELLO, status, { translation: 'hello' });
  screen.getByText(title);
  expect(play.mock.lastCall?.[0]).toMatch(recording);
  expect(asked).toEqual([]);
});

test('a character leads back to its word, also when that was still awaited', async () => {
  await ask(() => dictionary.handleWordExplanationSheet(hello));
  await ask(() => fireEvent.click(screen.getByText('好')));
  await answer(HELLO, 200, { translation: 'hello' });
  await answer('letter/597D/597D.json', 200, { definitions: [{ pinyin: 'hao4' }] });
  screen.getByText('hào');
  await goBack(-1);
  await answer(HELLO, 200, { translation: 'hello' });
  screen.getByText('hello');
});

test('whoever looks elsewhere ends a search, but nothing that has ended', async () => {
  await ask(() => dictionary.handleNoData(hello));
  expect(screen.queryByRole('dialog')).toBeNull();
  await ask(() => dictionary.handleWordExplanationSheet(hello));
  await ask(() => dictionary.handleNoData(hello));
  screen.getByText('No annotation data');
});

test('an entry that says nothing counts as none', async () => {
  await ask(() => dictionary.handleWordExplanationSheet(tea));
  await answer(TEA, 200, { chars: ['茶'] });
  screen.getByText('No annotation data');
});

test('without an answer it can be asked again', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await ask(() => dictionary.handleWordExplanationSheet(tea));
  vi.stubGlobal('fetch', async () => new Response('{"translation":"tea"}'));
  await ask(() => fireEvent.click(screen.getByRole('button', { name: 'Reload' })));
  screen.getByText('tea');
});
