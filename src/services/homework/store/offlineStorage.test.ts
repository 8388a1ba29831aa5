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
  const { BackgroundService: queues } = await import('../queue/BackgroundService');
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
    queues,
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

test('brings back homework and settings, not the downloads under way, and writes only what has changed', async () => {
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

  const { keyValueStore: device } = await import('#/platform/keyValueStore');
  const write = vi.spyOn(device, 'setItem');
  app.dispatch(app.actions.addHomeworkDownloadTasks(['p']));
  await settle();
  expect(write).not.toHaveBeenCalled();
  app.dispatch(app.actions.removeUserHomework('1'));
  await settle();
  expect(write).toHaveBeenCalledOnce();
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

test("keeps each user's homework apart until the device is cleared", async () => {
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

  const { clearDevice, clearOwn } = await import('../clearDevice');
  await new Promise<void>((done, fail) => void app.dispatch(clearOwn(done, fail)));
  expect(ids(app)).toEqual([]);
  app.signIn('a');
  await settle();
  expect(ids(app)).toEqual(['of-a']);
  app.signIn('b');
  await settle();
  await new Promise<void>((done, fail) => void app.dispatch(clearDevice(done, fail)));
  app.signIn('a');
  await settle();
  expect(ids(app)).toEqual([]);
});

/** Lets some of the app's repetitions pass. */
const tick = async () => {
  await vi.advanceTimersByTimeAsync(5000);
  await settle();
};

test('goes on without the stored homework while the device can’t read it, and loses none', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  let app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('1')));
  await settle();

  vi.useFakeTimers();
  app = await startApp('a');
  const { keyValueStore: device } = await import('#/platform/keyValueStore');
  const read = vi.spyOn(device, 'getItem').mockRejectedValue(new Error('Busy.'));
  const { DynamicReducer } = await import('#/store/DynamicReducer');
  const failure = vi.fn();
  const screen = new DynamicReducer('screen', (state = {}, { type, error }) => {
    if (type === 'offlineStorage.loadStorageFailure') failure(error);
    return state;
  });
  screen.register();
  void app.load();
  await tick();
  expect(failure).toHaveBeenCalledExactlyOnceWith(new Error('Busy.'));
  app.dispatch(app.actions.receiveDataList({ userHomeworkList: [homework('2')] } as never));
  read.mockRestore();
  await tick();
  expect(ids(app)).toEqual(['1', '2']);
  app = await startApp('a');
  await app.load();
  expect(ids(app)).toEqual(['1', '2']);
});

test('shows nobody the homework of others while a full disk keeps it from being set aside', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const app = await startApp('a');
  await app.load();
  app.dispatch(app.actions.saveData(having('of-a')));
  await settle();
  vi.useFakeTimers();
  const { keyValueStore: device } = await import('#/platform/keyValueStore');
  const write = vi.spyOn(device, 'setItem').mockRejectedValue(new Error('The disk is full.'));
  for (const user of ['b', 'c']) {
    app.signIn(user);
    expect(ids(app)).toEqual([]);
    app.dispatch(app.actions.receiveDataList({ userHomeworkList: [homework(`of-${user}`)] } as never));
    await tick();
  }
  write.mockRestore();
  await tick();
  expect(ids(app)).toEqual(['of-c']);
  app.signIn('a');
  await settle();
  expect(ids(app)).toEqual(['of-a']);
});

test('owes what was handed in also when only the homework’s copy of it was written', async () => {
  let app = await startApp('a');
  await app.load();
  const unit = { userHomeworkId: '1', unitId: 'u', taskQueueType: 'NORMAL TASK' };
  const task = (id: string, status: number, addedTime: string) => ({ ...unit, id, status, addedTime });
  const tasks = [task('sent', 1, '1'), task('lost', 0, '2'), task('queued', 0, '3')];
  const stored = { ...homework('1'), units: [{ userHomeworkUnitId: 'u', endOn: 'now', tasks }] };
  app.dispatch(app.actions.saveData({ userHomeworks: { 1: stored } } as never));
  app.queues.appendTask({ ...unit, taskType: 'API_CALL', id: 'queued' });
  await settle();

  app = await startApp('a');
  await app.load();
  await settle();
  expect(app.queues.getPendingTaskByQueueType('NORMAL TASK').map(({ id }) => id)).toEqual(['lost', 'queued']);
});
