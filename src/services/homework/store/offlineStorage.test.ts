import { beforeEach, expect, test, vi } from 'vitest';

import { OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { keyValueStore } from '#/platform/keyValueStore';
// Loaded here for the first time, which takes longer than a test may.
import '#/assemble';

const homework = (userHomeworkId: string) => ({ userHomeworkId, homeworkId: 'p', status: 0, units: [] });
const having = (...ids: string[]) => ({
  userHomeworks: Object.fromEntries(ids.map((id) => [id, homework(id)])),
});

/** The app as it comes up on the device, for whoever was signed in last. */
async function startApp(userId: string | null = null) {
  vi.resetModules();
  await import('#/assemble');
  const { StoreManager } = await import('#/store/StoreManager');
  const { OfflineStorageActions: actions } = await import('./actions');
  const { OfflineStorageThunks } = await import('./thunks');
  const { SessionActions } = await import('#/store/session/actions');
  const { dispatch, getState } = StoreManager.getStore();
  const signIn = (id: string) =>
    dispatch(
      SessionActions.loadSessionStorageSuccess({
        userId: id,
        user: { id },
        authorization: { accessToken: 'x' },
      }),
    );
  if (userId) signIn(userId);
  return {
    actions,
    dispatch,
    signIn,
    load: () => dispatch(OfflineStorageThunks.loadStorageAsync()),
    state: () => getState().offlineStorage,
  };
}

/** Ends the app when the device has written everything. */
const settle = async () => {
  for (let i = 0; i < 20; i++) await new Promise((done) => setImmediate(done));
};
const ids = (app: Awaited<ReturnType<typeof startApp>>) => Object.keys(app.state().userHomeworks);

beforeEach(() => keyValueStore.removeItem(OFFLINE_STORAGE_KEY));

test('brings back homework and settings, not the downloads under way', async () => {
  let app = await startApp('a');
  await app.load();
  const recordSetting = { showPinYin: 1 };
  const downloads = { undoneHomeworkList: ['p'], homeworkDone: ['q'], isDownloading: true };
  app.dispatch(app.actions.saveData({ ...having('1', '2'), recordSetting, ...downloads }));
  await settle();
  app = await startApp('a');
  await app.load();
  expect(app.state()).toEqual({
    ...having('1', '2'),
    recordSetting,
    undoneHomeworkList: [],
    homeworkDone: [],
    isDownloading: false,
  });
});

test('applies a notice that came before the stored homework was read', async () => {
  let app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('1', '2', '3')));
  await settle();

  app = await startApp('a');
  app.dispatch({ type: 'notification.receivedAssignmentRecall', data: { userHomeworkId: '1' } });
  await settle();
  const loaded = app.load();
  app.dispatch({ type: 'notification.receivedRemoveFromClass', data: ['3', '4'] });
  await loaded;
  expect(ids(app)).toEqual(['2']);
  await settle();
  app = await startApp('a');
  await app.load();
  expect(ids(app)).toEqual(['2']);
});

test("keeps each user's homework apart until a full sign-out", async () => {
  let app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('of-a')));

  app.signIn('b');
  expect(ids(app)).toEqual([]);
  await settle();
  app.dispatch(app.actions.saveData(having('of-b')));
  await settle();

  // The sign-in of the other user is the last thing that the device has noted.
  app = await startApp('a');
  await app.load();
  expect(ids(app)).toEqual(['of-a']);
  app.signIn('b');
  await settle();
  expect(ids(app)).toEqual(['of-b']);

  app.dispatch(app.actions.clearData());
  app.signIn('a');
  await settle();
  expect(ids(app)).toEqual([]);
});

test.each([
  ['a store that failed once is asked again', 1, ['1']],
  ['a store that goes on failing leaves nothing', 2, []],
])('%s', async (_, times, expected) => {
  let app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('1')));
  await settle();

  app = await startApp('a');
  const { keyValueStore: device } = await import('#/platform/keyValueStore');
  const read = vi.spyOn(device, 'getItem');
  for (let i = 0; i < times; i++) read.mockRejectedValueOnce(new Error('Busy.'));
  await app.load();
  expect(ids(app)).toEqual(expected);
});

test('a store that fails while the users change is not asked without end', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  let app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('of-a')));
  await settle();
  const { keyValueStore: device } = await import('#/platform/keyValueStore');
  const read = vi.spyOn(device, 'getItem').mockRejectedValue(new Error('Busy.'));
  app.signIn('b');
  await settle();
  const { length } = read.mock.calls;
  await settle();
  expect(read).toHaveBeenCalledTimes(length);
  read.mockRestore();
  app.dispatch(app.actions.saveData(having('of-b')));
  await settle();
  app = await startApp('b');
  await app.load();
  expect(ids(app)).toEqual(['of-b']);
  app.signIn('a');
  await settle();
  expect(ids(app)).toEqual(['of-a']);
});

test('waits no longer for tasks that are gone', async () => {
  let app = await startApp('a');
  await app.load();
  const { BackgroundService } = await import('../queue/BackgroundService');
  const task = { taskType: 'START_HOMEWORK', taskQueueType: 'UPLOAD TASK' };
  BackgroundService.appendTask({ ...task, id: 'queued' });
  const [queued, gone, done] = ['queued', 'gone', 'done'].map((id) => ({
    ...task,
    id,
    status: id === 'done' ? 1 : 0,
  }));
  const waiting = { localStatus: -3, tasks: [gone], units: [{ endOn: 'now', tasks: [done, queued] }] };
  const stuck = { localStatus: -3, tasks: [gone], units: [{ endOn: 'now', tasks: [done] }] };
  const userHomeworks = { 1: { ...homework('1'), ...waiting }, 2: { ...homework('2'), ...stuck } };
  app.dispatch(app.actions.saveData({ userHomeworks } as never));
  await settle();

  app = await startApp('a');
  await app.load();
  await settle();
  expect(app.state().userHomeworks).toMatchObject({
    1: { localStatus: -3, tasks: [], units: [{ tasks: [done, queued] }] },
    2: { localStatus: 0, tasks: [], units: [{ tasks: [done] }] },
  });
});
