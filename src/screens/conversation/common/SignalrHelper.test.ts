import '#/assemble';

import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import type { ApiError } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper } from '#/store/session/SessionHelper';
import { type Sandbox, startSandbox } from '../../../../sandbox/server';
import { HUB_EVENTS } from '../chat/reducer';
import { ConversationApi } from './ConversationApi';
import { SignalrHelper } from './SignalrHelper';

let sandbox: Sandbox;
/** The texts of the messages of which the store is told. */
const heard: string[] = [];
/** How often it is told that the line is open. */
let starts = 0;

const listener = new DynamicReducer('listener', (state = null, { type, data }) => {
  if (type === HUB_EVENTS.started) starts += 1;
  if (type === HUB_EVENTS.added) heard.push(data.message);
  return state;
});

beforeAll(async () => {
  sandbox = await startSandbox();
  StoreManager.getStore();
  listener.register();
});
beforeEach(() => {
  sandbox.reset();
  ApiClient.setBaseURL(sandbox.url);
  AppConfig.APP_SERVICE_BASE = sandbox.url;
  signIn('student');
  heard.length = 0;
  starts = 0;
});
afterEach(() => SignalrHelper.attemptStop());
afterAll(() => sandbox.close());

function signIn(userId: string) {
  SessionHelper.set('userId', userId);
  SessionHelper.set('authorization', sandbox.authorize(userId));
}
const say = (text: string) => sandbox.say('lin', 'Class-beginners', text);
const isOpen = () => expect.poll(() => SignalrHelper.isConnected, { timeout: 10_000 }).toBe(true);
const hears = (texts: string[]) => expect.poll(() => heard, { timeout: 10_000 }).toEqual(texts);
const started = () => sandbox.received('/signalr/start').length;

test('what others say arrives once, also what a line that was cut has missed', async () => {
  SignalrHelper.initialize();
  await isOpen();
  say('one');
  await hears(['one']);
  sandbox.dropHub();
  say('two');
  await hears(['one', 'two']);
  await isOpen();
  say('three');
  await hears(['one', 'two', 'three']);
  expect([started(), starts]).toEqual([1, 1]);
});

test('a list that goes before the line is open leaves none behind', async () => {
  SignalrHelper.initialize();
  SignalrHelper.attemptStop();
  SignalrHelper.initialize();
  await expect.poll(() => sandbox.received('/signalr/negotiate').length).toBe(1);
  SignalrHelper.attemptStop();
  signIn('student2');
  SignalrHelper.initialize();
  await isOpen();
  say('for you');
  await hears(['for you']);
  expect(SignalrHelper._connection?.state).toBe(1);
});

test('notices that come quickly leave the line time to open', async () => {
  const asked = () => sandbox.received('/mobile/conversation/generatesignalraccesstoken').length;
  SignalrHelper.initialize();
  SignalrHelper.tryAgain();
  await expect.poll(() => SignalrHelper._connection).not.toBeNull();
  SignalrHelper.tryAgain();
  await isOpen();
  expect(asked()).toBe(1);
});

test("nobody listens on another user's line", async () => {
  SignalrHelper.initialize();
  await isOpen();
  signIn('student2');
  expect(SignalrHelper.isConnected).toBe(false);
});

test('after five restarts it rests, until the service has answered anything', async () => {
  sandbox.refuse('/signalr/negotiate', { status: 500 }, 6);
  SignalrHelper.initialize();
  await expect.poll(() => sandbox.received('/signalr/negotiate').length).toBe(6);
  await expect.poll(() => SignalrHelper._retryTimes).toBe(6);
  expect(SignalrHelper._isSignalrHubStarted).toBe(false);
  ApiClient.forcePost('/default/load', {});
  await isOpen();
  await expect.poll(() => starts).toBe(1);
  SignalrHelper.resume();
  expect(started()).toBe(1);
});

test('without an answer it asks again by itself, after a refusal it doesn’t', () => {
  vi.useFakeTimers();
  let error: ApiError = { code: -101, message: 'Server not available' };
  const ask = vi
    .spyOn(ConversationApi, 'generateSignalrAccessToken')
    .mockImplementation((_, __, onFailure) => onFailure(error));
  SignalrHelper.initialize();
  vi.advanceTimersByTime(60_000);
  expect(ask).toHaveBeenCalledTimes(3);
  // Other calls may be answered all the time.
  for (let call = 0; call < 5; call += 1) ApiClient.events.emit('answered');
  expect(ask).toHaveBeenCalledTimes(4);
  error = { code: 1, message: 'No.' };
  vi.advanceTimersByTime(120_000);
  expect(ask).toHaveBeenCalledTimes(5);
});
