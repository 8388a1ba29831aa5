import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { NavigationService } from '#/navigation/NavigationService';
import type { CourseUnit, CourseUnitResult } from '#/services/study/types';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import {
  answer,
  changeDraft,
  composite,
  isThere,
  press,
  standInForExercises,
  unit,
} from '../../../../test/standInExercise';
import { CourseUnitScreen } from './CourseUnitScreen';

const END = "It's end of this study task!!!";
const COMPLETE = '/mobile/course/unit/completestudytask';

const unknown = (id: string): CourseUnit => ({ ...unit(id), unitType: 'NEW' });

async function open(units: CourseUnit[], { startIndex = 0, answers = {} as Answers } = {}) {
  standInForExercises();
  const left = vi.spyOn(NavigationService, 'goBack').mockImplementation(() => {});
  const opened = await openScreen(CourseUnitScreen, {
    navParams: { courseId: 'book', studyTaskId: 'task', units, startIndex },
    answers: { [COMPLETE]: {}, ...answers },
  });
  /** The lists of results that were handed in. The word at the end of a task is closed. */
  const handedIn = async () => {
    await opened.settle();
    if (isThere(END)) press('Ok');
    return opened.calls.map(({ fields }) => fields.unitResults as CourseUnitResult[]);
  };
  return { ...opened, left, handedIn };
}

test('pages are counted over composites; each has its own result, and what reports nothing has none', async () => {
  const { handedIn, settle, left } = await open(
    [unit('A'), composite('B', 'b0', 'b1'), unknown('C'), unit('D'), unit('D')],
    { startIndex: 1 },
  );
  const places: (string | null)[] = [];
  const look = () => places.push(screen.getByText(/\d \/ \d/).textContent);
  look();
  answer({ score: '0.67', answer: ['x'] });
  press('Continue');
  look();
  answer({ score: 1, answer: 0 });
  press('Continue');
  look();
  press('Continue');
  look();
  answer({ score: 0 });
  answer({ score: 0.5 });
  press('Continue');
  look();
  expect(isThere('Continue')).toBe(false);
  answer({ score: null });
  press('Continue');
  expect(places).toEqual(['2 / 6', '3 / 6', '4 / 6', '5 / 6', '6 / 6']);
  await settle();
  expect(isThere(END)).toBe(true);
  const times = { startOn: expect.any(Number), endOn: expect.any(Number) };
  expect(await handedIn()).toEqual([
    [
      { id: 'B', childUnitIndex: 0, score: 0.67, answer: '["x"]', ...times },
      { id: 'B', childUnitIndex: 1, score: 1, answer: '0', ...times },
      { id: 'C', ...times },
      { id: 'D', score: 0.5, ...times },
      { id: 'D', ...times },
    ],
  ]);
  expect(left).toHaveBeenCalledOnce();
});

test('what a teacher would have answered is there once the question has been answered, also on the last page', async () => {
  const { settle } = await open(
    ['A', 'B'].map((id) => ({
      ...unit(id),
      unitType: 'PSAB3',
      data: JSON.stringify({ singleUnits: [JSON.stringify(id)], referenceAnswers: [{ text: `as ${id}` }] }),
    })),
  );
  for (const id of ['A', 'B']) {
    expect(isThere(`as ${id}`)).toBe(false);
    answer({ answer: 'mine' });
    expect(isThere(`as ${id}`)).toBe(true);
    press('Continue');
  }
  expect(isThere('as B')).toBe(true);
  await settle();
});

test('what is taken back has to be answered again; the last draft counts', async () => {
  const { handedIn } = await open([composite('A', 'a0', 'a1')]);
  for (const turns of [['one'], ['two']]) {
    answer({ answer: [...turns, 'deleted'] });
    changeDraft(null);
    expect(isThere('Continue')).toBe(false);
    changeDraft({ answer: turns });
    press('Continue');
  }
  const [results] = await handedIn();
  expect(results?.map((result) => result.answer)).toEqual(['["one"]', '["two"]']);
});

test('a task whose last exercise has fewer pages than it says can be finished, and is handed in once', async () => {
  let tries = 0;
  const refuseFirst = () => {
    tries += 1;
    if (tries === 1) throw new Refusal(9, 'Try later');
  };
  const { handedIn, left, settle } = await open([unit('A', 3)], { answers: { [COMPLETE]: refuseFirst } });
  answer({ score: 0 });
  press('Continue');
  press('Continue');
  await settle();
  expect(isThere('Try later')).toBe(true);
  expect(left).not.toHaveBeenCalled();
  press('Continue');
  const scores = (await handedIn()).map((results) => results.map(({ score }) => score));
  expect(scores).toEqual([[0], [0]]);
  expect(left).toHaveBeenCalledOnce();
});

test.each([
  ['Yes', 0, 0],
  ['Yes', 2, 1],
  ['No', 2, 0],
])('closed with "%s" after %i pages: %i calls', async (choice, pages, calls) => {
  const { handedIn, left } = await open([unit('A'), unit('B'), unit('C')]);
  for (let page = 0; page < pages; page += 1) {
    answer({ score: 1 });
    press('Continue');
  }
  answer({ score: 1 });
  press('Back');
  expect(isThere('Are you sure to do this?')).toBe(true);
  press(choice);
  const results = await handedIn();
  expect(results).toHaveLength(calls);
  if (calls > 0) expect(results[0]).toHaveLength(pages);
  expect(left).toHaveBeenCalledOnce();
});

test('a task that ends below a chat is left once the chat has been', async () => {
  const { cover, settle, left } = await open([unit('A')]);
  answer({ score: 1 });
  press('Continue');
  await cover(true);
  await settle();
  expect([isThere(END), left.mock.calls.length]).toEqual([false, 0]);
  await cover(false);
  expect([isThere(END), left.mock.calls.length]).toEqual([true, 1]);
});

test('the back key asks as soon as something would be lost, and so does a missing microphone', async () => {
  const { screen: runner, left } = await open([unit('A'), unit('B')]);
  const onBack = () => runner.onBack();
  const route = { key: 'task', routeName: 'screens.course.unit', params: { onBack } } as const;
  vi.spyOn(NavigationService, 'getCurrentScreenRouterOBJ').mockReturnValue(route);
  act(onBack);
  expect(left).toHaveBeenCalledOnce();
  answer({ score: 1 });
  press('Continue');
  act(leaveWithoutSpeech.rejectPermissionCallback);
  expect(isThere('Are you sure to do this?')).toBe(true);
  expect(left).toHaveBeenCalledOnce();
});

test('the eye comes with the third wrong answer; it and the other aids go off with the page', async () => {
  await open([unit('A'), unit('B')]);
  press('Pinyin');
  expect(isThere('A pīnyīn')).toBe(true);
  const eye = () => screen.queryByLabelText('Right answer') !== null;
  answer({ score: '0.00' }, 2);
  expect(eye()).toBe(false);
  answer({ score: '0.00' }, 3);
  expect(eye()).toBe(true);
  press('Continue');
  expect(eye()).toBe(false);
  expect(isThere('B')).toBe(true);
});
