import { expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { i18n } from '#/translations';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { answer, isThere, press, restart, standInForExercises, unit } from '../../../../test/standInExercise';
import { PlanPracticeScreen } from './PlanPracticeScreen';

const PATH = '/mobile/parlova/practice';

async function open(type: 0 | 1, answers: Answers, places = {}) {
  standInForExercises();
  await i18n.changeLanguage('en');
  const navigate = vi.spyOn(NavigationService, 'navigateToPage').mockImplementation(() => {});
  const queued = vi.spyOn(BackgroundService, 'addNormalTask').mockImplementation(() => {});
  const units = ['a', 'b', 'c', 'd', 'e'].map((id) => unit(id));
  const opened = await openScreen(PlanPracticeScreen, {
    navParams: { planId: 'plan', type },
    answers: {
      [`${PATH}/loadscreenview`]: { plan: { passingScore: 80, ...places }, units: units.slice(type) },
      ...answers,
    },
  });
  const paths = () => opened.calls.map(({ path }) => path.replace(`${PATH}/`, ''));
  return { ...opened, navigate, queued, paths };
}

test('a study goes on where it was left; a report that fails is sent again before anything follows', async () => {
  let fails = true;
  const study = { currentUnitIndex: 13, periodStartUnitIndex: 10, periodEndUnitIndex: 14 };
  const { settle, navigate, paths, calls } = await open(
    0,
    {
      [`${PATH}/updateunitresult`]: () => {
        if (fails) throw new Refusal(1, 'Not now');
        return null;
      },
      [`${PATH}/complete`]: { dialogCount: 1, keywordCount: 2, finished: false, book: 'Book' },
    },
    study,
  );
  expect(isThere('Progress:4/5')).toBe(true);
  answer({ score: '0.5', answer: 'x' });
  await settle();
  expect(isThere('Not now')).toBe(true);
  fails = false;
  press('Continue');
  await settle();
  expect(isThere('Progress:4/5')).toBe(true);
  press('Continue');
  expect(isThere('Progress:5/5')).toBe(true);
  answer({ score: '0.9', answer: 'y' });
  await settle();
  press('Continue');
  press('Continue');
  await settle();
  expect(paths()).toEqual([
    'loadscreenview',
    'updateunitresult',
    'updateunitresult',
    'updateunitresult',
    'complete',
  ]);
  expect(calls[2]?.fields).toMatchObject({ planId: 'plan', unitId: 'd', score: '0.5', answer: '"x"' });
  const word = { type: 0, dialogCount: 1, keywordCount: 2, finished: false, book: 'Book' };
  expect(navigate).toHaveBeenLastCalledWith(expect.anything(), 'screens.parlova.complete', word);
});

test('a study that only lacks its end is completed at once, or when the student goes on', async () => {
  const study = { currentUnitIndex: 15, periodStartUnitIndex: 10, periodEndUnitIndex: 14 };
  const refuse = () => {
    throw new Refusal(1, 'Not now');
  };
  const { settle, paths } = await open(0, { [`${PATH}/complete`]: refuse }, study);
  await settle();
  expect(paths()).toEqual(['loadscreenview', 'complete']);
  press('Continue');
  await settle();
  expect(paths()).toEqual(['loadscreenview', 'complete', 'complete']);
});

test('the way on stays when the school only then learns that the exercise was begun again', async () => {
  let learn = () => {};
  const { settle } = await open(1, {
    [`${PATH}/reviewunit`]: {},
    [`${PATH}/restart`]: () => new Promise<void>((done) => (learn = done)),
  });
  answer({ score: '0.5' });
  await settle();
  restart();
  await settle();
  answer({ score: '0.9' });
  learn();
  await settle();
  press('Continue');
  expect(isThere('Progress:2/4')).toBe(true);
});

test('what a review reports waits neither for another exercise nor for a student who has left', async () => {
  for (let student = 0; student < 2; student += 1) {
    const { settle, paths, unmount } = await open(1, {
      [`${PATH}/reviewunit`]: () => new Promise(() => {}),
    });
    for (const score of ['0.5', '0.9']) {
      answer({ score });
      await settle();
      press('Continue');
    }
    expect(paths()).toEqual(['loadscreenview', 'reviewunit', 'reviewunit']);
    unmount();
    ApiClient.emptyCaches();
  }
});

test('a review counts each exercise once, also when its end fails; what isn’t taken goes into the queue', async () => {
  let ends = 0;
  const { settle, navigate, queued } = await open(1, {
    [`${PATH}/reviewunit`]: ({ unitId }: { unitId: string }) => {
      if (unitId === 'c') throw new Refusal(1);
    },
    [`${PATH}/complete`]: () => {
      ends += 1;
      if (ends === 1) throw new Refusal(1, 'Not now');
      return null;
    },
  });
  for (const score of ['0.9', '0.7', '0.85', '0.8']) {
    answer({ score });
    await settle();
    press('Continue');
    await settle();
  }
  press('Continue');
  await settle();
  expect(queued).toHaveBeenCalledOnce();
  const word = { type: 1, reviewCount: 4, passingCount: 2, finished: true };
  expect(navigate).toHaveBeenLastCalledWith(expect.anything(), 'screens.parlova.complete', word);
});
