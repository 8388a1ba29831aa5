import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { homeworkRunner } from '#/services/homework/steps';
import { NotificationActions } from '#/store/notification/actions';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkDefaultScreen } from './HomeworkDefaultScreen';

const LOAD = '/mobile/homework/newdefault/loadscreenview';
const PACKAGE = '/mobile/homework/unit/zipanddownloadhomeworkdata';

const ids = (id: string) => ({
  userHomeworkId: `u${id}`,
  homeworkId: `h${id}`,
  homeworkAssignmentId: `a${id}`,
});
const homework = (id: string) => ({
  ...ids(id),
  name: `Homework ${id}`,
  dueTime: 'Friday',
  overdue: false,
  status: 0,
});
const nothing = {
  user: { firstName: 'Mia', lastName: 'Berg', icon: null },
  latestClass: null,
  newHomeworks: [] as object[],
  replyCount: null as number | null,
  reviewCount: -1,
};

const open = async (answer: () => unknown) => {
  const opened = await openScreen(HomeworkDefaultScreen, {
    answers: { [LOAD]: () => answer(), [PACKAGE]: () => new Promise(() => {}) },
  });
  await opened.settle();
  const packages = () =>
    opened.calls.filter(({ path }) => path === PACKAGE).map(({ fields }) => fields.homeworkId);
  const pressTab = () => {
    const { reQuery } = opened.screen.props.navigation.state.params as { reQuery: () => void };
    act(reQuery);
    return opened.settle();
  };
  return { ...opened, packages, pressTab };
};

beforeEach(() => i18n.changeLanguage('en'));

test('each card leads to what waits there, or says something kind', async () => {
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(false));
  const navigate = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue();
  let answer = nothing;
  const opened = await open(() => answer);
  const press = (name: RegExp) => {
    fireEvent.click(opened.getByRole('button', { name }));
    return navigate.mock.lastCall?.slice(1);
  };
  for (const text of ['No new assignment', 'No new reply', 'No new review']) opened.getByText(text);
  expect(opened.packages()).toEqual([]);

  answer = { ...nothing, newHomeworks: [{ ...homework('1'), dueTime: null }], replyCount: 2, reviewCount: 3 };
  await opened.pressTab();
  opened.getByText('Loading');
  expect(opened.queryByText(/Due/)).toBeNull();
  expect(opened.packages()).toEqual(['h1']);
  // Its package is still on the way, which the runner can wait for.
  expect(press(/Homework 1/)).toEqual(['screens.homework.homeworkunit', { ...ids('1'), type: 0 }]);
  expect(press(/Total 2 replies/)).toEqual(['screens.homework.homeworkhistory', { type: 1 }]);
  expect(press(/Total 3 wrong/)).toEqual(['screens.homework.reviewunit']);
  expect(press(/No class/)).toEqual(['screens.me.myClass']);

  act(() => void opened.store.dispatch(NotificationActions.receivedNewAssignment(homework('2'))));
  opened.getByText('New Homework 2');
  opened.getByText('Due: Friday');
  expect(press(/Homework 2/)).toEqual(['screens.homework.newlist', { activeTab: 0, reload: true }]);
});

test('an update makes up for a load that failed; when it fails itself, nothing is said', async () => {
  const refuse = (): unknown => {
    throw new Refusal(5, 'The school is closed.');
  };
  let answer = refuse;
  const opened = await open(() => answer());
  opened.getByText(/The school is closed/);
  answer = () => nothing;
  await opened.pressTab();
  opened.getByText('Mia Berg');
  answer = refuse;
  await opened.pressTab();
  opened.getByText('Mia Berg');
  expect(opened.queryByText(/The school is closed/)).toBeNull();
});

test('a homework that was just completed goes, also when an update has been asked for before', async () => {
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(false));
  const before = { ...nothing, newHomeworks: [homework('1')] };
  let answer = (): unknown => before;
  const opened = await open(() => answer());
  const { SUCCESS, ASYNC } = homeworkRunner.completeHomework;
  let answerLate = (_: unknown) => {};
  answer = () => new Promise((resolve) => (answerLate = resolve));
  act(() => void opened.store.dispatch({ type: NotificationActionTypes.APP_BECOME_ACTIVE }));
  await opened.settle();
  answer = () => nothing;
  act(() => void opened.store.dispatch({ type: SUCCESS, parentType: ASYNC, data: ids('1') }));
  await opened.settle();
  answerLate(before);
  await opened.settle();
  opened.getByText('No new assignment');
});
