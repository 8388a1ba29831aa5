import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { drawOnPage } from '../../../../../test/drawOnPage';
import { openUnit } from '../../../../../test/openUnit';
import { handSaveImage } from '../shared/handSaveImage';

vi.mock('../shared/handSaveImage', () => ({ handSaveImage: vi.fn() }));

const draw = (place: string, picture: string) => {
  fireEvent.click(screen.getByRole('button', { name: place }));
  drawOnPage(picture);
  fireEvent.click(screen.getByText('Save'));
};

/** The service answers for a drawing. */
const answer = (picture: string, saved: { virtualPath: string } | { error: unknown }) =>
  act(async () =>
    vi
      .mocked(handSaveImage)
      .mock.calls.findLast(([, , sent]) => sent === picture)?.[3](saved),
  );

test.each([
  [3, ['', '', '~/2.png', '', '', '']],
  [9, ['', '', '~/2.png', '', '', '', '', '']],
])('PSLX1: each character has %i places, but four at most', async (splitCount, drawn) => {
  vi.useFakeTimers();
  const unit = openUnit('PSLX1', { data: { chineseChars: { chars: ['书', '茶'] }, splitCount } });
  draw('书 3', 'third');
  await answer('third', { virtualPath: '~/2.png' });
  unit.tap('Submit', 'OK');
  act(() => vi.advanceTimersByTime(500));
  expect(unit.reported).toEqual([{ score: null, answer: drawn }]);
});

test('PSLX2: an older drawing changes nothing any more, and where a new one fails the last answer holds', async () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('PSLX2', { data: { imageData: [{ imagePath: '~/fish.png' }] }, onDraftChange });
  const shown = () => [...document.querySelectorAll('img')].at(-1)?.src;
  draw('Picture 1', 'one');
  await answer('one', { virtualPath: '~/1.png' });
  draw('Picture 1', 'two');
  draw('Picture 1', 'three');
  await answer('two', { virtualPath: '~/2.png' });
  expect(shown()).toBe('data:image/png;base64,three');
  await answer('three', { error: 'full' });
  expect(shown()).toContain('/1.png');
  unit.tap('Submit');
  expect(unit.reported).toEqual([{ score: null, answer: ['~/1.png'] }]);
  // Where it can still be drawn anew, nothing leads on before that has arrived.
  draw('Picture 1', 'four');
  expect(onDraftChange.mock.calls).toEqual([[null]]);
  await answer('four', { virtualPath: '~/4.png' });
  expect(onDraftChange).toHaveBeenLastCalledWith({ score: null, answer: ['~/4.png'] });
});
