import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';
import { LinkAnswer, type Pair, RowLinkAnswer } from './LinkAnswer';

const [left, right] = [
  ['妈妈', '妈妈', '爸爸'],
  ['茶', '水', '茶'],
];
const shown = ['茶', '茶', '水'];

/** The places of its lines of a kind. */
const placesOf = (links: LinkAnswer, wanted: number) =>
  links.lines.filter(({ kind }) => kind === wanted).map(({ pair }) => pair.join());

test.each<[string, Pair[], string[], string[], string[]]>([
  ['nothing is drawn: each takes the first that is free', [], [], [], ['0,0', '1,1']],
  ['a line leaves the other copies free', [[0, 1]], ['0,1'], [], ['1,0']],
  ['a wrong line takes nobody a partner', [[2, 2]], [], ['2,2'], ['0,0', '1,1']],
])('%s', (_, drawn, done, wrong, missing) => {
  const links = new LinkAnswer(left, right, left, shown, drawn);
  expect([1, -1, 0].map((kind) => placesOf(links, kind))).toEqual([done, wrong, missing]);
});

test('either copy may be joined, each once, until nobody has a partner left', () => {
  const links = new LinkAnswer(left, right, left, shown);
  expect([links.canLink(1, 0), links.canLink(2, 0), links.canLink(2, 2)]).toEqual([true, true, false]);
  links.updateAnswer([[1, 0]]);
  expect([links.canLink(1, 1), links.canLink(0, 0), links.canLink(0, 1)]).toEqual([false, false, true]);
  links.updateAnswer([
    [1, 0],
    [0, 1],
  ]);
  expect(links.isOpen).toBe(false);
});

test('a row has a line, also where taking the first partner that is free would leave one out', () => {
  expect(placesOf(new RowLinkAnswer(left, right, left, shown), 0)).toEqual(['0,0', '1,2', '2,1']);
  expect(placesOf(new RowLinkAnswer(left, right, left, shown, [[1, 1]]), 0)).toEqual(['0,2', '2,0']);
});

// Leaves every list as it was.
beforeEach(() => {
  vi.spyOn(Math, 'random').mockReturnValue(0);
});

const cells = (...rows: string[]) => rows.map((row) => row.split('|').map((chars) => ({ chars })));

test('POMX1: the last right line hands in; a pair of two rows counts once, a cell of two phrases twice', () => {
  const data = { tableData: cells('妈妈|早上|茶\n\n水', '妈妈|晚上|茶') };
  const unit = openUnit('POMX1', { data, mode: 1 });
  unit.tap('妈妈', '早上', '茶', '早上', '水', '妈妈', '晚上', '水');
  expect(unit.reported).toEqual([]);
  expect(unit.sounds.started).toEqual(['beep-success.wav', 'beep-failure.wav']);
  const countWrong = () => screen.queryAllByRole('img', { name: 'Wrong' }).length;
  expect(countWrong()).toBe(1);
  unit.change({ settings: { answerVisible: true } });
  expect(countWrong()).toBe(0);
  unit.change({ settings: {} });
  unit.tap('茶');
  const lines = [
    [0, 0, null],
    [null, 0, 0],
    [null, 0, 1],
    [0, 1, null],
    [null, 1, 0],
  ];
  const answer = { randomPhraseArray: [['妈妈'], ['早上', '晚上'], ['茶', '水']], lines };
  expect(unit.reported).toEqual([{ score: 1, answer }]);
  expect(screen.getByRole('radio', { name: '水, joined with 早上, Right' })).toBeTruthy();
});

test.each([
  ['pair by pair', '爸爸 dad 妈妈 mum', ['爸爸|dad', '妈妈|mum'], 0],
  ['column by column', '爸爸 ba4 妈妈 ma1 ba4 dad ma1 mum', ['爸爸|ba4|dad', '妈妈|ma1|mum'], 0],
  [
    'a wrong entry to one that he has picked',
    '爸爸 dad dad dad 妈妈 dad 妈妈 mum',
    ['爸爸|dad', '妈妈|mum'],
    1,
  ],
])('POMX1: who joins %s is told of what is wrong only', (_, taps, rows, wrong) => {
  const unit = openUnit('POMX1', { data: { tableData: cells(...rows) } });
  unit.tap(...taps.split(' '));
  expect(unit.sounds.started.filter((name) => name === 'beep-failure.wav')).toHaveLength(wrong);
  expect(unit.reported).toMatchObject([{ score: 1 }]);
});

test('POMX2: a word fits either of its pictures, and wrong tries leave no trace', () => {
  vi.useFakeTimers();
  const names = { 'fish.png': '吃', 'apple.png': '吃', 'tea.png': '喝', 'book.png': '看' };
  const imageData = Object.entries(names).map(([imagePath, chars]) => ({ imagePath, chars }));
  const unit = openUnit('POMX2', { data: { imageData }, accepts: true });
  const picture = (number: number) => screen.getByRole('radio', { name: `Picture ${number}` }).click();
  for (const [number, word] of [
    [1, '喝'],
    [3, '喝'],
    [2, '吃'],
  ] as const) {
    act(() => picture(number));
    unit.tap(word);
    if (number === 1) act(() => picture(1));
  }
  act(() => picture(1));
  unit.tapLast('吃');
  unit.tap('Submit', 'OK');
  act(() => vi.advanceTimersByTime(500));
  const lines = [
    [2, 2],
    [1, 0],
    [0, 1],
  ];
  expect(unit.reported).toEqual([
    { score: 0.75, answer: { randomImageArray: [Object.keys(names), Object.values(names)], lines } },
  ]);
});

test('POMX2: beside a picture or a text without a partner there is no empty box', () => {
  const rows = [
    ['tea.png', '茶'],
    ['fish.png', null],
    [null, '水'],
  ];
  const imageData = rows.map(([imagePath, chars]) => ({ imagePath: imagePath as string, chars }));
  const unit = openUnit('POMX2', { data: { imageData } });
  act(() => screen.getByRole('radio', { name: 'Picture 1' }).click());
  unit.tap('茶');
  const randomImageArray = [
    ['tea.png', 'fish.png'],
    ['茶', '水'],
  ];
  expect(unit.reported).toMatchObject([{ score: 1, answer: { randomImageArray } }]);
});

const drinks = { columnTypes: [1, 1], tableData: left.map((person, row) => [person, right[row] ?? '']) };

test('POMX3: a number in the table is read as a text', () => {
  const unit = openUnit('POMX3', { data: { tableData: [['一', 1]] } as never });
  unit.tap('一', '1');
  expect(unit.reported).toMatchObject([{ score: 1 }]);
});

test('POMX3: when nobody has a partner left, all is right', () => {
  const unit = openUnit('POMX3', { data: drinks });
  unit.tap('妈妈', '茶');
  unit.tapLast('妈妈');
  expect(unit.reported).toEqual([]);
  unit.tapLast('茶');
  expect(unit.reported).toMatchObject([{ score: 1, answer: { randomPhraseArray: [left, right] } }]);
});

test.each([
  ['goes on with its order', [['爸爸', '妈妈', '妈妈'], shown], ['爸爸', '妈妈', '妈妈']],
  ['begins anew without it', null, left],
])('an earlier answer %s', (_, randomPhraseArray, expected) => {
  const result = { score: 0.5, answer: { randomPhraseArray, lines: [[0, 0]] } };
  openUnit('POMX3', { data: drinks, result });
  const texts = screen.getAllByRole('radio').map(({ textContent }) => textContent);
  expect(texts.slice(0, 3)).toEqual(expected);
  expect(screen.queryAllByRole('radio', { name: /joined/ })).toHaveLength(randomPhraseArray ? 2 : 0);
});
