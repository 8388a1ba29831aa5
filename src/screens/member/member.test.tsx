import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, describe, expect, it, type MockInstance, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { study } from '#/services/study/steps';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../test/openScreen';
import { BookListScreen } from './bookList/BookListScreen';
import { MemberHomeScreen } from './default/MemberHomeScreen';
import { StudyTaskChoiceScreen } from './studyTaskChoice/StudyTaskChoiceScreen';

const HOME = '/mobile/member/default/loadscreenview';
const CHOICE = '/mobile/member/studytaskchoice/loadscreenview';
const noPlan = () => {
  throw new Refusal(107, 'No plan');
};

const task = { studyTaskId: 'task', units: [], startIndex: 2 };
const press = (name: string) => fireEvent.click(screen.getByText(name));

let opened: MockInstance<typeof NavigationService.goTo>;
/** Where the student was led, and with what. */
const ways = () => opened.mock.calls.map(([to]) => to);
beforeEach(async () => {
  await i18n.changeLanguage('en');
  opened = vi.spyOn(NavigationService, 'goTo').mockImplementation(() => {});
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation((_, ...to) =>
    NavigationService.goTo(to as never),
  );
});

const openHome = async (statisticsVo: () => unknown) => {
  const home = await openScreen(MemberHomeScreen, {
    answers: { [HOME]: () => ({ statisticsVo: statisticsVo() }) },
  });
  home.store.dispatch({ type: 'session.changeUser', data: { id: 'student', firstName: 'Mia' } });
  await home.settle();
  return home;
};

test.each([
  [2, 5, '2 / 5'],
  [7, 5, '5 / 5'],
  [1, 0, '0 / 0'],
])(
  '%i of %i study tasks done: the stars say %s',
  async (completeTaskCountOfWeek, planTaskCountOfWeek, lit) => {
    await openHome(() => ({ completeTaskCountOfWeek, planTaskCountOfWeek }));
    expect(screen.getByLabelText(lit).childElementCount).toBe(planTaskCountOfWeek);
  },
);

test('the centre leads on with the study task that it got, and to the next one after that', async () => {
  let number = 0;
  const home = await openHome(() => {
    number += 1;
    return {
      courseId: 'book',
      courseTitle: 'First steps',
      studyTask: { ...task, studyTaskId: `task ${number}` },
    };
  });
  press('继续学习');
  await home.cover(true);
  home.store.dispatch({ type: study.completeStudyTask.SUCCESS });
  await home.settle();
  expect(home.calls).toHaveLength(1);
  await home.cover(false);
  press('继续学习');
  const player = (studyTaskId: string) => ['screens.course.unit', { ...task, courseId: 'book', studyTaskId }];
  expect(ways()).toEqual([player('task 1'), player('task 2')]);
  // Nothing was studied meanwhile.
  await home.cover(true);
  await home.cover(false);
  expect(home.calls).toHaveLength(2);
});

test('without a book there are three ways to begin, also where the service tells nothing', async () => {
  await openHome(() => undefined);
  for (const name of ['Chinese Level Test', 'I Choose Book First', 'Let Me Consider']) press(name);
  expect(ways()).toEqual([
    ['screens.member.chineseTest'],
    ['screens.member.bookList'],
    ['screens.course.list'],
  ]);
});

test('who has no plan to study makes one first, and then finds the centre', async () => {
  const leave = vi.spyOn(NavigationService, 'leave').mockReturnValue();
  let hasPlan = false;
  const home = await openHome(() => (hasPlan ? {} : noPlan()));
  expect(screen.getByText('Please add a study plan first!')).toBeTruthy();
  expect(ways()).toEqual([['screens.me.addStudyPlan', { wanted: true }]]);
  hasPlan = true;
  await home.cover(true);
  home.store.dispatch({ type: study.saveStudyPlan.SUCCESS, parentType: study.saveStudyPlan.ASYNC });
  await home.cover(false);
  expect(screen.getByText('Chinese Level Test')).toBeTruthy();
  expect(screen.queryByText('Please add a study plan first!')).toBeNull();
  expect(leave).not.toHaveBeenCalled();
});

test.each([
  ['declines to', undefined, 1],
  ['was refused to', 5, 1],
  ['got no answer when she wanted to', -100, 0],
])('who %s make a plan leaves the centre, unless there may be one', async (_, code, count) => {
  const leave = vi.spyOn(NavigationService, 'leave').mockReturnValue();
  const home = await openHome(noPlan);
  await home.cover(true);
  const { ASYNC: parentType, FAILURE: type } = study.saveStudyPlan;
  if (code) home.store.dispatch({ type, parentType, error: { code, message: 'No.' } });
  await home.cover(false);
  expect(leave).toHaveBeenCalledTimes(count);
  expect(home.calls).toHaveLength(2 - count);
});

test('who leaves the form while her plan is being saved waits in the centre, and hears there that it was refused', async () => {
  const leave = vi.spyOn(NavigationService, 'leave').mockReturnValue();
  const home = await openHome(noPlan);
  await home.cover(true);
  const { ASYNC: parentType, FAILURE: type } = study.saveStudyPlan;
  home.store.dispatch({ type: parentType });
  await home.cover(false);
  expect(screen.queryByText('Reload')).toBeNull();
  expect(leave).not.toHaveBeenCalled();
  home.store.dispatch({ type, parentType, error: { code: 5, message: 'Not now.' } });
  await home.settle();
  screen.getByText('Not now.');
  expect(leave).toHaveBeenCalledOnce();
});

test.each([
  ['a task', () => ({ studyTask: task }), ['screens.course.unit', { courseId: 'book', ...task }]],
  ['an empty task', () => ({ studyTask: { studyTaskId: '' } }), ['screens.member.completeCourse']],
  ['no task', () => ({}), ['screens.member.completeCourse']],
  ['no plan', noPlan, ['screens.me.addStudyPlan']],
])('a chosen book with %s', async (_, answer, way) => {
  const choice = await openScreen(StudyTaskChoiceScreen, {
    navParams: { id: 'book', title: 'First steps' },
    answers: { [CHOICE]: answer },
  });
  expect(choice.calls).toEqual([]);
  press('Add Study Task');
  await choice.settle();
  expect(choice.calls).toEqual([{ path: CHOICE, fields: { id: 'book' } }]);
  expect(ways()).toEqual([way]);
});

describe('who wants a task and has no plan for it', () => {
  const { ASYNC: parentType, SUCCESS, FAILURE } = study.saveStudyPlan;
  const form = ['screens.me.addStudyPlan'];
  const player = ['screens.course.unit', { courseId: 'book', ...task }];
  let hasPlan: boolean;
  /** The form for a plan lies over the choice, and saves. */
  const save = async () => {
    hasPlan = false;
    const choice = await openScreen(StudyTaskChoiceScreen, {
      navParams: { id: 'book', title: 'First steps' },
      answers: { [CHOICE]: () => (hasPlan ? { studyTask: task } : noPlan()) },
    });
    press('Add Study Task');
    await choice.settle();
    await choice.cover(true);
    choice.store.dispatch({ type: parentType });
    return choice;
  };

  it.each([
    ['goes on to it with one', undefined, true, [form, player]],
    ['goes on to it with one, though no answer came', -100, true, [form, player]],
    ['isn’t led to the form again when nothing came of it', -100, false, [form]],
    ['isn’t led to the form again when it was refused', 5, false, [form]],
  ])('%s', async (_, code, isSaved, way) => {
    const choice = await save();
    hasPlan = isSaved;
    choice.store.dispatch(
      code ? { type: FAILURE, parentType, error: { code, message: 'No.' } } : { type: SUCCESS, parentType },
    );
    await choice.cover(false);
    expect(ways()).toEqual(way);
    if (isSaved) return;
    press('Reload');
    await choice.settle();
    expect(ways()).toEqual([form, form]);
  });

  it('isn’t led into it once more who has found it before the answer came', async () => {
    const choice = await save();
    await choice.cover(false);
    hasPlan = true;
    press('Reload');
    await choice.settle();
    await choice.cover(true);
    choice.store.dispatch({ type: SUCCESS, parentType });
    await choice.cover(false);
    expect(ways()).toEqual([form, player]);
  });
});

test('a book is chosen by its id and title; without books there is the way back alone', async () => {
  const list = (courses?: object[]) =>
    openScreen(BookListScreen, { answers: { '/mobile/member/booklist/loadscreenview': { courses } } });
  const { unmount } = await list([{ id: 'book', title: 'First steps', description: 'For beginners' }]);
  press('First steps');
  unmount();
  await list();
  fireEvent.click(screen.getByLabelText('Back'));
  expect(ways()).toEqual([
    ['screens.member.studyTaskChoice', { id: 'book', title: 'First steps' }],
    ['screens.member.defaultHome'],
  ]);
});
