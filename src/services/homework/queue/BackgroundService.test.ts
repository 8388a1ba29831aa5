import { beforeEach, expect, test, vi } from 'vitest';

import { BACKGROUND_TASK_STORAGE_KEY } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { files } from '#/platform/files';
import type { KeyValueStore } from '#/platform/keyValueStore/types';
// Loaded here for the first time, which takes longer than a test may.
import '#/assemble';

const NORMAL = 'NORMAL TASK';
const UPLOAD = 'UPLOAD TASK';
const TICK = 5000;
const RECORDING = `${files.documentsPath}/fs/temp/recorded.wav`;

let app: Awaited<ReturnType<typeof startApp>>;
const replay = vi.fn();

/** The app as it comes up on the device, with what the device has stored; maybe while the device has its troubles. */
async function startApp(trouble?: (device: KeyValueStore) => void) {
  vi.resetModules();
  trouble?.((await import('#/platform/keyValueStore')).keyValueStore);
  await import('#/assemble');
  // The stand-in for the browser's database forgets the content of files.
  await (await import('#/platform/files')).files.writeText(RECORDING, 'sound');
  const { BackgroundService } = await import('./BackgroundService');
  const { StoreManager } = await import('#/store/StoreManager');
  const { SessionActions } = await import('#/store/session/actions');
  const { OfflineStorageThunks } = await import('../store/thunks');
  const { ApiClient } = await import('#/services/apiClient/ApiClient');
  vi.spyOn(ApiClient, 'replayAjaxCall').mockImplementation(replay);
  const store = StoreManager.getStore();
  const loading = store.dispatch(OfflineStorageThunks.loadStorageAsync());
  if (!trouble) await loading;
  const heard: string[] = [];
  let onTold: ((type: string) => void) | undefined;
  const dispatch = store.dispatch;
  store.dispatch = ((action: { type: string }) => {
    const result = dispatch(action);
    if (action.type?.startsWith('backgroundTask.')) {
      heard.push(action.type);
      onTold?.(action.type);
    }
    return result;
  }) as typeof dispatch;
  const signIn = (userId: string) =>
    store.dispatch(
      SessionActions.loadSessionStorageSuccess({
        userId,
        user: { id: userId },
        authorization: { accessToken: 'x' },
      }),
    );
  return {
    queues: BackgroundService,
    heard,
    signIn,
    signOut: () => store.dispatch(SessionActions.logoutOnlyClientAsync()),
    /** The school answers somebody else in the app. */
    hearSchool: () => ApiClient.events.emit('answered'),
    listen: (listener: typeof onTold) => {
      onTold = listener;
    },
    add: (name: string, extra?: object) =>
      BackgroundService.addNormalTask(name, 'post', `/${name}`, {}, extra),
    waiting: (queue = NORMAL) =>
      BackgroundService.getPendingTaskByQueueType(queue).map(({ apiUrl }) => apiUrl),
  };
}

/** Lets all that can go on without the clock go on. */
const settle = () => new Promise((done) => setImmediate(() => setImmediate(() => setImmediate(done))));
const tick = async (times = 1) => {
  for (let i = 0; i < times; i++) {
    await vi.advanceTimersByTimeAsync(TICK);
    for (let j = 0; j < 10; j++) await settle();
  }
};
const sent = () => replay.mock.calls.map(([, path]) => path);

beforeEach(async () => {
  await StorageEngine(BACKGROUND_TASK_STORAGE_KEY).delete();
  vi.useFakeTimers();
  replay.mockReset().mockResolvedValue({ ok: true, status: 200, problem: null, data: {} });
  app = await startApp();
  app.signIn('a');
  app.queues.startProcessing();
  await settle();
});

const done = { ok: true, status: 200, problem: null, data: {} };
const refusal = { ...done, code: 1 };

test('lets other work pass from the fourth refusal on, and tells of it', async () => {
  replay.mockImplementation((_, path) => (path === '/one' ? Promise.reject(refusal) : Promise.resolve(done)));
  const homework = { userHomeworkId: 'h', unitId: '' };
  app.add('one', homework);
  app.add('same-homework', { ...homework, unitId: 'u' });
  app.add('two');
  await tick(3);
  expect(app.queues.getPendingTaskByQueueType(NORMAL)[0]).toMatchObject({
    retryCount: 3,
    error: { code: 1 },
  });
  expect(sent()).toEqual(Array(3).fill('/one'));
  expect(app.heard).toEqual(Array(3).fill('backgroundTask.addTask'));
  await tick(2);
  expect(sent().slice(3)).toEqual(['/one', '/two', '/one']);
  expect(app.heard.slice(3)).toEqual([
    'backgroundTask.taskFailure',
    'backgroundTask.taskDone',
    'backgroundTask.taskFailure',
  ]);

  replay.mockResolvedValue(done);
  await tick();
  expect(sent().slice(6)).toEqual(['/one', '/same-homework']);
  expect(app.queues.getCurrentTaskCount()).toBe(0);
});

test('knows after a while that a network carries nothing, before anything has failed', async () => {
  replay.mockReturnValue(new Promise(() => {}));
  app.add('one');
  await tick(2);
  expect(app.queues.isHeldUp(NORMAL)).toBe(false);
  await tick(2);
  expect(app.queues.isHeldUp(NORMAL)).toBe(true);
});

const unreached = { ok: false, status: null, problem: 'CONNECTION_ERROR', data: null };
const broken = { ...unreached, status: 500 };
test.each([
  ['out of reach', unreached],
  ['too slow', { ...unreached, problem: 'TIMEOUT_ERROR' }],
  ['out of order', broken],
])('asks a service that is %s once a tick, each time for other work', async (_, failure) => {
  replay.mockRejectedValue(failure);
  app.add('one');
  app.add('two');
  await tick(10);
  expect(sent()).toEqual([...Array(4).fill('/one'), ...Array(4).fill('/two'), '/one', '/two']);
  expect(app.waiting()).toEqual(['/one', '/two']);
});

test('lets other work pass what the service always fails at', async () => {
  replay.mockImplementation((_, path) => (path === '/one' ? Promise.reject(broken) : Promise.resolve(done)));
  for (const name of ['one', 'two', 'three']) app.add(name);
  await tick(5);
  expect(sent()).toEqual([...Array(4).fill('/one'), '/two', '/three', '/one']);
});

test('ends what has lost its file', async () => {
  const form = { _parts: [['file', { uri: 'file:///gone.wav', type: 'audio/wav', name: 'gone.wav' }]] };
  app.queues.addUploadTask('plan', 'post', '/one', form);
  app.queues.addUploadTask('plan', 'post', '/two', {});
  await tick();
  expect(sent()).toEqual(['/two']);
  expect(app.waiting(UPLOAD)).toEqual([]);
});

test('waits a day for speech services that are out of reach', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockRejectedValue(unreached);
  const recording = { taskType: 'RECOGNIZE_AUDIO', userHomeworkId: 'h', unitId: 'spoken', file: RECORDING };
  app.add('recording', recording);
  app.add('result', { ...recording, taskType: 'UPDATE_UNIT_RESULT', isReady: false, jsonData: {} });
  await tick(5);
  app.queues.stopProcessing();
  vi.setSystemTime(Date.now() + 23 * 60 * 60 * 1000);
  app.queues.startProcessing();
  await tick();
  expect(sent()).toEqual([]);
  vi.setSystemTime(Date.now() + 60 * 60 * 1000);
  // The whole network may be what is away.
  await tick(10);
  expect(sent()).toEqual([]);
  app.hearSchool();
  await tick(3);
  expect(sent()).toEqual([]);
  await tick();
  expect(sent()).toEqual(['/result']);
});

const silence = { ...unreached, problem: 'TIMEOUT_ERROR' };
test.each([
  ['out of reach', unreached, 'Oab', 'aaaabbbbOOOOabab'],
  ['out of order', broken, 'Oab', 'aaaaObbbbOOO'],
  ['silent', silence, 'Oab', 'abOOOOabab'],
])(
  'while a speech service is %s, each recording has its first tries before the next, and a day-old one later',
  async (_, failure, said, order) => {
    const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
    const judge = vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockRejectedValue(failure);
    vi.spyOn(Math, 'random').mockReturnValue(0.9);
    const yesterday = new Date(Date.now() - 25 * 60 * 60 * 1000).toISOString();
    for (const text of said)
      app.add(text, {
        taskType: 'RECOGNIZE_AUDIO',
        userHomeworkId: 'h',
        unitId: 'spoken',
        file: RECORDING,
        reference: { text },
        ...(text === 'O' && { retryCount: 1, refusalCount: 0, failingSince: yesterday }),
      });
    app.hearSchool();
    await tick(order.length);
    expect(judge.mock.calls.map(([, { text }]) => text).join('')).toBe(order);
  },
);

test('leaves a speech service alone for ever longer that puts recordings off, until they are a day old', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  const judge = vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockRejectedValue(broken);
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const recording = { taskType: 'RECOGNIZE_AUDIO', userHomeworkId: 'h', unitId: 'spoken', file: RECORDING };
  const speak = () => {
    app.add('recording', recording);
    app.add('result', { ...recording, taskType: 'UPDATE_UNIT_RESULT', isReady: false, jsonData: {} });
  };
  /** Gives the ticks in which the service is asked. */
  const listen = async (ticks: number) => {
    const asked: number[] = [];
    for (let at = 1; at <= ticks; at++) {
      judge.mockClear();
      await tick();
      if (judge.mock.calls.length > 0) asked.push(at);
    }
    return asked;
  };
  speak();
  expect(await listen(70)).toEqual([1, 2, 3, 4, 6, 10, 18, 33, 62]);
  // Nobody waits for what is said meanwhile.
  app.queues.removeAllTask();
  speak();
  expect(app.queues.isHeldUp(NORMAL)).toBe(true);

  const waitForDay = async () => {
    await listen(60);
    vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  };
  await waitForDay();
  app.hearSchool();
  expect(await listen(70)).toEqual([1, 2, 3, 4]);
  expect(sent()).toEqual(['/result']);

  // Without the school nothing is given up.
  speak();
  await waitForDay();
  expect((await listen(70)).length).toBeLessThan(9);
  random.mockRestore();
});

test('gives up what was spoken a day ago before it asks again for what has been spoken since', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockRejectedValue(silence);
  const speak = (unitId: string) => {
    const recording = { taskType: 'RECOGNIZE_AUDIO', userHomeworkId: 'h', unitId, file: RECORDING };
    app.add('recording', { ...recording, key: unitId });
    app.add(unitId, { ...recording, taskType: 'UPDATE_UNIT_RESULT', isReady: false, jsonData: {} });
  };
  speak('yesterday');
  await tick(5);
  app.queues.stopProcessing();
  vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  app.hearSchool();
  app.queues.startProcessing();
  speak('today');
  await tick(5);
  expect(sent()).toEqual(['/yesterday']);
});

test('lets all other work pass a recording, whose speech service may be silent, and still judges it', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockImplementation(async () => {
    replay('post', 'judge');
    throw { ...unreached, problem: 'TIMEOUT_ERROR' };
  });
  let isBroken = true;
  replay.mockImplementation(async (_, path) => {
    if (path === '/one' && isBroken) throw broken;
    return done;
  });
  const unit = { userHomeworkId: 'h', unitId: 'spoken' };
  app.add('recording', { ...unit, taskType: 'RECOGNIZE_AUDIO', file: RECORDING });
  app.add('one');
  await tick(5);
  // Once the school has failed at the same work four times, the recording has its turn behind it.
  expect(sent()).toEqual([...Array(4).fill('/one'), 'judge', '/one', 'judge']);
  isBroken = false;
  // So does the next recording of the same exercise.
  app.add('two', { ...unit, taskType: 'UNIT_UPLOAD' });
  await tick();
  expect(sent().slice(7)).toEqual(['/two', '/one', 'judge']);
});

test('sends a result without its recordings once four passes could not judge them', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockRejectedValue({ code: 'error' });
  const recording = { taskType: 'RECOGNIZE_AUDIO', userHomeworkId: 'h', unitId: 'spoken', file: RECORDING };
  for (const name of ['first', 'second']) app.add(name, recording);
  app.add('result', { ...recording, taskType: 'UPDATE_UNIT_RESULT', isReady: false, jsonData: {} });
  await tick(3);
  expect(sent()).toEqual([]);
  await tick();
  expect(sent()).toEqual(['/result']);
});

test('sends and keeps the work as it was handed in', async () => {
  const body = { answer: 'a' };
  app.queues.addNormalTask('one', 'post', '/one', body);
  body.answer = 'b';
  const [shown] = app.queues.getPendingTaskByQueueType(NORMAL);
  Object.assign(shown?.jsonData as object, { answer: 'c' });
  await tick();
  expect(replay.mock.lastCall?.[2]).toEqual({ answer: 'a' });
});

test.each([
  ['reads', 'getItem'],
  ['writes', 'setItem'],
] as const)('keeps on when the device’s store fails, until it %s again', async (_, operation) => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  app.add('one');
  app.queues.stopProcessing();
  await app.queues.saveIntoStorage();
  let recover = () => {};
  app = await startApp((device) => {
    recover = vi.spyOn(device, operation).mockRejectedValue(new Error('Busy.')).mockRestore;
  });
  app.add('two');
  await tick(2);
  recover();
  await tick(2);

  app = await startApp();
  app.signIn('a');
  expect(app.waiting()).toEqual(['/one', '/two']);
});

test('goes on after a restart where it stopped, with new work behind the old', async () => {
  app.add('one');
  app.add('two');
  app.queues.addUploadTask('key', 'post', '/three', {});
  app.queues.removeUploadTaskByKey('key');
  await app.queues.saveIntoStorage();

  app = await startApp();
  app.add('four');
  await app.queues.saveIntoStorage();
  app.signIn('a');
  expect(app.waiting()).toEqual(['/one', '/two', '/four']);
  expect(Object.keys(app.queues.getCurrentExecutingData())).toEqual([NORMAL]);
});

test('leaves the work of another user alone until that user is back', async () => {
  app.add('of-a');
  app.signIn('b');
  app.add('of-b');
  expect(app.waiting()).toEqual(['/of-b']);
  await tick(2);
  expect(sent()).toEqual(['/of-b']);
  app.queues.removeAllTask();
  app.signIn('a');
  await tick();
  expect(sent()).toEqual(['/of-b', '/of-a']);

  // The session has ended by itself, in the middle of the work.
  app.signOut();
  app.add('late-of-a');
  app.signIn('b');
  await tick();
  expect(sent()).toHaveLength(2);
});

test('keeps the answer for a user who left before it came', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  const recognizeFile = vi
    .spyOn(SpeechRecognizeService, 'recognizeWhenFree')
    .mockImplementationOnce(async () => app.signIn('b') as never);
  app.add('recording', { taskType: 'RECOGNIZE_AUDIO', file: RECORDING });
  await tick(2);
  expect(app.heard).toEqual(['backgroundTask.addTask']);
  app.signIn('a');
  await tick(2);
  expect(app.heard).toEqual(['backgroundTask.addTask', 'backgroundTask.taskDone']);
  expect(recognizeFile).toHaveBeenCalledTimes(1);
});

test('sends other work while no recognizer can be set up', async () => {
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  const recognizeFile = vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree');
  recognizeFile.mockRejectedValue({ isSetUpFailure: true });
  const recording = { taskType: 'RECOGNIZE_AUDIO', userHomeworkId: 'h', unitId: 'spoken', file: RECORDING };
  app.add('recording', recording);
  app.add('spoken-result', { ...recording, taskType: 'UPDATE_UNIT_RESULT', isReady: false });
  app.add('other-result', { userHomeworkId: 'h', unitId: 'typed' });
  app.add('completion', { userHomeworkId: 'h', unitId: '' });
  app.add('next-homework', { userHomeworkId: 'i', unitId: '' });
  await tick();
  expect(sent()).toEqual(['/other-result', '/next-homework']);

  recognizeFile.mockResolvedValue({} as never);
  await tick();
  expect(sent().slice(2)).toEqual(['/spoken-result', '/completion']);
});

test('sends a running task once, whatever happens to its queue meanwhile', async () => {
  let answer = (_: object) => {};
  replay.mockImplementationOnce(() => new Promise((done) => (answer = done)));
  app.add('one');
  app.add('two');
  await tick();
  app.queues.stopProcessing();
  const { allKept } = await import('#/common/utils/turns');
  const onKept = vi.fn();
  void allKept().then(onKept);
  app.queues.startProcessing();
  await tick(2);
  expect(sent()).toEqual(['/one']);
  expect(onKept).not.toHaveBeenCalled();

  app.queues.clearAllTask();
  app.add('three');
  answer({ ok: true, status: 200, data: {} });
  await settle();
  expect(app.waiting()).toEqual(['/three']);
  await vi.waitFor(() => expect(onKept).toHaveBeenCalled());
  expect(app.heard).not.toContain('backgroundTask.taskDone');
  await tick();
  expect(sent()).toEqual(['/one', '/three']);
});

test('follows what handlers do to the queue, and survives their mistakes', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const ids = ['one', 'two', 'three'];
  for (const id of ids) app.add(id, { id });
  app.listen((type) => {
    if (type !== 'backgroundTask.taskDone') return;
    app.queues.removeTaskById(NORMAL, 'two');
    app.queues.updateTask('three', NORMAL, { apiUrl: '/changed' });
    throw new Error('A handler is broken.');
  });
  await tick();
  expect(sent()).toEqual(['/one', '/changed']);
  expect(app.queues.isTaskQueueRunning(NORMAL)).toBe(false);
  expect(await StorageEngine(BACKGROUND_TASK_STORAGE_KEY).load()).toMatchObject({
    [NORMAL]: { queueList: [] },
  });
});

test('removes what was shown at a place only while it is there', () => {
  for (const id of ['one', 'two']) app.add(id, { id });
  const [one, two] = app.queues.getPendingTaskByQueueType(NORMAL);
  if (!one || !two) throw new Error('The tasks are missing.');
  app.queues.removeTaskByIndex(NORMAL, 0, one);
  app.queues.removeTaskByIndex(NORMAL, 1, two);
  expect(app.waiting()).toEqual(['/two']);
});

test('lets a queue go on past a task that this version does not know', async () => {
  app.add('one', { taskType: 'OF_TOMORROW' });
  app.add('two');
  app.queues.addUploadTask('key', 'post', '/three', {});
  await tick();
  expect(sent()).toEqual(['/three']);
  await tick();
  expect(sent()).toEqual(['/three', '/two']);
  expect(app.waiting(UPLOAD)).toEqual([]);
});
