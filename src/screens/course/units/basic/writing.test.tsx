import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { answerInSheet } from '../../../../../test/answerInSheet';
import { openUnit } from '../../../../../test/openUnit';
import { frame, say } from '../../../../../test/strokePage';

const big = { char: '大', syllable: 'da4' };

test('C1: the first wrong stroke is the end of it, a right one changes nothing', () => {
  const unit = openUnit('C1', { data: big, accepts: true });
  say('correct');
  expect([unit.reported, unit.completed]).toEqual([[], []]);
  for (const message of ['fail', 'fail', 'complete']) say(message);
  expect([unit.reported, unit.completed]).toEqual([[{}], [undefined, undefined, undefined]]);
});

test.each([
  [0, ['Play', 'Write']],
  [1, ['Write']],
  [2, ['Write']],
] as const)('C1: mode %i has the buttons %j', (mode, buttons) => {
  openUnit('C1', { data: big, mode });
  expect(screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual(buttons);
});

test('C1: without strokes there is a way on', () => {
  const onContinue = vi.fn();
  const unit = openUnit('C1', { data: big, onContinue });
  say('nostrokes');
  unit.tap('Continue');
  expect([onContinue.mock.calls.length, unit.reported, unit.completed]).toEqual([1, [], []]);
  unit.tap('Reload');
  say('complete');
  expect(unit.reported).toEqual([{}]);
});

test('C1: who wanted to write before the strokes were lost can write once they are there', () => {
  const unit = openUnit('C1', { data: big });
  fireEvent.load(frame());
  fireEvent.click(screen.getByRole('button', { name: 'Write' }));
  say('nostrokes');
  unit.tap('Reload');
  const hear = vi.spyOn(frame().contentWindow as Window, 'postMessage');
  fireEvent.load(frame());
  expect(hear.mock.calls).toEqual([['quiz', '*']]);
});

/** The service may store more of an exercise, which isn't for the one that shows it. */
const child = (unitType: string, data: object) => ({
  unitType,
  data: JSON.stringify(data),
  id: 'E',
  mode: 2,
});
const words = [{ chars: ['茶'], syllables: ['cha2'] }];

test.each(['C1', 'CP', 'POLA1'] as const)(
  '%s: strokes that may still come are put off, those that nobody has drawn are not',
  (code) => {
    const [onContinue, onPostpone] = [vi.fn(), vi.fn()];
    const data = { ...big, units: [child('C1', big), child('C1', big)] };
    const unit = openUnit(code, { data, onContinue, onPostpone });
    const called = () => [onPostpone, onContinue].map(({ mock }) => mock.calls.length);
    say('nostrokes');
    unit.tap('Continue');
    expect([called(), unit.reported]).toEqual([[1, 0], []]);
    unit.tap('Reload');
    say('unknowncharacter');
    unit.tap('Continue');
    expect(called()).toEqual([1, 1]);
  },
);

test('CP: a row that is put off goes on where it was', () => {
  const onPostpone = vi.fn();
  const data = { units: [child('E2', { words }), child('C1', big), child('E2', { words })] };
  const row = { data, onPostpone, countsAsOne: true };
  const unit = openUnit('CP', row);
  unit.tap('茶', 'Continue');
  say('nostrokes');
  unit.tap('Continue');
  expect(onPostpone).toHaveBeenCalledExactlyOnceWith(1);
  unit.unmount();
  const again = openUnit('CP', { ...row, startsAt: 1 });
  say('complete');
  again.tap('Continue', '茶');
  expect(again.reported).toMatchObject([{ childUnitIndex: 2 }]);
});

test('CP: leads from one exercise to the next, and says of each which one it was', () => {
  const onContinue = vi.fn();
  const units = [child('C1', big), child('E2', { words }), child('E2', { words })];
  const unit = openUnit('CP', {
    data: { units },
    onContinue,
    settings: { answerVisible: true, pinyinVisible: true },
  });
  const next = () => screen.queryByRole('button', { name: 'Continue' });
  expect(next()).toBeNull();
  say('fail');
  say('complete');
  unit.tap('Continue');
  expect([next(), onContinue.mock.calls]).toEqual([null, [[]]]);
  unit.tap('茶');
  unit.tap('Continue', '茶');
  expect(next()).toBeNull();
  const places = (results: ({ childUnitIndex?: number } | undefined)[]) =>
    results.map((result) => result?.childUnitIndex);
  expect([places(unit.reported), places(unit.completed)]).toEqual([
    [0, 0, 1, 2],
    [0, 0, 1, 2],
  ]);
  expect(unit.reported.at(-1)).toMatchObject({ score: 1, childUnitIndex: 2 });
});

test('CP: a runner that counts the row as one exercise is told of the last one alone', () => {
  const onContinue = vi.fn();
  const units = [child('E2', { words }), child('E2', { words })];
  const unit = openUnit('CP', { data: { units }, onContinue, countsAsOne: true });
  unit.tap('茶', 'Continue', '茶');
  expect([unit.reported, onContinue.mock.calls]).toMatchObject([[{ childUnitIndex: 1 }], []]);
});

test('CP: a text that is only left waits for the way on, where drafts are kept', () => {
  const units = ['茶', '水'].map((word) =>
    child('POBA1', { singleUnits: [{ content: { sentences: [{ chars: [`\\i{${word}}`] }] } }] }),
  );
  const leave = (value: string) => {
    fireEvent.change(screen.getByRole('textbox'), { target: { value } });
    fireEvent.blur(screen.getByRole('textbox'));
  };
  const onDraftChange = vi.fn();
  const row = openUnit('CP', { data: { units }, countsAsOne: true, onDraftChange });
  leave('茶');
  row.tap('Continue');
  leave('水');
  expect(onDraftChange.mock.calls).toMatchObject([[{ score: 1, childUnitIndex: 1 }]]);
  // Once the row has its result, what is mended doesn't wait.
  row.change({ reportResultDone: true });
  leave('茶');
  row.unmount();
  // Who only tries it out is told of each at once.
  const tried = openUnit('CP', { data: { units } });
  leave('水');
  expect([...row.reported, ...tried.reported]).toMatchObject([{ childUnitIndex: 1 }, { childUnitIndex: 0 }]);
  tried.tap('Continue');
});

test.each([
  ['only the first wrong stroke', child('C1', big), () => say('fail'), 1],
  [
    'each judged answer',
    child('B2', { choices: words, answer: 0 }),
    () => fireEvent.click(screen.getByRole('radio')),
    2,
  ],
  [
    'each answer for the teacher',
    child('PSDA1', { singleUnits: [{}] }),
    () => answerInSheet(/Please|茶/, '茶'),
    2,
  ],
])('CP: a homework is told of %s in the last exercise', (_, last, answer, times) => {
  const unit = openUnit('CP', { data: { units: [last] }, countsAsOne: true, accepts: true });
  answer();
  answer();
  expect(unit.reported).toHaveLength(times);
});

test('CP: what can’t be shown is passed by at once; at its end the row is handed in all the same, once', () => {
  const onContinue = vi.fn();
  const data = { units: [child('Z9', {}), child('Z9', {})] };
  const unit = openUnit('CP', { data, onContinue });
  unit.tap('Continue', 'Continue');
  const told = [{ childUnitIndex: 0 }, { childUnitIndex: 1 }];
  expect([unit.reported, unit.completed, onContinue.mock.calls.length]).toEqual([[], told, 2]);
  unit.unmount();
  const row = openUnit('CP', { data, onContinue, countsAsOne: true, accepts: true });
  row.tap('Continue', 'Continue', 'Continue');
  expect(row.reported).toEqual([{ childUnitIndex: 1 }]);
});

test.each([
  [0, true],
  [1, false],
] as const)('CP: in mode %i a right character may be written below its choices: %s', (mode, mayWrite) => {
  const data = { singleUnits: [{ choices: words, answer: 0 }] };
  openUnit('CP', { data: { units: [child('POCA6', data)] }, mode }).tap('茶');
  expect(screen.queryByRole('button', { name: 'Write' }) !== null).toBe(mayWrite);
});

test('CP: without exercises there is a way on', () => {
  const onContinue = vi.fn();
  openUnit('CP', { data: { units: [] }, onContinue }).tap('Continue');
  expect(onContinue).toHaveBeenCalledOnce();
});
