import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { openUnit } from '../../../../../test/openUnit';
import { shareText } from '../shared/share';
import { shuffleParts } from './shuffleParts';

const texts = (all: string) => all.split(' ').map((chars) => ({ chars }));

test('the share of right answers is a text with two decimals', () => {
  const shareOf = (right: number, all: number) => shareText(Array.from({ length: all }, (_, i) => i < right));
  expect([shareOf(2, 3), shareOf(3, 3), shareOf(3, 40), shareOf(0, 0)]).toEqual([
    '0.67',
    '1.00',
    '0.08',
    '0.00',
  ]);
});

const questions = {
  choicesList: [texts('茶 水'), texts('书 鱼 米 面')],
  answers: [[0], [0, 2]],
};

test.each([
  ['all right', ['A. 茶', 'C. 米', 'A. 书'], [[0], [2, 0]], '1.00'],
  ['one too many', ['A. 茶', 'A. 书', 'B. 鱼', 'C. 米'], [[0], [0, 1, 2]], '0.50'],
  ['one too few', ['A. 茶', 'A. 书'], [[0], [0]], '0.50'],
  ['changed', ['A. 茶', 'B. 水', 'B. 水', 'B. 鱼', 'A. 书', 'B. 鱼'], [[1], [0]], '0.00'],
])('POCX2, %s', (_, taps, answer, score) => {
  const unit = openUnit('POCX2', { data: questions, accepts: true });
  unit.tap(...taps, 'Submit');
  expect(unit.reported).toEqual([{ score, answer }]);
  expect(screen.queryAllByText('Answer:')).toHaveLength(Math.round(2 - 2 * Number(score)));
});

test('what is handed in while the question about a missing answer goes away counts once', () => {
  vi.useFakeTimers();
  const unit = openUnit('POCX2', { data: questions, mode: 1 });
  unit.tap('A. 茶', 'Submit', 'OK', 'A. 书', 'Submit');
  act(() => vi.advanceTimersByTime(500));
  expect(unit.reported).toEqual([{ score: '0.50', answer: [[0], [0]] }]);
});

// Phones close no alert but by its buttons.
test.runIf(system.isBrowser)('the question about a missing answer goes with its exercise', () => {
  const left = openUnit('POCX2', { data: questions });
  left.tap('Submit');
  screen.getByText(/^You still have questions/);
  left.unmount();
  openUnit('POCX2', { data: questions });
  expect(screen.queryByText(/^You still have questions/)).toBeNull();
});

const signs = () => screen.queryAllByRole('img').map((sign) => sign.getAttribute('aria-label'));

test('POCX1: what belongs into an area counts in any order; a choice that is taken out can be placed again', () => {
  const unit = openUnit('POCX1', {
    data: { choices: texts('茶 水 书 鱼'), answers: [[0], [3, 1], [2]] },
    accepts: true,
  });
  unit.tap('水', '鱼', '水', '茶', '水', '书');
  // Its place in the bank stays until nothing can come back.
  const count = () => screen.getAllByText('茶').length;
  expect(count()).toBe(2);
  unit.tap('Submit');
  expect(count()).toBe(1);
  expect(unit.reported).toEqual([{ score: '1.00', answer: [[0], [3, 1], [2]] }]);
});

test('POCX1: repeatable choices stay; nothing takes one when all areas are full, until one is pressed', () => {
  const data = {
    choices: texts('茶 水 书'),
    repeatable: true,
    answers: [[0], [0, 1]],
    questions: texts('甲 乙'),
  };
  const unit = openUnit('POCX1', { data, accepts: true });
  unit.tap('茶', '茶', '水', '书', '2. 乙', '书', 'Submit');
  expect(unit.reported).toEqual([{ score: '0.50', answer: [[0], [0, 1, 2]] }]);
  expect(signs()).toEqual(['Right', 'Right', 'Right', 'Wrong']);
});

test('POCX1: either of two equal choices fills a place, and each counts once', () => {
  const data = { choices: texts('个 本 个'), answers: [[0], [1], [2]] };
  const unit = openUnit('POCX1', { data, accepts: true });
  unit.tapLast('个');
  unit.tap('本', '个', 'Submit');
  expect(unit.reported).toEqual([{ score: '1.00', answer: [[2], [1], [0]] }]);
  expect(signs()).toEqual(['Right', 'Right', 'Right']);
  unit.unmount();
  openUnit('POCX1', { data, mode: 2, result: { score: '0.33', answer: [[2, 0], [1], []] } });
  expect(signs()).toEqual(['Right', 'Wrong', 'Right']);
});

const sentences = [
  ['他', '说', '他'],
  ['谢谢', '谢谢'],
  ['我', '今天', '喝茶'],
];
const extraAnswers = [null, [], [['今天', '我', '喝茶']]];

test('POEX1: either of two equal parts fills a place, and a further order is right with all its parts', () => {
  const unit = openUnit('POEX1', { data: { sentences, extraAnswers }, accepts: true });
  unit.tap('他', '说');
  for (const part of ['他', '谢谢', '谢谢']) unit.tapLast(part);
  unit.tap('今天', '我', '喝茶', 'Submit');
  expect(unit.reported).toEqual([
    { score: '1.00', answer: [sentences[0], sentences[1], ['今天', '我', '喝茶']] },
  ]);
  expect(signs()).toEqual(Array(8).fill('Right'));
});

test('POEX1: an earlier answer takes its parts from the bank; what is right so far, but short, is wrong', () => {
  vi.useFakeTimers();
  const answer = [['他', '说'], null, ['喝茶', '今天']];
  const unit = openUnit('POEX1', { data: { sentences }, result: { score: '0.00', answer }, accepts: true });
  unit.tapLast('谢谢');
  unit.tapLast('谢谢');
  unit.tap('Submit', 'OK');
  act(() => vi.advanceTimersByTime(500));
  expect(unit.reported).toEqual([{ score: '0.33', answer: [answer[0], sentences[1], answer[2]] }]);
  expect(signs()).toEqual(['Right', 'Right', 'Right', 'Right', 'Wrong', 'Right']);
});

test.each([
  ['我 喝茶', '喝茶 我'],
  ['我 我 喝茶', '我 喝茶 我'],
  ['谢谢 谢谢', '谢谢 谢谢'],
])('the parts %s never lie in their own order, if they have another one', (parts, shuffled) => {
  vi.spyOn(Math, 'random').mockReturnValue(0); // leaves every list as it was
  expect(shuffleParts(parts.split(' ')).join(' ')).toBe(shuffled);
});
