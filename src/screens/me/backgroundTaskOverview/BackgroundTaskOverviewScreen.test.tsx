import '#/assemble';

import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { RootHost } from '#/components/ui/RootHost';
import { SafeAreaProvider } from '#/platform/safeArea';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import {
  CompleteHomeworkTask,
  SpeechRecognizeTask,
  StartHomeworkTask,
} from '#/services/homework/queue/tasks';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { StoreManager } from '#/store/StoreManager';
import { BackgroundTaskOverviewScreen } from './BackgroundTaskOverviewScreen';
import { formatAddedTime } from './TaskCard';

const open = () =>
  render(
    <SafeAreaProvider>
      <RootHost>
        <BackgroundTaskOverviewScreen />
      </RootHost>
    </SafeAreaProvider>,
  );
const confirm = async () => {
  await act(async () => fireEvent.click(screen.getByText('Confirm')));
};

test('shows what waits, and lets a homework go whose task is deleted', async () => {
  const homework = { userHomeworkId: 'h1' };
  const recording = { unitId: 'u1', dialogIndex: 0, sentenceIndex: 0, unitType: 'POKA1', unitData: {} };
  const start = new StartHomeworkTask(homework);
  BackgroundService.appendTask({ ...start, error: { status: 500 }, retryCount: 2 });
  BackgroundService.appendTask(new CompleteHomeworkTask(homework));
  BackgroundService.appendTask(new SpeechRecognizeTask({ ...homework, ...recording, file: 'a.wav' }));
  BackgroundService.addUploadTask('plan', 'post', '/upload', {});
  const stored = { ...homework, status: 1, localStatus: -1, units: [], tasks: [start] };
  StoreManager.getStore().dispatch(
    OfflineStorageActions.saveData({ userHomeworks: { h1: stored } } as never),
  );

  open();
  expect(screen.getByText('Pending Task (4)')).toBeTruthy();
  expect(screen.getByText('{"status":500}')).toBeTruthy();
  expect(screen.getAllByText('Task 0')).toHaveLength(2);
  const details = ['/mobile/homework/unit/completehomework', '"a.wav"', '/upload'];
  for (const detail of details) expect(screen.getByText(detail)).toBeTruthy();
  expect(screen.getAllByText('API URL')).toHaveLength(2);

  fireEvent.click(screen.getAllByText('Delete')[0] as HTMLElement);
  await confirm();
  expect(screen.getByText('Pending Task (3)')).toBeTruthy();
  await vi.waitFor(() =>
    expect(OfflineStorageHelper.get('userHomeworks').h1).toMatchObject({ localStatus: 1, tasks: [] }),
  );

  fireEvent.click(screen.getAllByText('Delete All Task')[1] as HTMLElement);
  await confirm();
  expect(screen.getByText('No Task')).toBeTruthy();
  expect(BackgroundService.getCurrentTaskCount()).toBe(0);
});

test('follows the queues while it is open', () => {
  vi.useFakeTimers();
  const { container } = open();
  BackgroundService.addNormalTask('one', 'post', '/one', {});
  expect(screen.getByText('No Task')).toBeTruthy();
  act(() => void vi.advanceTimersByTime(5000));
  expect(screen.getByText('/one')).toBeTruthy();
  expect(within(container).queryByRole('progressbar')).toBeTruthy();
  act(() => void vi.advanceTimersByTime(500));
  expect(within(container).queryByRole('progressbar')).toBeNull();
});

test('writes the hour of the day with its half', () => {
  expect(formatAddedTime('2026-12-24T08:05:09')).toBe('12/24 08:05:09 AM');
  expect(formatAddedTime('2026-12-24T18:05:09')).toBe('12/24 18:05:09 PM');
});
