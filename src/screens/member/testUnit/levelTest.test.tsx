import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import {
  answer,
  composite,
  isThere,
  press,
  standInForExercises,
  unit,
} from '../../../../test/standInExercise';
import { TestDescriptionScreen } from '../testDecription/TestDescriptionScreen';
import { figuresOf, TestUnitScreen } from './TestUnitScreen';

const COMPLETE = '/mobile/member/testunit/completetest';

/** Where the student is led, step by step. */
function watchWays() {
  const ways: unknown[] = [];
  vi.spyOn(NavigationService, 'goBack').mockImplementation(() => void ways.push('back'));
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation((_, ...to) => void ways.push(to));
  return ways;
}

async function openTest(answers: Answers = { [COMPLETE]: {} }) {
  standInForExercises();
  const ways = watchWays();
  const units = [unit('A'), composite('B', 'b0', 'b1', 'b2'), unit('C')];
  const navParams = { examId: 'exam', takenExamId: 'taken', units, startIndex: 0 };
  return { ways, ...(await openScreen(TestUnitScreen, { navParams, answers })) };
}
const result = (allCount: number, rightCount: number, wrongCount: number, allScore: number) => [
  'back',
  ['screens.member.testResult', { allCount, rightCount, wrongCount, allScore }],
];

test('closed in the middle: what was done counts, the rest is wrong, and no way leads back', async () => {
  const { ways, calls, settle } = await openTest();
  for (const score of ['1.00', 0.5, 0]) {
    answer({ score: 0 });
    answer({ score });
    press('Continue');
  }
  answer({ score: 1 });
  press('Back');
  press('No');
  expect(isThere('4 / 5')).toBe(true);
  press('Back');
  press('Yes');
  await settle();
  expect(calls).toHaveLength(1);
  const { unitResults, ...exam } = calls[0]?.fields ?? {};
  expect(exam).toEqual({ examId: 'exam', takenExamId: 'taken' });
  expect(unitResults.map(({ score }: { score: number }) => score)).toEqual([1, 0.5, 0]);
  expect(ways).toEqual(result(5, 2, 3, 1.5));
});

test('closed before the first "Continue" nothing is sent', async () => {
  const { ways, calls } = await openTest();
  answer({ score: 1 });
  press('Back');
  press('Yes');
  expect(calls).toEqual([]);
  expect(ways).toEqual(result(5, 0, 5, 0));
});

test('after a failure the last page can be answered anew, and is recorded once', async () => {
  let calls = 0;
  const { ways, settle, ...opened } = await openTest({
    [COMPLETE]: () => {
      calls += 1;
      if (calls < 3) throw new Refusal(9, 'Try later');
    },
  });
  for (let page = 0; page < 5; page += 1) {
    answer({ score: 0.6 });
    press('Continue');
  }
  await settle();
  expect(isThere('Try later')).toBe(true);
  expect(isThere('Continue')).toBe(false);
  press('Back');
  press('Yes');
  await settle();
  answer({ score: 0 });
  press('Continue');
  await settle();
  const [first, second, third] = opened.calls.map(({ fields }) => fields.unitResults);
  expect(second).toEqual(first);
  expect(third.map(({ score }: { score: number }) => score)).toEqual([0.6, 0.6, 0.6, 0.6, 0]);
  expect(ways).toEqual(result(5, 4, 1, 2.4));
});

test.each([
  ['is refused', new Refusal(9, 'Try later')],
  ['finds no network', new Refusal(-102, 'No network')],
])('a test that %s can be left', async (_, failure) => {
  const { ways, settle } = await openTest({
    [COMPLETE]: () => {
      throw failure;
    },
  });
  answer({ score: 1 });
  press('Continue');
  press('Back');
  press('Yes');
  await settle();
  expect(ways).toEqual([]);
  press('Back');
  press('No');
  expect(ways).toEqual(['back']);
});

test('a test whose answer got lost has its result, since the service takes it once', async () => {
  const outcomes = [new Refusal(-101, 'Server not available'), new Refusal(1, 'Handed in already')];
  const { ways, settle } = await openTest({
    [COMPLETE]: () => {
      throw outcomes.shift();
    },
  });
  answer({ score: 1 });
  press('Continue');
  for (const shown of [[], result(5, 1, 4, 1)]) {
    press('Back');
    press('Yes');
    await settle();
    expect(ways).toEqual(shown);
  }
});

test('nobody has to wait for the answer to see the result', async () => {
  const { ways } = await openTest({ [COMPLETE]: () => new Promise(() => {}) });
  answer({ score: 1 });
  press('Continue');
  press('Back');
  press('Yes');
  press('Back');
  press('No');
  expect(ways).toEqual(result(5, 1, 4, 1));
});

test('scores add up as a student would add them', () => {
  const scores = (...all: (number | undefined)[]) => all.map((score) => ({ id: '', score }));
  expect(figuresOf(4, scores(0.6, 0.6, 0.6, undefined)).allScore).toBe(1.8);
});

const none = { allCount: 0, rightCount: 0, wrongCount: 0, allScore: 0 };
test.each([
  ['no exam', { id: '', examUnits: [] }, ['screens.member.testResult', none]],
  ['no details', undefined, ['screens.member.testResult', none]],
  [
    'an odd id',
    { id: null, examUnits: [unit('A')], takenExamId: 'taken' },
    ['screens.member.testUnit', { examId: null, units: [unit('A')], startIndex: 0, takenExamId: 'taken' }],
  ],
])('the description leads on with %s', async (_, examDetails, way) => {
  const ways = watchWays();
  const answers = { '/mobile/member/testunit/loadscreenview': { examDetails } };
  const { cover, calls } = await openScreen(TestDescriptionScreen, { answers });
  press('Start Immediately');
  expect(ways).toEqual([way]);
  await cover(true);
  await cover(false);
  expect(calls).toHaveLength(2);
  expect(screen.getByText('Start Immediately')).toBeTruthy();
});
