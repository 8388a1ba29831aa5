import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';
import { frame, say } from '../../../../../test/strokePage';
import { boardSize } from './POLA1Unit';

const big = { char: '大', syllable: 'da4' };
const shows = (text: string) => document.body.textContent?.includes(text);

test('POLA1: each time has to be written to its end before the next one, the last is handed in', () => {
  const unit = openUnit('POLA1', { data: { ...big, writeCount: 3 }, accepts: true });
  fireEvent.load(frame());
  const asked = vi.spyOn(frame().contentWindow as Window, 'postMessage');
  for (const [progress, button] of [
    ['First time  1/3', 'Next time'],
    ['Second time  2/3', 'Next time'],
    ['Third time  3/3', 'Submit'],
  ] as const) {
    expect(shows(progress)).toBe(true);
    for (const message of ['fail', 'correct', 'playend']) say(message);
    unit.tap(button);
    expect([shows(progress), unit.reported]).toEqual([true, []]);
    say('complete');
    unit.tap(button);
  }
  expect(asked.mock.calls).toEqual([
    ['quiz', '*'],
    ['quiz', '*'],
  ]);
  expect(unit.reported).toEqual([{ score: 1, answer: null }]);
  expect([shows('White 3 times'), shows('Submit')]).toEqual([true, false]);
});

test('POLA1: the strokes are drawn as often as one likes, also in a review, and a written character stays written', () => {
  const data = { ...big, writeCount: 0 };
  const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
  const first = openUnit('POLA1', { data });
  say('complete');
  press('Play');
  press('Play from the start');
  say('playend');
  press('Play');
  first.tap('Submit');
  expect(first.reported).toHaveLength(1);
  first.unmount();

  openUnit('POLA1', { data, mode: 2 });
  fireEvent.load(frame());
  const asked = vi.spyOn(frame().contentWindow as Window, 'postMessage');
  press('Play');
  expect(asked.mock.calls).toEqual([['animate', '*']]);
});

test.each([
  [0, ['Play', 'Submit']],
  [2, ['Play']],
] as const)(
  'POLA1: without strokes there is a way on in mode %i, and nothing else to press',
  (mode, usual) => {
    const onContinue = vi.fn();
    const unit = openUnit('POLA1', { data: { ...big, writeCount: 1 }, mode, onContinue });
    const buttons = () => unit.getAllByRole('button').map((button) => button.ariaLabel ?? button.textContent);
    say('nostrokes');
    expect(buttons()).toEqual(['Reload', 'Continue']);
    unit.tap('Continue');
    expect([onContinue.mock.calls.length, unit.reported]).toEqual([1, []]);
    unit.tap('Reload');
    expect(buttons()).toEqual(usual);
  },
);

test.each([
  [300, 210],
  [375, 262],
  [500, 280],
])('in a column of %i the board is %i wide', (width, size) => {
  expect(boardSize(width)).toBe(size);
});
