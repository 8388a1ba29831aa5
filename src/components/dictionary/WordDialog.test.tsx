import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { openUnit } from '../../../test/openUnit';

const word = (text: string, ...syllables: string[]) => ({ chars: [...text], syllables });
const data = { words: [word('你好', 'ni3', 'hao3'), word('茶', 'cha2')], audioPath: '' };

/** Taps a word and says what the dialog then shows; null without one. */
const explain = async (text: string, answer: () => Promise<Response>) => {
  const fetched = vi.fn((_address: string) => answer());
  vi.stubGlobal('fetch', fetched);
  const unit = openUnit('D1', { data });
  await act(async () => unit.tap(text));
  const shown = screen.queryByRole('dialog')?.textContent ?? null;
  unit.unmount();
  return [fetched.mock.lastCall?.[0].replace(/.*word\//, ''), shown];
};
const entry = { chars: ['茶'], syllables: ['cha2'], translation: 'tea', synonym: ['茶水', '茶叶'] };

test.each([
  [
    'an entry',
    async () => new Response(JSON.stringify(entry)),
    /Interpretation.*chá茶teaSynonym: 茶水, 茶叶$/,
  ],
  ['no entry', async () => new Response('null', { status: 404 }), /Interpretation.*No annotation data$/],
  ['a page', async () => new Response('<p>Not found</p>', { status: 404 }), null],
  ['nothing', () => Promise.reject(new TypeError('Failed to fetch')), null],
])('an exercise explains a word in its own dialog: %s', async (_, answer, text) => {
  expect(await explain('茶', answer)).toEqual(['data/8336.json', text && expect.stringMatching(text)]);
});
