import { expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { openScreen, Refusal } from '../../../test/openScreen';
import { answer, isThere, press, standInForExercises, unit } from '../../../test/standInExercise';
import { ReviewResultScreen } from './completeReview/ReviewResultScreen';
import { ReviewHomeScreen } from './default/ReviewHomeScreen';
import { WrongAnswerReviewScreen } from './review/WrongAnswerReviewScreen';

const LOAD = '/mobile/app/loadscreenview';
const COMPLETE = '/mobile/review/review/completereview';

function watchWays() {
  const ways: unknown[] = [];
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation((_, ...to) => void ways.push(to));
  return ways;
}

async function openReview(complete: unknown = {}, load: unknown = {}) {
  standInForExercises();
  const ways = watchWays();
  const opened = await openScreen(WrongAnswerReviewScreen, {
    navParams: { units: [unit('A'), unit('B'), unit('C')] },
    answers: { [LOAD]: load, [COMPLETE]: complete },
  });
  const sent = () => opened.calls.filter(({ path }) => path === COMPLETE).map(({ fields }) => fields);
  return { ...opened, ways, sent };
}
const result = (trueCount: number, answerCount: number) => [
  'screens.review.completeReview',
  { trueCount, answerCount },
];

test('an answered page counts without "Continue"; what was accepted is not sent again', async () => {
  const { ways, sent, settle } = await openReview();
  expect(isThere('Review progress: 1 / 3')).toBe(true);
  for (const score of ['1.00', 0.5]) {
    answer({ score });
    press('Continue');
  }
  answer({ score: 0, answer: 'x' });
  press('Back');
  press('Yes');
  // It opens at once, whatever becomes of the results.
  expect(ways).toEqual([result(1, 3)]);
  await settle();
  press('Continue');
  press('Back');
  press('Yes');
  expect(ways).toEqual([result(1, 3), result(1, 3), result(1, 3)]);
  const unitResults = [
    { id: 'A', score: 1 },
    { id: 'B', score: 0.5 },
    { id: 'C', score: 0, answer: '"x"' },
  ];
  expect(sent()).toEqual([{ unitResults }]);
});

test('what was refused is told of, and sent again', async () => {
  const { ways, sent, settle } = await openReview(() => {
    throw new Refusal(9, 'Try later');
  });
  for (let page = 0; page < 3; page += 1) {
    answer({ score: 1 });
    press('Continue');
  }
  expect(isThere("It's end of this review!!!")).toBe(true);
  press('Ok');
  await settle();
  expect(isThere('Try later')).toBe(true);
  press('Continue');
  await settle();
  expect(sent()).toHaveLength(2);
  expect(sent()[1]).toEqual(sent()[0]);
  expect(ways).toEqual([result(3, 3), result(3, 3)]);
});

test('a review that is still on its way can be left', async () => {
  const back = vi.spyOn(NavigationService, 'goBack').mockReturnValue();
  await openReview({}, new Promise(() => {}));
  press('Back');
  expect(back).toHaveBeenCalled();
});

test('a review that is left at once has nothing to send', async () => {
  const { ways, sent } = await openReview();
  press('Back');
  press('Yes');
  expect(ways).toEqual([result(0, 0)]);
  expect(sent()).toEqual([]);
});

test.each([
  [11, 20, 55],
  [7, 25, 28],
  [1, 3, 34],
  [0, 2, 0],
  [0, 0, 100],
])('%i of %i right are %i percent, also without a network', async (trueCount, answerCount, rate) => {
  await openScreen(ReviewResultScreen, { navParams: { trueCount, answerCount } });
  expect(document.body.textContent).toContain(`The correct rate is ${rate}%`);
});

test('the service says how much there is to review', async () => {
  const ways = watchWays();
  const open = (total: number) =>
    openScreen(ReviewHomeScreen, {
      answers: {
        '/mobile/review/reviewdefault/loadscreenview': { userReviewUnit: { total, units: [unit('A')] } },
      },
    });
  const { unmount } = await open(0);
  press('Start Review');
  expect(ways).toEqual([]);
  unmount();
  await open(3);
  press('Start Review');
  expect(ways).toEqual([['screens.review.review', { units: [unit('A')] }]]);
});
