import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { homeworkRunner } from '#/services/homework/steps';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkNewListScreen } from './HomeworkNewListScreen';

const LOAD = '/mobile/homework/newlist/loadscreenview';
const homework = (id: string, status: number) => ({
  userHomeworkId: `u${id}`,
  homeworkId: `h${id}`,
  homeworkAssignmentId: `a${id}`,
  name: `Homework ${id}`,
  status,
});

test('the list follows the runner, the notices and its own parameters', async () => {
  await i18n.changeLanguage('en');
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(true));
  let fails = false;
  const opened = await openScreen(HomeworkNewListScreen, {
    routeName: 'screens.homework.newlist',
    navParams: { reload: true },
    answers: {
      [LOAD]: () => {
        if (fails) throw new Refusal(3, 'Down');
        return {
          newHomeworks: { userHomeworks: [homework('1', 0), homework('2', 1)], totalCount: 12 },
          historyHomeworks: { userHomeworks: [], totalCount: 0 },
        };
      },
      '/mobile/homework/newlist/loadmore': {
        userHomeworks: [homework('2', 1), homework('3', 0)],
        totalCount: 3,
      },
      '/mobile/homework/unit/zipanddownloadhomeworkdata': {},
    },
  });
  await opened.settle();
  const loads = () => opened.calls.filter(({ path }) => path === LOAD).length;
  expect(loads()).toBe(1);

  const { store } = opened;
  const tell = (type: string, data?: unknown) => act(() => void store.dispatch({ type, data }));
  tell(homeworkRunner.startHomework.SUCCESS, { userHomeworkId: 'u1' });
  expect(opened.queryByText('Start')).toBeNull();
  tell(homeworkRunner.completeHomework.SUCCESS, { userHomeworkId: 'u1', status: 4 });
  expect(opened.queryByText('Homework 1')).toBeNull();
  await opened.changeParams({ activeTab: 1 });
  opened.getByText('Homework 1');

  tell(NotificationActionTypes.APP_BECOME_ACTIVE);
  await opened.settle();
  expect(loads()).toBe(2);

  fails = true;
  await opened.changeParams({ reload: true });
  await opened.settle();
  opened.getByText('History');
  opened.getByText('Homework list refresh failed. Reason: Down Code:3');
});
