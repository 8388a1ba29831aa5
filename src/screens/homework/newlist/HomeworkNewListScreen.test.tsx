import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import { homeworkRunner } from '#/services/homework/steps';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { SessionActions } from '#/store/session/actions';
import { i18n } from '#/translations';
import { type Answers, noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkNewListScreen } from './HomeworkNewListScreen';

const LOAD = '/mobile/homework/newlist/loadscreenview';
const MORE = '/mobile/homework/newlist/loadmore';

const homework = (number: number, status = 0) => ({
  userHomeworkId: `u${number}`,
  homeworkId: `h${number}`,
  homeworkAssignmentId: `a${number}`,
  name: `Homework ${number}`,
  dueTime: '2026-12-24',
  status,
});
const page = (from: number, count: number, totalCount = count) => ({
  userHomeworks: Array.from({ length: count }, (_, i) => homework(from + i)),
  totalCount,
});

const open = async (answers: Answers, navParams?: object) => {
  const opened = await openScreen(HomeworkNewListScreen, {
    routeName: 'screens.homework.newlist',
    navParams: { ...navParams },
    answers: { '/mobile/homework/unit/zipanddownloadhomeworkdata': {}, ...answers },
  });
  await opened.settle();
  return { ...opened, asked: (path: string) => opened.calls.filter((call) => call.path === path) };
};

beforeEach(async () => {
  await i18n.changeLanguage('en');
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(true));
});

test('shows how each homework stands: on its way to the phone, ready, with work that waits', async () => {
  const onDevice = vi.spyOn(OfflineDataLoader, 'checkExists');
  onDevice.mockImplementation((id, callback) => callback(id === 'h1'));
  vi.spyOn(OfflineStorageHelper, 'userHomeworkExists').mockReturnValue(true);
  const opened = await open({
    [LOAD]: { newHomeworks: page(1, 2), historyHomeworks: page(9, 0) },
    '/mobile/homework/unit/zipanddownloadhomeworkdata': () => new Promise(() => {}),
  });
  const buttons = () => opened.getAllByRole('button', { name: 'Start' }) as HTMLButtonElement[];
  expect(buttons().map((button) => button.disabled)).toEqual([false, true]);
  opened.getByText('Loading');
  act(() => void opened.store.dispatch(OfflineStorageActions.loadHomeworkDataSuccess('h2')));
  expect(buttons().map((button) => button.disabled)).toEqual([false, false]);

  const stored = { ...homework(1), units: [{}] };
  act(() => {
    opened.store.dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList: [stored] as never }));
  });
  expect(opened.queryByText('Pending')).toBeNull();
  act(() => {
    opened.store.dispatch(SessionActions.connectionChanged(false));
    HomeworkOfflineProcessor.startHomework(
      'u1',
      0,
      () => {},
      () => {},
    );
  });
  opened.getByText('Pending');
});

test('each row follows the language, and what a refresh brings', async () => {
  vi.spyOn(OfflineStorageHelper, 'userHomeworkExists').mockReturnValue(true);
  let lists = { newHomeworks: page(1, 2), historyHomeworks: page(9, 1) };
  const opened = await open({
    [LOAD]: () => lists,
    '/mobile/homework/unit/zipanddownloadhomeworkdata': () => new Promise(() => {}),
  });
  await act(() => i18n.changeLanguage('zh'));
  expect(opened.getAllByRole('button', { name: '开始作业' })).toHaveLength(2);
  opened.getAllByText(/^截止时间/);
  await act(() => i18n.changeLanguage('en'));

  const begun = { ...homework(1, 1), dueTime: '2026-12-31' };
  lists = {
    newHomeworks: { userHomeworks: [begun, homework(2)], totalCount: 2 },
    historyHomeworks: { userHomeworks: [{ ...homework(9), name: 'Revision' }], totalCount: 1 },
  };
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((id, callback) => callback(id === 'h1'));
  act(() => opened.screen.props.refreshScreenAsync());
  await opened.settle();
  opened.getByText(/^Due: .*31$/);
  opened.getByRole('button', { name: 'Continue' });
  expect((opened.getByRole('button', { name: 'Start' }) as HTMLButtonElement).disabled).toBe(true);
  opened.getByText('Revision');
});

test('a failure takes nothing away, and waits for the network after a return to the app', async () => {
  let answer = (): unknown => {
    throw new Refusal(5, 'The school is closed.');
  };
  const refuse = answer;
  const opened = await open({ [LOAD]: () => answer() });
  const refresh = async () => {
    const { reQuery } = opened.screen.props.navigation.state.params as { reQuery: () => void };
    act(reQuery);
    await opened.settle();
  };
  opened.getByText(/The school is closed/);
  answer = () => ({ newHomeworks: page(1, 1), historyHomeworks: page(9, 0) });
  await refresh();
  opened.getByText('Homework 1');

  answer = refuse;
  await refresh();
  opened.getByText('Homework 1');
  opened.getByText('Homework list refresh failed. Reason: The school is closed. Code:5');

  const { dispatch } = opened.store;
  const count = opened.asked(LOAD).length;
  act(() => {
    dispatch(SessionActions.connectionChanged(false));
    dispatch({ type: NotificationActionTypes.APP_BECOME_ACTIVE });
  });
  expect(opened.asked(LOAD)).toHaveLength(count);
  act(() => void dispatch(SessionActions.connectionChanged(true)));
  await opened.settle();
  expect(opened.asked(LOAD)).toHaveLength(count + 1);
});

test('is loaded again for whoever wishes it, and when homework that waited has been handed in', async () => {
  const lists = { newHomeworks: page(1, 1), historyHomeworks: page(9, 1) };
  const opened = await open({ [LOAD]: lists }, { reload: true });
  expect(opened.asked(LOAD)).toHaveLength(1);
  await opened.changeParams({ reload: true, activeTab: 1 });
  await opened.settle();
  expect(opened.asked(LOAD)).toHaveLength(2);
  opened.getByRole('button', { name: 'Homework 9' });

  const task = { id: 't', taskType: 'COMPLETE_HOMEWORK', userHomeworkId: 'u1' };
  const response = { data: { user_homework_id: 'u1', status: 4 } };
  act(() => void opened.store.dispatch({ type: BackgroundTaskActionTypes.TASK_DONE, task, response }));
  await opened.settle();
  expect(opened.asked(LOAD)).toHaveLength(3);
});

test('further pages come one at a time, and none that a refresh has overtaken', async () => {
  const answers: ((data: unknown) => void)[] = [];
  const opened = await open({
    [LOAD]: { newHomeworks: page(1, 10, 25), historyHomeworks: page(50, 1) },
    [MORE]: () => new Promise((answer) => answers.push(answer)),
  });
  const newList = () => opened.store.getState().screens['screens.homework.newlist'] as { newList: unknown[] };
  const reachEnd = () => act(() => opened.screen.loadMore(0));
  const answer = async (data: unknown) => {
    answers.shift()?.(data);
    await opened.settle();
  };
  const pages = () => opened.asked(MORE).map(({ fields }) => fields.pageIndex);

  reachEnd();
  reachEnd();
  await opened.settle();
  expect(opened.asked(MORE).map(({ fields }) => fields)).toEqual([{ pageIndex: 2, pageSize: 10, type: 0 }]);
  await answer(page(10, 10, 25));
  expect(newList().newList).toHaveLength(19);
  // The first load may be answered once more.
  act(() => opened.screen.props.loadScreenViewAsync());
  await opened.settle();
  expect(newList().newList).toHaveLength(19);

  reachEnd();
  await opened.settle();
  act(() => opened.screen.props.refreshScreenAsync());
  await opened.settle();
  await answer(page(20, 6, 25));
  expect(newList().newList).toHaveLength(10);
  expect(pages()).toEqual([2, 3]);
});

test('the tab that nobody looks at waits with its next page until somebody does', async () => {
  const opened = await open({
    [LOAD]: { newHomeworks: page(1, 10, 11), historyHomeworks: page(50, 15, 16) },
    [MORE]: page(90, 1, 11),
  });
  const asked = () => opened.asked(MORE).map(({ fields }) => fields.type);
  act(() => [0, 1].forEach(opened.screen.loadMore));
  await opened.settle();
  expect(asked()).toEqual([0]);
  await opened.changeParams({ activeTab: 1 });
  expect(asked()).toEqual([0, 1]);
});

test('without a network "History" opens without a complaint, and gets its next page when there is one', async () => {
  const opened = await open({
    [LOAD]: { newHomeworks: page(1, 1), historyHomeworks: page(50, 15, 16) },
    [MORE]: page(90, 1, 16),
  });
  const connect = (on: boolean) =>
    act(() => void opened.store.dispatch(SessionActions.connectionChanged(on)));
  act(() => opened.screen.loadMore(1));
  connect(false);
  await opened.changeParams({ activeTab: 1 });
  expect(opened.asked(MORE)).toEqual([]);
  connect(true);
  await opened.settle();
  expect(opened.asked(MORE)).toHaveLength(1);
});

test('a homework that leaves a list with more to come takes none of the next page along', async () => {
  let newHomeworks = page(1, 10, 11);
  const opened = await open({ [LOAD]: () => ({ newHomeworks, historyHomeworks: page(50, 1) }) });
  newHomeworks = page(2, 10);
  const data = { userHomeworkId: 'u1', status: 4 };
  act(() => void opened.store.dispatch({ type: homeworkRunner.completeHomework.SUCCESS, data }));
  await opened.settle();
  opened.getByText('Homework 11');
});

test('tells once that a package didn’t come, and not to somebody who is elsewhere', async () => {
  const opened = await open({
    [LOAD]: { newHomeworks: page(1, 1), historyHomeworks: page(9, 0) },
    '/mobile/homework/unit/zipanddownloadhomeworkdata': () => {
      throw noNetwork;
    },
  });
  const message = 'Failed to get homework data. Reason: Network not available Code: -102';
  opened.getByText(message);
  await opened.cover(true);
  act(() => opened.screen.props.refreshScreenAsync());
  await opened.settle();
  expect(opened.queryByText(message)).toBeNull();
  await opened.cover(false);
  act(() => opened.store.dispatch(OfflineStorageThunks.resumeDownloads()));
  await opened.settle();
  expect(opened.queryByText(message)).toBeNull();
});
