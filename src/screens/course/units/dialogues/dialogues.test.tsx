import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { recorder } from '#/platform/recorder';
import { speak } from '../../../../../test/allowMicrophone';
import { openUnit } from '../../../../../test/openUnit';
import type { UnitResult } from '../types';
import { replaceKeywords } from './replaceKeywords';

const settle = () => act(() => new Promise<void>((done) => void setTimeout(done, 5)));
const all = (name: string) => screen.queryAllByRole('button', { name });
const recordAgain = async (turn: number) => {
  fireEvent.click(all('Record this turn again')[turn] as Element);
  await settle();
};

function openDialogue(result?: UnitResult) {
  const drafts: unknown[] = [];
  const onDraftChange = (draft: UnitResult | null) => drafts.push(draft?.answer);
  return { drafts, ...openUnit('PSAH2', { data: {}, result, onDraftChange }) };
}

test('PSAH2: a turn is recorded again in its place, and only the last one can be deleted', async () => {
  const { recorded, reported, drafts } = openDialogue();
  for (const _ of [1, 2, 3]) await speak();
  await recordAgain(1);
  // Whoever goes on now would lose the turn.
  expect(drafts).toEqual([undefined, undefined, undefined, undefined]);
  fireEvent.click(screen.getByText('Click Wave To End'));
  await settle();
  const [a, b, c, again] = recorded;
  expect(reported.map(({ answer }) => answer)).toEqual([[a], [a, b], [a, b, c], [a, again, c]]);
  expect(reported.at(-1)).toEqual({ score: null, answer: [a, again, c], files: [a, again, c] });

  for (const _ of [1, 2, 3]) {
    expect(all('Delete this turn')).toHaveLength(1);
    fireEvent.click(all('Delete this turn')[0] as Element);
  }
  expect(drafts.slice(4)).toEqual([[a, again], [a], undefined]);
  expect(reported).toHaveLength(4);
  // What was deleted can't be heard any more.
  expect(all('My recording')).toEqual([]);
});

test('PSAH2: the place of a recording that fails is not taken by the next one', async () => {
  const { recorded, reported, drafts } = openDialogue();
  await speak();
  vi.spyOn(Logger, 'log').mockReturnValue();
  vi.mocked(recorder.record).mockRejectedValueOnce(new Error('The microphone is taken.'));
  await recordAgain(0);
  const [first] = recorded;
  expect(drafts.at(-1)).toEqual([first]);
  await speak();
  expect(reported.at(-1)?.answer).toEqual([first, recorded[1]]);
});

test('PSAH2: earlier turns can be heard, and are no part of a new dialogue', async () => {
  const earlier = ['~/1.wav', '~/2.wav'];
  const { recorded, reported, unmount } = openDialogue({ answer: earlier, files: earlier });
  await speak();
  expect(reported.map(({ files }) => files)).toEqual([recorded]);
  expect(all('Record this turn again')).toHaveLength(1);
  unmount();

  const review = openUnit('PSDB2', { data: {}, mode: 2, result: { answer: earlier } });
  expect(all('Record')).toEqual([]);
  fireEvent.click(all('Play')[1] as Element);
  expect(review.sounds.playing).toEqual(['2.wav']);
});

test.each([
  ['each other', '要\\k{茶}，不要\\k{鱼}', '要\\k{鱼}，不要\\k{茶}'],
  ['what stands there several times', '\\k{茶}？\\k{茶}！茶', '\\k{鱼}？\\k{鱼}！茶'],
  ['characters of patterns', '\\k{A.B(c)}\\k{AxB(c)}', '\\k{$&}\\k{AxB(c)}'],
  ['nothing where there is no phrase', '\\k{书}\\h{茶}', '\\k{书}\\h{茶}'],
])('new phrases replace %s', (_, line, replaced) => {
  expect(replaceKeywords([line], ['茶', '鱼', 'A.B(c)', '书'], ['鱼', '茶', '$&'])).toEqual([replaced]);
});

test.each(['PSFA1', 'PSFA2'] as const)(
  '%s: the dialogue is recorded once it has its new phrases',
  async (type) => {
    const data = {
      sentences: [{ chars: [...'要\\k{茶}吗？'] }],
      keyWords: ['茶'],
      phrases: [{ chars: ['鱼'], syllables: ['yu2'] }],
    };
    const { container, tap, recorded, reported, unmount } = openUnit(type, { data });
    expect(all('Record')).toEqual([]);
    tap('鱼');
    expect(container.textContent).toContain('要鱼吗？');
    await speak();
    await speak();
    expect(reported).toEqual(recorded.map((path) => ({ score: null, answer: null, files: [path] })));
    unmount();

    openUnit(type, { data, mode: 2, result: { files: ['~/1.wav'] } });
    expect(all('Replace').filter((button) => button.ariaDisabled !== 'true')).toEqual([]);
    expect(all('My recording')).toHaveLength(1);
  },
);
