import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { SessionActions } from '#/store/session/actions';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkDefaultScreen } from './HomeworkDefaultScreen';

const LIST = '/mobile/homework/newlist/loadscreenview';

test('shows which homework has work that still waits', async () => {
  const answers = { [LIST]: { newHomeworks: { userHomeworks: [] } } };
  const { store } = await openScreen(HomeworkDefaultScreen, { answers });
  expect(screen.getByText('No new assignment')).toBeTruthy();

  const homework = { userHomeworkId: 'h', homeworkId: 'p', name: 'First words', status: 0, units: [{}] };
  act(() => {
    store.dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList: [homework] as never }));
  });
  expect(screen.getByText('First words')).toBeTruthy();
  expect(screen.queryByText('Pending')).toBeNull();
  act(() => {
    store.dispatch(SessionActions.connectionChanged(false));
    HomeworkOfflineProcessor.startHomework(
      'h',
      0,
      () => {},
      () => {},
    );
  });
  expect(screen.getByText('Pending')).toBeTruthy();
});

test('says why there is no list', async () => {
  const refuse = () => {
    throw new Refusal(5, 'The school is closed.');
  };
  await openScreen(HomeworkDefaultScreen, { answers: { [LIST]: refuse } });
  expect(screen.getByText(/The school is closed/)).toBeTruthy();
});
