import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';
import { shareText } from '../shared/share';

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
