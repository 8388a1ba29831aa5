import '#/assemble';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import type { ApiError } from '#/common/callbacks';
import { files } from '#/platform/files';
import { network } from '#/platform/network';
import { system } from '#/platform/system';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';
import { sessionDocument } from '#/store/session/sessionDocument';
import { i18n } from '#/translations';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { ApiClient } from './ApiClient';
import { willPass } from './answers';
import { FormBody } from './FormBody';
import { type CallOptions, ONCE } from './types';

const ECHO = '/sandbox/echo';
const TOKEN = '/OAuth/Token.ashx';
let sandbox: Sandbox;

/** As an administrator, whose sign-in makes no calls of its own. */
const signIn = (userId: string) =>
  StoreManager.getStore().dispatch({
    type: 'screens.account.login.adminLoginSuccess',
    data: { user: { id: userId }, authorization: sandbox.authorize(userId) },
  });
const post = (fields: object, path = ECHO, options?: CallOptions) =>
  new Promise<unknown>((resolve, reject) => ApiClient.post(path, fields, resolve, reject, options));
const postOnce = () => post({}, ECHO, ONCE);
const failureOf = (call: Promise<unknown>) =>
  call.then(
    () => expect.fail('The call should have failed.'),
    (error: ApiError) => error,
  );

beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(async () => {
  sandbox.reset();
  ApiClient.setBaseURL(sandbox.url);
  await i18n.changeLanguage('en');
  signIn('student');
  ApiClient.emptyCaches();
});
afterAll(() => sandbox.close());

test('says who asks, in which language and with which app', async () => {
  await post({ unitId: 'a' });
  await i18n.changeLanguage('zh');
  StoreManager.getStore().dispatch(SessionActions.logoutSuperAdmin());
  await new Promise((resolve, reject) =>
    ApiClient.get('sandbox/echo?a=1&', { b: '七 &', c: null }, resolve, reject),
  );

  const [first, second] = sandbox.received(ECHO);
  expect(first?.headers).toMatchObject({
    authorization: expect.stringMatching(/^Bearer ./),
    'accept-language': 'en-US, en',
    'cache-control': 'no-cache',
    'content-type': 'application/json',
  });
  expect(first?.fields).toEqual({
    unitId: 'a',
    clientVersion: '2.0.4',
    clientBuild: '254',
    clientType: 1,
    timeZone: expect.any(Number),
    clientOS: system.os,
    cachedKey: null,
  });
  expect(second?.headers).toMatchObject({
    authorization: expect.stringMatching(/^Basic ./),
    'accept-language': 'zh-CN, zh',
  });
  expect(second?.fields).toMatchObject({ a: '1', b: '七 &', clientType: '1' });
  expect(second?.fields).not.toHaveProperty('c');
});

test('answers from the cache at once and once more when the service has something newer', async () => {
  vi.useFakeTimers();
  sandbox.setCachedKey(ECHO, 'old');
  const first = (await post({ list: [1] })) as { list: number[] };
  first.list.push(2);

  const answers: unknown[] = [];
  ApiClient.post(ECHO, { list: [1] }, ({ list }) => {
    answers.push([...list]);
    list.push(2);
  });
  expect(answers).toEqual([[1]]);
  await vi.advanceTimersByTimeAsync(5000);
  await vi.waitFor(() => expect(sandbox.received(ECHO)).toHaveLength(2));
  expect(sandbox.received(ECHO)[1]?.fields.cachedKey).toBe('old');

  sandbox.setCachedKey(ECHO, 'newer');
  ApiClient.post(ECHO, { list: [1] }, (data) => answers.push(data.list));
  expect(answers).toEqual([[1], [1]]);
  await vi.advanceTimersByTimeAsync(5000);
  await vi.waitFor(() => expect(answers).toHaveLength(3));
  expect(sandbox.received(ECHO)).toHaveLength(3);
});

test.each<[string, () => unknown]>([
  ['another user', () => signIn('student2')],
  ['another language', () => i18n.changeLanguage('zh')],
  ['an answer without a version key', () => post({ other: 1 })],
])('answers nothing from the cache for %s', async (name, change) => {
  if (name.includes('without')) sandbox.setCachedKey(ECHO, null);
  await post({});
  await change();
  const onSuccess = vi.fn();
  ApiClient.post(ECHO, {}, onSuccess);
  expect(onSuccess).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(onSuccess).toHaveBeenCalledOnce());
});

test('drops what comes for a user who has left', async () => {
  sandbox.delay(ECHO, 50);
  const onSuccess = vi.fn();
  ApiClient.post(ECHO, {}, onSuccess);
  signIn('student2');
  await post({ later: 1 });
  await new Promise((done) => setTimeout(done, 100));
  expect(onSuccess).not.toHaveBeenCalled();
});

test.each([
  ['a late answer', -100, 'Request Timeout', () => sandbox.delay(ECHO, 500, 2)],
  ['a service that is gone', -101, 'Server not available', () => sandbox.drop(ECHO, 2)],
  [
    'a lost network',
    -102,
    'Network not available',
    () => {
      sandbox.drop(ECHO, 2);
      vi.spyOn(network, 'isConnected').mockResolvedValue(false);
    },
  ],
])('tells of %s after a second attempt', async (_, code, message, cause) => {
  vi.useFakeTimers();
  cause();
  const failure = failureOf(post({}));
  for (const attempts of [1, 2]) {
    await vi.waitFor(() => expect(sandbox.received(ECHO)).toHaveLength(attempts));
    if (code === -100) await vi.advanceTimersByTimeAsync(100_000);
    await vi.advanceTimersByTimeAsync(attempts === 1 ? 3000 : 0);
  }
  expect(await failure).toMatchObject({ code, message, trace: { url: ECHO } });
});

test('sends only once what must not happen twice', async () => {
  sandbox.drop(ECHO);
  const error = await new Promise((resolve) =>
    ApiClient.post(ECHO, {}, undefined, resolve, { repeatAfterTimeout: false }),
  );
  expect(error).toMatchObject({ code: -101 });
  expect(sandbox.received(ECHO)).toHaveLength(1);
});

test('reports refusals in the words of the service, and errors of its callers', async () => {
  sandbox.refuse(ECHO, { code: 124, message: 'No such homework.' });
  expect(await failureOf(post({ id: 7 }))).toMatchObject({
    code: 124,
    message: 'No such homework.',
    trace: { url: ECHO, params: { id: 7, clientType: 1 } },
  });
  expect(await failureOf(post({}, '/nowhere'))).toMatchObject({ code: 1, message: 'There is no /nowhere.' });

  const thrown = await new Promise((resolve) =>
    ApiClient.post(
      ECHO,
      {},
      () => {
        throw new Error('The screen broke.');
      },
      resolve,
    ),
  );
  expect(thrown).toMatchObject({ code: 1, message: 'The screen broke.' });
});

test('sends a form as it is, with its files', async () => {
  await files.writeText(`${files.documentsPath}/fs/a.wav`, 'sound');
  const form = new FormBody();
  form.append('uploadPath', '~/fs/');
  form.append('missing', undefined);
  const uri = `file://${files.documentsPath}/fs/a.wav`;
  form.append('fileData', { uri, type: 'multipart/form-data', name: '/fs/a.wav' });
  await post(FormBody.from(JSON.parse(JSON.stringify(form))));

  expect(sandbox.received(ECHO)[0]?.parts).toEqual([
    expect.objectContaining({ name: 'uploadPath', value: '~/fs/' }),
    expect.objectContaining({ name: 'fileData', fileName: '/fs/a.wav', bytes: Buffer.from('sound') }),
  ]);
});

test('renews an expired token once for all calls', async () => {
  const before = SessionHelper.get('authorization');
  sandbox.expireTokens();
  const replay = ApiClient.replayAjaxCall('post', ECHO, { id: 'queued' });
  const offline = new Promise((resolve) => ApiClient.postWithOffline(ECHO, { id: 'offline' }, resolve));
  await Promise.all([...[1, 2, 3, 4].map((id) => post({ id })), replay, offline]);

  expect(sandbox.received(TOKEN)).toHaveLength(1);
  expect(sandbox.received(TOKEN)[0]?.fields).toEqual({
    grant_type: 'refresh_token',
    scope: 'zel.user',
    refresh_token: before?.refreshToken,
  });
  expect(SessionHelper.get('authorization')?.accessToken).not.toBe(before?.accessToken);
});

test('finds the student still signed in after a restart of the app, with tokens that can be renewed', async () => {
  for (const restart of [1, 2]) {
    sandbox.expireTokens();
    await post({ restart });
    await sessionDocument.load();
    StoreManager.store = undefined;
    await StoreManager.getStore().dispatch(SessionActions.loadSessionStorageAsync());
  }
  await post({});
  expect(sandbox.received(ECHO).at(-1)?.userId).toBe('student');
});

test('takes the tokens over that another tab of the browser has renewed', async () => {
  sandbox.expireTokens();
  sandbox.refuseRefresh();
  const authorization = sandbox.authorize('student');
  sessionDocument.save({ userId: 'student', authorization });
  await post({});
  expect(SessionHelper.get('authorization')).toEqual(authorization);
});

test('takes a refusal of a renewed token for the last word, for some minutes, and keeps the session', async () => {
  sandbox.refuse(ECHO, { status: 403, message: 'Not for you.' }, 10);
  for (const sent of [2, 3]) {
    expect(await failureOf(post({}))).toMatchObject({ message: 'Not for you.', trace: { url: ECHO } });
    expect(sandbox.received(TOKEN)).toHaveLength(1);
    expect(sandbox.received(ECHO)).toHaveLength(sent);
  }
  expect(SessionHelper.get('userId')).toBe('student');

  // An hour later the token has expired, and nothing else was answered meanwhile.
  sandbox.reset();
  sandbox.expireTokens();
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  await post({});
});

test('goes on with the old refresh token when a renewal brings no new one', async () => {
  const before = SessionHelper.get('authorization');
  sandbox.expireTokens();
  sandbox.intercept(TOKEN, JSON.stringify({ access_token: sandbox.authorize('student').accessToken }));
  await post({});
  expect(SessionHelper.get('authorization')?.refreshToken).toBe(before?.refreshToken);
  expect(SessionHelper.get('authorization')?.accessToken).not.toBe(before?.accessToken);
});

test('lets no offline-aware call wait for a renewal longer than for an answer', async () => {
  vi.useFakeTimers();
  sandbox.expireTokens();
  sandbox.delay(TOKEN, 500);
  const onOffline = vi.fn();
  void ApiClient.postWithOffline(ECHO, {}, undefined, undefined, onOffline);
  await vi.waitFor(() => expect(sandbox.received(TOKEN)).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(6_000);
  expect(onOffline).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ problem: 'TIMEOUT_ERROR' }));
  // The new tokens come all the same.
  const { accessToken } = SessionHelper.get('authorization') ?? {};
  await vi.waitFor(() => expect(SessionHelper.get('authorization')?.accessToken).not.toBe(accessToken));
});

const PAGE = '<!doctype html><p>Welcome to our hotel.';

test.each([
  ['a page', PAGE, 200, {}, { code: -101, message: 'Server not available' }],
  ['nothing', '', 200, {}, { code: -101 }],
  ['a page with a bad status', PAGE, 502, {}, { code: 1, message: 'HTTP 502' }],
  ['a line of text', 'Out of order.', 500, {}, { code: 1, message: 'Out of order.' }],
  ['an error without envelope', '{"error":"Busy."}', 200, {}, { code: 1, message: 'Busy.' }],
  ['no “done” to work', '{}', 200, { mustBeDone: true }, { code: -101 }],
])('takes %s for no success', async (_, text, status, options, error) => {
  vi.useFakeTimers();
  sandbox.intercept(ECHO, text, status, 2);
  const failure = new Promise((resolve, reject) => ApiClient.post(ECHO, {}, reject, resolve, options));
  await vi.waitFor(() => expect(sandbox.received(ECHO)).toHaveLength(1));
  if (error.code === -101) {
    await vi.advanceTimersByTimeAsync(2_999);
    await vi.advanceTimersByTimeAsync(1);
  }
  expect(await failure).toMatchObject(error);
});

test.each([
  ['a hotel’s page', PAGE, 200, true],
  ['a hotel’s page that lets nobody in', PAGE, 401, true],
  ['a gateway with a code of its own', '{"isDone":false,"code":124}', 503, true],
  ['a service that is asked too often', '{}', 429, true],
  ['a refusal that looks like a lost line', '{"isDone":false,"code":-101,"status":503}', 200, false],
  ['a service that lets nobody in', '{}', 401, false],
  ['a call that the service doesn’t know', PAGE, 404, false],
])('knows whether %s will pass', async (_, text, status, expected) => {
  sandbox.intercept(ECHO, text, status);
  expect(willPass(await failureOf(postOnce()))).toBe(expected);
});

test('a page in place of every answer doesn’t end the session, with or without a refresh token', async () => {
  sandbox.intercept('/*', PAGE, 403, 3);
  expect(await failureOf(postOnce())).toMatchObject({ code: -101 });
  expect(SessionHelper.get('userId')).toBe('student');
  StoreManager.getStore().dispatch(SessionActions.receiveRefreshedToken({ accessToken: 'a' }));
  await failureOf(postOnce());
  expect(SessionHelper.get('userId')).toBe('student');
});

test.each([
  ['login_required', 403, 'student'],
  ['login_required', 200, 'student'],
  ['invalid_grant', 403, null],
  ['refresh_token_expired', 400, null],
  ['refresh_token_expired', 401, null],
])('the error “%s” with status %i leaves %s signed in', async (error, status, userId) => {
  sandbox.expireTokens();
  sandbox.intercept(TOKEN, JSON.stringify({ error }), status);
  expect(willPass(await failureOf(postOnce()))).toBe(userId !== null);
  expect(SessionHelper.get('userId')).toBe(userId);
});

test.each([
  ['refuses the renewal', 'ends', () => sandbox.refuseRefresh(), null],
  ['is out of order', 'keeps', () => sandbox.refuseRefresh(1, 500), 'student'],
  ['can’t be reached', 'keeps', () => sandbox.cut(TOKEN), 'student'],
])('when the service %s, it %s the session', async (_, __, cause, userId) => {
  sandbox.expireTokens();
  cause();
  expect(await failureOf(post({}))).toMatchObject({ trace: { url: TOKEN } });
  expect(SessionHelper.get('userId')).toBe(userId);
  await post({});
});

test('ends the session at the next call after queued work has met the refusal again and again', async () => {
  sandbox.expireTokens();
  sandbox.refuseRefresh(10);
  for (const attempt of [1, 2, 3, 4])
    await expect(ApiClient.replayAjaxCall('post', ECHO, { attempt })).rejects.toMatchObject({ status: 403 });
  expect(SessionHelper.get('userId')).toBe('student');
  await failureOf(post({}));
  expect(SessionHelper.get('userId')).toBeNull();
});

test('keeps renewed tokens from a user who signed in meanwhile', async () => {
  sandbox.expireTokens();
  sandbox.delay(TOKEN, 50);
  const failure = failureOf(post({}));
  await vi.waitFor(() => expect(sandbox.received(TOKEN)).toHaveLength(1));
  signIn('student2');
  const { authorization } = StoreManager.getStore().getState().session;
  await failure;
  expect(SessionHelper.get('authorization')).toBe(authorization);
  expect(sandbox.received(ECHO)).toHaveLength(1);
});

test('sends offline-aware calls in snake case, but not to paths of later versions', async () => {
  await ApiClient.postWithOffline(ECHO, { unitId: 'a' });
  await ApiClient.postWithOffline('/sandbox/V4/echo', { unitId: 'a' });
  const [old, later] = sandbox.received();
  expect(Object.keys(old?.fields ?? {})).toEqual([
    'unit_id',
    'client_version',
    'client_build',
    'client_type',
    'time_zone',
    'client_os',
  ]);
  expect(later?.fields).toMatchObject({ unitId: 'a', clientOS: system.os });
});

test('hands a lost network to the offline callback, and refusals to the other', async () => {
  const onFailure = vi.fn();
  const onOffline = vi.fn();
  const send = () => ApiClient.postWithOffline(ECHO, {}, undefined, onFailure, onOffline, true);
  sandbox.drop(ECHO);
  await send();
  expect(onOffline).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ problem: 'CONNECTION_ERROR' }));
  expect(onFailure).not.toHaveBeenCalled();

  sandbox.expireTokens();
  sandbox.refuseRefresh();
  await send();
  expect(onFailure).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ trace: { url: TOKEN } }));
  expect(SessionHelper.get('userId')).toBe('student');
});

test('counts a call as offline when nothing at all is heard of it', async () => {
  vi.useFakeTimers();
  sandbox.drop(ECHO);
  vi.spyOn(network, 'isConnected').mockReturnValue(new Promise(() => {}));
  const onOffline = vi.fn();
  void ApiClient.postWithOffline(ECHO, {}, undefined, undefined, onOffline, true);
  await vi.waitFor(() => expect(network.isConnected).toHaveBeenCalled());
  expect(onOffline).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(7000);
  expect(onOffline).toHaveBeenCalledExactlyOnceWith({ problem: 'TIMEOUT_ERROR' });
});

test('replays queued work and tells plainly how it went', async () => {
  const replay = () => ApiClient.replayAjaxCall('post', ECHO, { unit_id: 'a' });
  expect(await replay()).toEqual({
    ok: true,
    status: 200,
    problem: null,
    data: expect.objectContaining({ is_done: true, data: expect.objectContaining({ unit_id: 'a' }) }),
  });

  // What may wait longer isn't lost to an answer that nobody understands.
  sandbox.intercept(ECHO, '{"error":"Busy."}');
  await expect(replay()).rejects.toMatchObject({ status: null, problem: 'CONNECTION_ERROR' });
  sandbox.refuse(ECHO, { code: 123, message: 'No such unit.' });
  await expect(replay()).rejects.toMatchObject({ status: 200, code: 123, message: 'No such unit.' });
  sandbox.refuse(ECHO, { status: 500, code: 124 });
  await expect(replay()).rejects.toEqual({
    ok: false,
    status: 500,
    problem: 'HTTP 500',
    data: { code: 124, message: 'Refused.' },
  });
  sandbox.drop(ECHO);
  await expect(replay()).rejects.toMatchObject({ status: null, problem: 'CONNECTION_ERROR' });

  sandbox.expireTokens();
  sandbox.refuseRefresh();
  await expect(replay()).rejects.toMatchObject({ status: 403 });
  expect(SessionHelper.get('userId')).toBe('student');
});

test.each([
  ['work', {}, [6_000, 12_000, 24_000, 48_000, 48_000], 8_000],
  ['recordings', new FormBody(), [100_000, 100_000], 100_000],
])('gives queued %s time to get through, by what the latest took', async (_, fields, silences, next) => {
  vi.useFakeTimers();
  const onFailure = vi.fn();
  let answer: unknown;
  /** Completes when the call has arrived. The phone sleeps before it hears the answer. */
  const replay = async (sleep: number) => {
    const { length } = sandbox.received(ECHO);
    sandbox.delay(ECHO, 300);
    answer = ApiClient.replayAjaxCall('post', ECHO, fields).catch(onFailure);
    await vi.waitFor(() => expect(sandbox.received(ECHO)).toHaveLength(length + 1));
    vi.setSystemTime(Date.now() + sleep);
  };
  const waitInVain = async (timeout: number) => {
    onFailure.mockClear();
    await replay(60_000);
    await vi.advanceTimersByTimeAsync(timeout - 1_000);
    expect(onFailure).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1_000);
    expect(onFailure).toHaveBeenCalledWith(expect.objectContaining({ problem: 'TIMEOUT_ERROR' }));
  };
  for (const timeout of silences) await waitInVain(timeout);
  await replay(3_600);
  await answer;
  await waitInVain(next);
});
