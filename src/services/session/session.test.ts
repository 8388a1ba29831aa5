import '#/assemble';

import { beforeEach, expect, test, vi } from 'vitest';

import type { RouteName } from '#/navigation/routeNames';
import { navigate } from '#/navigation/router';
import { files } from '#/platform/files';
import { keyValueStore } from '#/platform/keyValueStore';
import { secrets } from '#/platform/secrets';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { NotificationHelper } from '#/services/notification/NotificationHelper';
import { accountSteps } from '#/services/user/account';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { INITIAL_STATE } from '#/store/session/reducer';
import { SessionHelper } from '#/store/session/SessionHelper';
import { sessionDocument } from '#/store/session/sessionDocument';
import type { Identity } from '#/store/session/types';
import { watchConnection } from '#/store/session/watchConnection';
import { logoutAsync } from './logout';

const KEY = 'SESSION_STORAGE_KEY';
const LOGIN = 'screens.account.login';
const signIn = (id: string, type = `${LOGIN}.loginSuccess`) =>
  getStore().dispatch({ type, data: { user: { id }, authorization: tokensOf(id) } });
const tokensOf = (id: string) => ({ accessToken: `access ${id}`, refreshToken: `refresh ${id}` });
const { getStore } = StoreManager;
const getSession = () => getStore().getState().session;

/** What a restart of the app leaves: the device's stores. */
async function restart() {
  await sessionDocument.load();
  StoreManager.store = undefined;
  await getStore().dispatch(SessionActions.loadSessionStorageAsync());
}

beforeEach(async () => {
  vi.useFakeTimers();
  StoreManager.store = undefined;
  sessionDocument.remove();
  await sessionDocument.load();
  vi.spyOn(ApiClient, 'get').mockImplementation(() => {});
});

test('keeps a student signed in over a restart, the tokens apart from the rest', async () => {
  const subscribe = vi
    .spyOn(NotificationHelper, 'subscribe')
    .mockImplementation((callback) => callback(1, 'phone', '', 'android'));
  signIn('student');
  getStore().dispatch(SessionActions.receiveRefreshedToken({ accessToken: 'new', refreshToken: 'newer' }));
  getStore().dispatch(SessionActions.connectionChanged(false));
  await vi.advanceTimersByTimeAsync(100);
  expect(ApiClient.get).toHaveBeenCalledWith(
    '/default/registerappsubscription',
    { supportedThirdPusherType: 1, id: 'phone', appId: '', appType: 'android' },
    expect.anything(),
    expect.anything(),
  );

  await restart();
  expect(getSession()).toMatchObject({
    user: { id: 'student' },
    userId: 'student',
    authorization: { accessToken: 'new', refreshToken: 'newer' },
    isConnected: true,
  });
  expect(await keyValueStore.getItem(KEY)).not.toContain('new');
  expect(subscribe).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(100);
  expect(subscribe).toHaveBeenCalledTimes(2);
});

test('knows the student by a new name and photo, also after a restart', async () => {
  signIn('student');
  getStore().dispatch({ type: accountSteps.changeName.SUCCESS, firstName: 'Mia', lastName: 'Berg' });
  getStore().dispatch({ type: accountSteps.changeMemberPhoto.SUCCESS, newPhoto: '~/mia.png' });
  await restart();
  const icon = { isUseAvatar: false, photo: '~/mia.png' };
  expect(getSession().user).toEqual({ id: 'student', firstName: 'Mia', lastName: 'Berg', icon });
});

test('lets an administrator act as students and return, also after a restart', async () => {
  signIn('boss', `${LOGIN}.adminLoginSuccess`);
  signIn('student');
  expect(getSession()).toMatchObject({ userId: 'student', superAdmin: false, isLoginFromSuperAdmin: true });
  await restart();
  expect(await keyValueStore.getItem(KEY)).not.toContain('access');

  const backup = getSession().superAdminBackupData;
  expect(backup).toEqual({ user: { id: 'boss' }, userId: 'boss', authorization: tokensOf('boss') });
  if (backup) getStore().dispatch(SessionActions.switchBackToSuperAdmin(backup));
  await restart();
  expect(getSession()).toMatchObject({
    userId: 'boss',
    authorization: tokensOf('boss'),
    superAdmin: true,
    isLoginFromSuperAdmin: false,
  });

  getStore().dispatch(SessionActions.logoutSuperAdmin());
  expect(getSession()).toEqual(INITIAL_STATE);
  await restart();
  expect(getSession()).toEqual(INITIAL_STATE);
  expect([await keyValueStore.getItem(KEY), await secrets.read(KEY)]).toEqual([null, null]);
});

test('whoever comes in finds the screens of their own, whatever is open', async () => {
  const expectScreensAfter = async (enter: () => void, open: RouteName, ...expected: string[]) => {
    getStore().dispatch(navigate(open));
    enter();
    await sessionDocument.kept();
    await vi.advanceTimersByTimeAsync(0);
    expect(
      getStore()
        .getState()
        .appNav.routes.map(({ routeName }) => routeName),
    ).toEqual(expected);
  };
  const register = () => signIn('student', 'screens.account.register.registerSuccess');
  await expectScreensAfter(register, 'screens.account.login', 'navigators.main');
  getStore().dispatch(SessionActions.logoutSuperAdmin());
  const asAdministrator = () => signIn('boss', `${LOGIN}.adminLoginSuccess`);
  await expectScreensAfter(asAdministrator, 'screens.account.register', 'screens.admin.default');
  await expectScreensAfter(() => signIn('student'), 'screens.admin.manageUsers', 'navigators.main');
  const boss = getSession().superAdminBackupData as Identity;
  const goBack = () => getStore().dispatch(SessionActions.switchBackToSuperAdmin(boss));
  await expectScreensAfter(goBack, 'screens.me.profileSetting', 'screens.admin.default');
});

test('moves the tokens out of a document of an earlier version', async () => {
  const old = { user: { id: 'student' }, userId: 'student', authorization: tokensOf('student') };
  await keyValueStore.setItem(KEY, JSON.stringify(old));
  await restart();
  await restart();
  expect(getSession()).toMatchObject(old);
  expect(await keyValueStore.getItem(KEY)).not.toContain('access');
});

test.each([
  ['is unreadable', '{"userId":'],
  ['names nobody', '{"userId":""}'],
  ['went with an earlier installation', null],
])('starts signed out and leaves no tokens behind when the document %s', async (_, text) => {
  await secrets.write(KEY, JSON.stringify({ own: tokensOf('student') }));
  if (text !== null) await keyValueStore.setItem(KEY, text);
  await restart();
  expect(getSession()).toEqual(INITIAL_STATE);
  await sessionDocument.load();
  expect([await keyValueStore.getItem(KEY), await secrets.read(KEY)]).toEqual([null, null]);

  const remove = vi.spyOn(keyValueStore, 'removeItem');
  await restart();
  await sessionDocument.kept();
  expect(remove).not.toHaveBeenCalled();
});

test('keeps the document when the device’s store can’t be read', async () => {
  signIn('student');
  await sessionDocument.load();
  vi.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('busy'));
  await getStore().dispatch(SessionActions.loadSessionStorageAsync());
  expect(getSession()).toEqual(INITIAL_STATE);
  await restart();
  expect(getSession().userId).toBe('student');
});

test('signs out: notices, files, queued work and the session, in this order', async () => {
  const recording = `${files.documentsPath}/fs/temp/a.wav`;
  await files.writeText(recording, 'sound');
  signIn('student');
  vi.spyOn(NotificationHelper, 'unsubscribe').mockImplementation((callback) => callback(1, 'phone'));
  let answer = (_: unknown) => {};
  vi.mocked(ApiClient.get).mockImplementation((path, _fields, onSuccess) => {
    if (path.includes('unregister') && onSuccess) answer = onSuccess;
  });
  const removeTasks = vi.spyOn(BackgroundService, 'removeAllTask').mockImplementation(() => {
    expect(getSession().userId).toBe('student');
    expect(files.exists(recording)).toBe(false);
  });
  void getStore().dispatch(logoutAsync());
  await vi.advanceTimersByTimeAsync(1_000);
  expect(getSession().userId).toBe('student');
  expect(files.exists(recording)).toBe(true);
  answer(null);
  await vi.waitFor(() => expect(getSession()).toEqual(INITIAL_STATE));
  expect(removeTasks).toHaveBeenCalledOnce();
  await restart();
  expect(getSession()).toEqual(INITIAL_STATE);
});

test('a sign-out leaves the work of others alone, with its recordings', async () => {
  const at = (name: string) => `${files.documentsPath}/fs/temp/${name}`;
  const names = ['sent.wav', 'judged.wav', 'own.wav'];
  for (const name of names) await files.writeText(at(name), 'sound');
  const form = FormBody.from({
    _parts: [['fileData', { uri: `file://${at('sent.wav')}`, type: '', name: '' }]],
  });
  signIn('student');
  BackgroundService.addUploadTask('sent', 'post', '/x', form);
  BackgroundService.addNormalTask('judged', 'post', '/x', {}, { file: '/elsewhere/fs/temp/judged.wav' });
  signIn('student2');
  BackgroundService.addNormalTask('own', 'post', '/x', {}, { file: at('own.wav') });
  vi.useRealTimers();
  await getStore().dispatch(logoutAsync());
  await vi.waitFor(() => expect(getSession()).toEqual(INITIAL_STATE));
  expect(names.filter((name) => files.exists(at(name)))).toEqual(['sent.wav', 'judged.wav']);
  expect(BackgroundService.getTaskIds()).toHaveLength(2);
  BackgroundService.clearAllTask();
});

test('a service that says nothing holds up a sign-out for some seconds only, and never the next user', async () => {
  vi.spyOn(NotificationHelper, 'unsubscribe').mockImplementation((callback) => callback(1, 'phone'));
  signIn('student');
  void getStore().dispatch(logoutAsync());
  getStore().dispatch(SessionActions.logoutOnlyClientAsync());
  signIn('student2');
  await vi.advanceTimersByTimeAsync(5_000);
  expect(getSession().userId).toBe('student2');
  void getStore().dispatch(logoutAsync());
  await vi.advanceTimersByTimeAsync(5_000);
  await vi.waitFor(() => expect(getSession()).toEqual(INITIAL_STATE));
});

test('stays signed in, and subscribed to notices, when the files can’t be removed', async () => {
  signIn('student');
  await vi.advanceTimersByTimeAsync(100);
  const subscribe = vi.spyOn(NotificationHelper, 'subscribe');
  vi.spyOn(NotificationHelper, 'unsubscribe').mockImplementation((callback) => callback(1, 'phone'));
  vi.spyOn(files, 'list').mockRejectedValue(new Error('locked'));
  void getStore().dispatch(logoutAsync());
  await vi.advanceTimersByTimeAsync(5_000);
  await vi.waitFor(() => expect(subscribe).toHaveBeenCalledOnce());
  expect(getSession().userId).toBe('student');
});

test('knows at once when the network goes and comes back, whoever is signed in', async () => {
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const redraw = vi.fn();
  getStore().subscribe(redraw);
  const stop = watchConnection();
  expect(SessionHelper.isNetworkConnected()).toBe(true);
  await vi.waitFor(() => expect(SessionHelper.isNetworkConnected()).toBe(false));
  expect(redraw).toHaveBeenCalled();
  getStore().dispatch(SessionActions.logoutOnlyClientAsync());
  expect(SessionHelper.isNetworkConnected()).toBe(false);
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  expect(SessionHelper.isNetworkConnected()).toBe(true);

  // The service couldn't be reached on this network. Hearing of the same one again changes nothing.
  getStore().dispatch(SessionActions.connectionChanged(false));
  window.dispatchEvent(new Event('online'));
  expect(SessionHelper.isNetworkConnected()).toBe(false);

  // An app that comes back asks, since it may have missed the news.
  getStore().dispatch(SessionActions.connectionChanged(true));
  onLine.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(SessionHelper.isNetworkConnected()).toBe(false));
  // The system may give it the network a moment later, without a word.
  onLine.mockReturnValue(true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(SessionHelper.isNetworkConnected()).toBe(true);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(500);
  stop();
  onLine.mockReturnValue(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(SessionHelper.isNetworkConnected()).toBe(true);
});
