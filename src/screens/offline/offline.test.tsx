import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';
import { navigate, reset } from '#/navigation/router';
import { files } from '#/platform/files';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { StartHomeworkTask } from '#/services/homework/queue/tasks';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../test/openScreen';
import { DownloadHomeworkScreen } from './downloadHomework/DownloadHomeworkScreen';
import { OfflineHomeworkListScreen } from './homeworkList/OfflineHomeworkListScreen';
import { OfflineManageHomeScreen } from './manageHome/OfflineManageHomeScreen';

const LATEST = '/me/offline/downloadhomeworkvm?top=5';
const REPORT = '/me/reportofflineproblem';
const answers = { '/mobile/app/loadscreenview': {}, [REPORT]: null };

const unit = (homeworkId: string, number: number, endOn: string | null = null) => ({
  userHomeworkUnitId: `u-${homeworkId}-${number}`,
  homeworkUnitId: `${homeworkId}-${number}`,
  homeworkId,
  unitType: 'A1',
  endOn,
});
const homework = (id: string, fields: object = {}) => ({
  userHomeworkId: id,
  homeworkId: id,
  name: `Homework ${id}`,
  status: 0,
  units: [unit(id, 1)],
  ...fields,
});

const tell = (action: { type: string }) => act(() => void StoreManager.getStore().dispatch(action));
const store = (...userHomeworkList: object[]) =>
  tell(OfflineStorageActions.receiveDataList({ userHomeworkList: userHomeworkList as never }));
const press = (name: string) => act(async () => screen.getByRole('button', { name }).click());
const rowOf = (name: string) =>
  within(screen.getByText(name).parentElement?.parentElement?.parentElement as HTMLElement);

let onDevice: string[];
beforeEach(async () => {
  await i18n.changeLanguage('en');
  onDevice = [];
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((id, answer) =>
    answer(onDevice.includes(id)),
  );
});

test('the hub leads to what can be done just now, and clears the device', async () => {
  const { settle } = await openScreen(OfflineManageHomeScreen);
  expect(screen.getAllByRole('button')).toHaveLength(6);
  tell(SessionActions.connectionChanged(false));
  expect(screen.getAllByRole('button')).toHaveLength(3);

  store(homework('1'));
  BackgroundService.appendTask(new StartHomeworkTask({ userHomeworkId: '1' }));
  const clear = async (answer: string) => {
    fireEvent.click(screen.getByText('Clear All Offline Homework Data'));
    await press(answer);
    await settle();
  };
  const left = () => [OfflineStorageHelper.getHomeworkList().length, BackgroundService.getCurrentTaskCount()];
  await clear('Cancel');
  expect(left()).toEqual([1, 1]);
  vi.spyOn(files, 'list').mockRejectedValueOnce(new Error('The disk is tired.'));
  await clear('Confirm');
  await screen.findByText('The disk is tired.');
  expect(left()).toEqual([1, 1]);
  await clear('Confirm');
  await vi.waitFor(() => expect(left()).toEqual([0, 0]));
});

test('without a network the hub has a way back only to where something can be done', async () => {
  await openScreen(OfflineManageHomeScreen);
  tell(SessionActions.connectionChanged(false));
  const leadsBackTo = (route: RouteName) => {
    tell(reset(route));
    tell(navigate('screens.offline.offlineManageHome'));
    return screen.queryByRole('button', { name: 'Back' }) !== null;
  };
  expect(leadsBackTo('navigators.main')).toBe(false);
  expect(leadsBackTo('screens.offline.offlineHomeworkList')).toBe(false);
  expect(leadsBackTo('screens.offline.offlineHome')).toBe(true);
});

test('whoever is online again leaves the hub for the tabs, not for the list that led there', async () => {
  await openScreen(OfflineManageHomeScreen);
  tell(SessionActions.connectionChanged(true));
  tell(navigate('screens.offline.offlineHomeworkList'));
  tell(navigate('screens.offline.offlineManageHome'));
  await press('Back');
  expect(NavigationService.getCurrentScreenRouterName()).toBe('navigators.main');
});

test('the list shows the homework by its day, and how its work stands', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  const { settle, calls } = await openScreen(OfflineHomeworkListScreen, { answers });
  screen.getByText('There is no offline data');

  onDevice = ['late', 'early', 'odd', 'done'];
  store(
    homework('late', { dueDate: '2026-12-25 18:00', status: 1 }),
    homework('odd', { dueDate: 'some day', units: null }),
    homework('early', { dueDate: '2026-12-24' }),
    homework('away', { dueDate: '2026-12-24T08:00:00' }),
    homework('done', { dueDate: '2026-12-25', status: 2 }),
  );
  tell({ type: 'screens.offline.offlineGameList.needRefreshGameList' });
  await settle();
  const texts = screen.getAllByText(/^Homework |^2026/).map(({ textContent }) => textContent);
  expect(texts).toEqual([
    ...['2026-12-24', 'Homework early', 'Homework away'],
    ...['2026-12-25', 'Homework late', 'Homework done'],
    'Homework odd',
  ]);
  rowOf('Homework done').getByText('Completed');
  rowOf('Homework late').getByText('Continue');
  rowOf('Homework away').getByText('Loading');
  rowOf('Homework away').getByText('Start').click();
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.default');
  rowOf('Homework early').getByText('Start').click();
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.homework.homeworkunit');

  act(() => BackgroundService.appendTask(new StartHomeworkTask({ userHomeworkId: 'early' })));
  rowOf('Homework early').getByText('Pending');
  await press('Pending Changes');
  await press('Report');
  await settle();
  screen.getByText('Report offline problem success!');
  expect(calls.at(-1)).toMatchObject({ path: REPORT, fields: { entityId: 'early', entityType: 0 } });
  tell(SessionActions.connectionChanged(false));
  await press('Pending Changes');
  expect(screen.queryByRole('button', { name: 'Report' })).toBeNull();
});

/** The download of a student whose packages come when the test says so. */
async function openDownload(...userHomeworkList: object[]) {
  const packages = new Map<string, { arrive: () => void; fail: (error: unknown) => void }>();
  vi.spyOn(OfflineDataLoader, 'loadData').mockImplementation((id, arrive, fail) => {
    if (packages.has(id)) throw new Error(`${id} is fetched twice.`);
    packages.set(id, { arrive: () => arrive({}), fail });
  });
  vi.spyOn(OfflineDataLoader, 'getData').mockImplementation((_, id, answer) => answer({ id }));
  const opened = await openScreen(DownloadHomeworkScreen, {
    answers: { ...answers, [LATEST]: { userHomeworkList } },
  });
  fireEvent.click(screen.getByText('Download Latest 5 Homework'));
  await opened.settle();
  return { ...opened, packages };
}

test('the latest homework comes with all its packages, and what has happened meanwhile counts', async () => {
  onDevice = ['1'];
  const { packages } = await openDownload(
    homework('1', { status: 1, units: [unit('1', 1, 'now'), unit('1', 2), unit('1', 3)] }),
    homework('2', { status: 1, units: [unit('2', 1, 'now'), unit('2', 2, 'now')] }),
    homework('3', { units: [unit('3', 1), unit('2', 3)] }),
    homework('recalled', { units: [unit('3', 4)] }),
    homework('empty', { units: null }),
  );
  screen.getByText('Downloading... 2/5');
  expect([...packages.keys()]).toEqual(['2', '3']);
  store(homework('1', { status: 1, units: [unit('1', 1, 'now'), unit('1', 2, 'later'), unit('1', 3)] }));
  tell({ type: 'notification.receivedAssignmentRecall', data: { userHomeworkId: 'recalled' } } as never);
  for (const { arrive } of packages.values()) arrive();

  await screen.findByText(/^Download Homework Data Success! There are no exercises in: Homework empty$/);
  const units = OfflineStorageHelper.getHomeworkList().map((each) =>
    each.units.map(({ endOn, data }) => endOn ?? (data as { id: string })?.id),
  );
  expect(units).toEqual([
    ['now', 'later', undefined],
    ['now', 'now'],
    ['3-1', undefined],
  ]);
  await vi.waitFor(
    () => expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.offline.offlineHomeworkList'),
    5000,
  );
});

test('a school that has nothing to download may answer with nothing at all', async () => {
  const { settle } = await openScreen(DownloadHomeworkScreen, { answers: { ...answers, [LATEST]: null } });
  fireEvent.click(screen.getByText('Download Latest 5 Homework'));
  await settle();
  screen.getByText('Download Homework Data Success!');
});

test('a download that fails says so once', async () => {
  const { packages, settle } = await openDownload(homework('1'), homework('2'), homework('3'));
  packages.get('1')?.fail(new Refusal(5, 'The package is lost.'));
  packages.get('2')?.fail(new Refusal(5, 'This one, too.'));
  packages.get('3')?.arrive();
  await screen.findByText('The package is lost.');
  await settle();
  expect(screen.queryByText('Download Homework Data Success!')).toBeNull();
  expect(screen.queryByText(/Downloading/)).toBeNull();
});
