import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { BACKGROUND_TASK_STORAGE_KEY } from '#/common/Constants';
import { files } from '#/platform/files';
import type { ReplayFailure } from '#/services/apiClient/types';
import { type Sandbox, startSandbox } from '../../../../sandbox/server';

const SEED = 20;
const STEPS = 450;
const USERS = ['student', 'student2'];
const RECORDING = `${files.documentsPath}/fs/temp/recorded.wav`;

/** Always the same numbers, from 0 to 1. */
let state = SEED;
function random(): number {
  state = (state + 0x6d2b79f5) | 0;
  let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
}
const pick = <T>(values: readonly T[]): T => values[Math.floor(random() * values.length)] as T;
const rest = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

/** Calls under way, of this app or of one that was killed. */
let open = 0;
/** Pieces of work whose answer may never have arrived. */
const doubtful = new Set<number>();
/** The piece of work that was sent last, for each queue. */
const latest: Record<string, number> = {};

const refusedSentences: Record<string, number> = {};

/** The app as it comes up on the device, which knows what was stored and nothing else. */
async function startApp() {
  vi.resetModules();
  await import('#/assemble');
  const { files: itsFiles } = await import('#/platform/files');
  const { keyValueStore } = await import('#/platform/keyValueStore');
  const { ApiClient } = await import('#/services/apiClient/ApiClient');
  const { FormBody } = await import('#/services/apiClient/FormBody');
  const { spokenWork } = await import('#/services/recording/spokenWork');
  const { SpeechRecognizeService } = await import('#/services/speech/SpeechRecognizeService');
  const { OfflineStorageActions } = await import('../store/actions');
  const { OfflineStorageThunks } = await import('../store/thunks');
  const { offlineDocument } = await import('../store/offlineDocument');
  const { OfflineStorageHelper } = await import('../store/OfflineStorageHelper');
  const { SessionActions } = await import('#/store/session/actions');
  const { StoreManager } = await import('#/store/StoreManager');
  const { BackgroundService: queues } = await import('./BackgroundService');
  const tasks = await import('./tasks');

  // The stand-in for the browser's database forgets the content of files.
  await itsFiles.writeText(RECORDING, 'sound');
  ApiClient.setBaseURL(sandbox.url);
  const replay = ApiClient.replayAjaxCall.bind(ApiClient);
  ApiClient.replayAjaxCall = async (method, path, fields) => {
    open += 1;
    latest[isUpload(workIn(fields)) ? 'upload' : 'normal'] = workIn(fields);
    try {
      return await replay(method, path, fields);
    } catch (error) {
      if ((error as ReplayFailure).status === null) doubtful.add(workIn(fields));
      throw error;
    } finally {
      open -= 1;
    }
  };
  SpeechRecognizeService.recognizeWhenFree = async (_, { text }) => {
    if (random() < 0.3) throw pick([{ isSetUpFailure: true }, { problem: 'TIMEOUT_ERROR' }]);
    // After the fourth refusal a sentence would count as not evaluated.
    const before = refusedSentences[text] ?? 0;
    if (before === 3 || random() < 0.5) return {} as never;
    refusedSentences[text] = before + 1;
    throw { code: 'error' };
  };

  const { dispatch, getState } = StoreManager.getStore();
  await dispatch(OfflineStorageThunks.loadStorageAsync());
  return {
    homework: (userId: string) => OfflineStorageHelper.getHomework(`${userId}-firstwords`),
    /** Has the user's homework beside the queues, as after a download. */
    async download() {
      while (!offlineDocument.isOpen) await rest(1);
      const id = `${getState().session.userId}-firstwords`;
      if (OfflineStorageHelper.userHomeworkExists(id)) return;
      const userHomeworkList = [structuredClone(sandbox.userHomework(id))];
      dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList } as never));
      await offlineDocument.write();
    },
    queues,
    tasks,
    spokenWork,
    FormBody,
    user: () => getState().session.userId,
    signIn(userId: string) {
      const authorization = { ...sandbox.authorize(userId) };
      dispatch(SessionActions.loadSessionStorageSuccess({ userId, user: { id: userId }, authorization }));
    },
    signOutOnDevice: () => dispatch(SessionActions.logoutOnlyClientAsync()),
    setConnected: (connected: boolean) => dispatch(SessionActions.connectionChanged(connected)),
    /** From now on only the homework's copies of new work reach the device. */
    loseQueue() {
      const { setItem } = keyValueStore;
      const never = () => new Promise<never>(() => {});
      keyValueStore.setItem = (key, text) =>
        key === BACKGROUND_TASK_STORAGE_KEY ? never() : setItem(key, text);
    },
    writeHomework: () => offlineDocument.write(),
    /** Ends the app in the middle of whatever it does: it writes nothing and hears nothing any more. */
    async kill() {
      const never = () => new Promise<never>(() => {});
      Object.assign(keyValueStore, { setItem: never, removeItem: never });
      ApiClient.replayAjaxCall = never;
      while (open > 0) await rest(1);
      for (const number of Object.values(latest)) doubtful.add(number);
    },
  };
}
type App = Awaited<ReturnType<typeof startApp>>;

/** The number that each piece of work carries in what is sent. */
const workIn = (body: unknown) => Number(/"work",?:?"?(\d+)/.exec(JSON.stringify(body) ?? '')?.[1]);

/** What the students did, by its number: whose it is, and the unit or the queue within which its order counts. */
const done: string[] = [];
const isUpload = (number: number) => done[number]?.endsWith(' uploads');
/** The numbers of the results for which something was spoken. */
const spoken: number[] = [];

const pickUnit = ({ user }: App) => {
  const userHomeworkId = `${user()}-firstwords`;
  const unitId = pick(sandbox.userHomework(userHomeworkId)?.units ?? []).userHomeworkUnitId;
  return { userHomeworkId, unitId };
};
const sentenceOf = (number: number) => ({ content: { chars: [`第${number}句`] } });

function work(app: App, kind = random()) {
  const { queues, tasks, FormBody, user } = app;
  const unit = pickUnit(app);
  const number = done.length;
  const formData = new FormBody();
  formData.append('work', String(number));
  formData.append('fileData', { uri: `file://${RECORDING}`, type: 'audio/wav', name: RECORDING });

  if (kind < 0.25) {
    queues.addUploadTask('plan', 'post', '/common/file/upload', formData);
    done.push(`${user()} uploads`);
    return;
  }
  done.push(`${user()} ${unit.unitId}`);
  if (kind < 0.5) {
    queues.appendTask(new tasks.UnitUploadFileTask({ ...unit, formData }));
    return;
  }
  const isSpoken = kind < 0.6;
  const sentence = {
    dialogIndex: 0,
    sentenceIndex: number,
    unitType: 'POKA3',
    file: RECORDING,
    unitData: sentenceOf(number),
  };
  if (isSpoken) {
    spoken.push(number);
    queues.appendTask(new tasks.SpeechRecognizeTask({ ...unit, ...sentence }));
    // The next line's recording doesn't wait for that, but the result waits for both.
    queues.appendTask(new tasks.UnitUploadFileTask({ ...unit, formData }));
    done.push(`${user()} ${unit.unitId}`);
  }
  const unitResult = { score: 1, work: done.length - 1 };
  queues.appendTask(new tasks.UpdateUnitResultApiCallTask({ ...unit, unitResult, isReady: !isSpoken }));
}

/** What was said better: it goes out right behind a restart. */
const better = new Set<number>();
const RESTART = -1;
/** One may have been put aside before the app knows of it, and goes out once more. */
doubtful.add(RESTART);

/** Gives what is owed once the student leaves, or the app is killed, before it is judged. */
async function sayBetter(app: App) {
  const unit = pickUnit(app);
  const number = done.length;
  done.push(`${app.user()} ${unit.unitId}`);
  spoken.push(number);
  better.add(number);
  const { userHomeworkId: ownerId, unitId } = unit;
  const said = app.spokenWork({ unitType: 'POKA3', data: sentenceOf(number), ownerId, unitId });
  said.note((complete) => {
    const answer = complete({ file: RECORDING }, { dialogIndex: 0, sentenceIndex: number });
    return { answer, ...{ score: 1, work: number } };
  }, true);
  if (random() < 0.5) {
    await rest(2);
    app.queues.appendTask(new app.tasks.RestartUnitTask(unit));
  }
  return said;
}

let refusals = 0;
const troubles = [
  () => sandbox.cut('/*', 2),
  () => sandbox.drop('/*', 2),
  () => sandbox.delay('/*', 20, 3),
  () => sandbox.refuse('/*', { status: 503 }, 6),
  // Once more for the same work, and it would have to be done again.
  () => refusals++ < 3 && sandbox.refuse('/*', { status: 500 }),
  () => sandbox.expireTokens(),
  () => sandbox.stop(),
  () => sandbox.restart(),
  () => sandbox.restart(),
];

test('hands in all that the students did, in order, whatever happens on the way', async () => {
  let app = await startApp();
  for (let step = 0; step < STEPS; step++) {
    const event = random();
    if (event < 0.02) {
      if (app.user() && random() < 0.7) {
        await app.download();
        app.loseQueue();
        if (random() < 0.5) await sayBetter(app);
        else work(app, 0.25 + random() * 0.75);
        await app.writeHomework();
      }
      await app.kill();
      app = await startApp();
    } else if (event < 0.04) app.signOutOnDevice();
    else if (event < 0.08) app.signIn(pick(USERS));
    else if (event < 0.12) app.setConnected(random() < 0.7);
    else if (event < 0.2) pick(troubles)();
    else if (event < 0.6) app.queues.processTask();
    else {
      if (!app.user()) app.signIn(pick(USERS));
      await app.download();
      if (random() < 0.2) (await sayBetter(app)).queue();
      else work(app);
      await app.queues.saveIntoStorage();
    }
    if (random() < 0.5) await rest(random() * 8);
  }

  sandbox.restart();
  app.setConnected(true);
  for (const user of USERS) {
    app.signIn(user);
    await app.download();
    for (let ticks = 0; app.queues.getCurrentTaskCount() > 0 && ticks < 5000; ticks++) {
      app.queues.processTask();
      await rest(5);
    }
    const evaluated = app
      .homework(user)
      ?.units.flatMap((unit) => unit.speechAudioRecognizeResponse?.map((one) => one.sentenceIndex) ?? []);
    expect(new Set(evaluated)).toEqual(
      new Set(spoken.filter((number) => done[number]?.startsWith(`${user} `))),
    );
  }

  const owedTo = (owner: string) => [...done.keys()].filter((number) => done[number] === owner);
  const withRestart = (number: number) => (better.has(number) ? [RESTART, number] : [number]);
  const owed = Object.fromEntries(done.map((owner) => [owner, owedTo(owner).flatMap(withRestart)]));
  const handedIn: typeof owed = Object.fromEntries(done.map((owner) => [owner, []]));
  const repeated: number[] = [];
  for (const { isDone, userId, fields, path } of sandbox.received()) {
    const isRestart = path === '/mobile/homework/unit/restart';
    const number = isRestart ? RESTART : workIn(fields);
    const owner = isRestart ? `${userId} ${fields.userHomeworkUnitId}` : done[number];
    if (!isDone || !owner) continue;
    expect(owner).toContain(`${userId} `);
    if (handedIn[owner]?.at(-1) === number) repeated.push(number);
    else handedIn[owner]?.push(number);
  }
  expect(handedIn).toEqual(owed);
  expect(repeated.filter((number) => !doubtful.has(number))).toEqual([]);
}, 120_000);
