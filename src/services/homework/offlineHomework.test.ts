import '#/assemble';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { files } from '#/platform/files';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { clearDevice } from './clearDevice';
import { HomeworkDataActions } from './HomeworkDataActions';
import { HomeworkOfflineProcessor } from './HomeworkOfflineProcessor';
import { HomeworkUnitApi } from './HomeworkUnitApi';
import { OfflineDataLoader, type PackageAnswer } from './OfflineDataLoader';
import { BackgroundService } from './queue/BackgroundService';
import { OfflineStorageActions } from './store/actions';
import { OfflineStorageHelper, StatusEnum } from './store/OfflineStorageHelper';
import { OfflineStorageThunks } from './store/thunks';

const PACKAGE = '/mobile/homework/unit/zipanddownloadhomeworkdata';
const { dispatch } = StoreManager.getStore();
const packageFiles = (homeworkId: string) => school.received(`/fs/packages/${homeworkId}.zip`).length;

let school: Sandbox;
beforeAll(async () => {
  school = await startSandbox();
  ApiClient.setBaseURL(school.url);
});
afterAll(() => school.close());

beforeEach(async () => {
  school.reset();
  await files.remove(`${files.documentsPath}/fs`);
  const authorization = { ...school.authorize('student') };
  const session = { userId: 'student', user: { id: 'student' }, authorization };
  dispatch(SessionActions.loadSessionStorageSuccess(session));
  dispatch(OfflineStorageActions.clearData());
  dispatch(SessionActions.connectionChanged(true));
  await dispatch(OfflineStorageThunks.loadStorageAsync());
});

/** Calls an operation that takes its callbacks last. */
const ask = <Answer>(
  call: (onSuccess: (answer: Answer) => void, onFailure: (error: unknown) => void) => void,
) => new Promise<Answer>(call);
const load = (homeworkId: string) =>
  ask<PackageAnswer>((...callbacks) => OfflineDataLoader.loadData(homeworkId, ...callbacks));
const isOnDevice = (homeworkId: string) =>
  new Promise((answer) => OfflineDataLoader.checkExists(homeworkId, answer));
const download = (...ids: string[]) => dispatch(OfflineStorageThunks.addHomeworkDownloadTaskAndStart(ids));

test('brings a homework onto the device once, for all who ask', async () => {
  school.setCachedKey(PACKAGE, 'same');
  const answers = await Promise.all([load('firstwords'), load('firstwords')]);
  for (const answer of answers) expect(answer.userHomeworkList).toHaveLength(1);
  expect(packageFiles('firstwords')).toBe(1);

  const folder = `${files.documentsPath}/fs/homeworks/fir/stw/firstwords`;
  expect(await files.readText(`${folder}/extractDone.txt`)).toBe('firstwords Done');
  expect(files.exists(`${folder}.zip`)).toBe(true);
  const unit = await ask<Record<string, unknown>>((...callbacks) =>
    OfflineDataLoader.getData('firstwords', 'firstwords-2', ...callbacks),
  );
  expect(files.exists(files.documentsPath + String(unit.imagePath).slice(1))).toBe(true);

  // The student may have worked on it since.
  await load('firstwords');
  expect(packageFiles('firstwords')).toBe(1);
  expect(school.received(PACKAGE)).toHaveLength(3);
});

test('tries a failed package again, and keeps to the homework’s own folder', async () => {
  school.refuse('/fs/packages/market.zip', { status: 404 });
  await expect(load('market')).rejects.toMatchObject({
    status: 404,
    message: '"At the market" can\'t be downloaded: HTTP 404',
  });
  expect(await isOnDevice('market')).toBe(false);
  await load('market');
  expect(await isOnDevice('market')).toBe(true);

  vi.spyOn(Logger, 'log').mockReturnValue();
  for (const id of ['../market', '..', 'a\\b']) {
    await expect(load(id)).rejects.toThrow('not the name of a folder');
    expect(await isOnDevice(id)).toBe(false);
  }
  const read = ask((...callbacks) => OfflineDataLoader.getData('market', '../../..', ...callbacks));
  await expect(read).rejects.toThrow('not the name of a folder');
});

test('a school may answer with nothing at all: what is on the device is there, and who lacks it is told what to do', async () => {
  school.answer(PACKAGE, null);
  await expect(load('market')).rejects.toMatchObject({
    message: expect.stringContaining('contact your teacher'),
  });
  await load('market');
  school.answer(PACKAGE, null, 2);
  await download('market');
  expect(OfflineStorageHelper.get('homeworkDone')).toEqual(['market']);
  expect(school.received(PACKAGE)).toHaveLength(3);
});

test('brings a package anew when an exercise in it is damaged', async () => {
  const folder = `${files.documentsPath}/fs/homeworks/mar/ket/market`;
  const content = `${folder}/market-1/data.json`;
  const read = () =>
    ask<Record<string, unknown>>((...ends) => OfflineDataLoader.getData('market', 'market-1', ...ends));
  const damages = [
    () => files.writeText(content, '{"title"'),
    () => files.remove(content),
    () => Promise.all([content, `${folder}/extractDone.txt`].map((path) => files.writeText(path, ''))),
  ];
  for (const damage of damages) {
    await load('market');
    await damage();
    await expect(read()).rejects.toThrow();
    // Its other exercises can be done on the train.
    dispatch(SessionActions.connectionChanged(false));
    expect(await isOnDevice('market')).toBe(true);
    dispatch(SessionActions.connectionChanged(true));
    await load('market');
    expect(await read()).toHaveProperty('title');
  }
  // The school may have packed an exercise without content.
  await files.writeText(content, '');
  expect(await read()).toEqual({});
  expect(await isOnDevice('market')).toBe(true);
});

test('does not take for complete what was cleared away while it was unpacked', async () => {
  const { readBytes } = files;
  vi.spyOn(files, 'readBytes').mockImplementationOnce(async (path) => {
    const archive = await readBytes(path);
    await files.remove(`${files.documentsPath}/fs`);
    return archive;
  });
  await expect(load('market')).rejects.toThrow('Zip file not exist');
  expect(await isOnDevice('market')).toBe(false);
});

test('a homework that is on its way while the device is cleared arrives all the same', async () => {
  const clear = () => new Promise<void>((done, fail) => dispatch(clearDevice(done, fail)));
  const { readBytes } = files;
  vi.spyOn(files, 'readBytes').mockImplementationOnce(async (path) => {
    const archive = await readBytes(path);
    await clear();
    return archive;
  });
  await download('market', 'family');
  expect([await isOnDevice('market'), await isOnDevice('family')]).toEqual([true, true]);
  expect(OfflineStorageHelper.getHomeworkList()).toHaveLength(2);

  // One that waits for a better line still does.
  school.refuse('/fs/packages/firstwords.zip', { status: 503 });
  await download('firstwords');
  await clear();
  dispatch(OfflineStorageThunks.resumeDownloads());
  await vi.waitFor(async () => expect(await isOnDevice('firstwords')).toBe(true));
});

test('downloads in batches, past a package that fails and waits until somebody asks again', async () => {
  const state = () => OfflineStorageHelper.getRootObject();
  const first = download('firstwords');
  await download('market', 'family');
  await first;
  expect(state()).toMatchObject({
    homeworkDone: ['firstwords', 'market', 'family'],
    undoneHomeworkList: [],
    isDownloading: false,
  });

  dispatch(OfflineStorageActions.clearData());
  school.refuse(PACKAGE, { code: 5 });
  await download('market', 'recalled', 'family');
  expect(state()).toMatchObject({
    homeworkDone: ['family'],
    undoneHomeworkList: ['market'],
    isDownloading: false,
  });
  await download();
  expect(OfflineStorageHelper.getHomeworkList()).toHaveLength(2);
});

test('brings the other packages, too, that new homework takes exercises from, and nobody waits for them', async () => {
  const given = (status: number, ...packages: string[]) => {
    const units = packages.map((homeworkId) => ({ homeworkId }));
    return { userHomeworkId: `given-${status}`, homeworkId: 'market', status, units };
  };
  const userHomeworkList = [
    given(StatusEnum.ToDo, 'market', 'family', 'firstwords'),
    given(StatusEnum.History, 'weekend'),
  ];
  const zipVo = { absoluteUrl: `${school.url}/fs/packages/market.zip` };
  school.intercept(PACKAGE, JSON.stringify({ zipVo, userHomeworkList }));
  school.refuse('/fs/packages/family.zip', { status: 503 });
  school.delay('/fs/packages/firstwords.zip', 500);
  const loading = download('market');
  await vi.waitFor(() => expect(packageFiles('firstwords')).toBe(1));
  await Promise.all([loading, download('sentences')]);
  const wanted = ['market', 'sentences', 'family', 'firstwords', 'weekend'];
  expect(await Promise.all(wanted.map(isOnDevice))).toEqual([true, true, true, true, false]);
});

test('tries a package again after a while if that may help', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const waiting = () => OfflineStorageHelper.get('undoneHomeworkList');
  school.refuse('/fs/packages/market.zip', { status: 503 });
  school.refuse('/fs/packages/family.zip', { status: 404 });
  await download('market');
  await vi.advanceTimersByTimeAsync(60_000);
  await vi.waitFor(() => expect(waiting()).toEqual([]));
  await download('family');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(packageFiles('family')).toBe(1);
  expect(waiting()).toEqual(['family']);
  await download();
  expect(waiting()).toEqual([]);
});

test('tries ever more seldom on a line that breaks off, and anew when the network is back', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  school.refuse('/fs/packages/market.zip', { status: 503 }, 10);
  await download('market');
  const triesAfter = async (minutes: number) => {
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
    await vi.waitFor(() => expect(OfflineStorageHelper.get('isDownloading')).toBe(false));
    return packageFiles('market');
  };
  expect([await triesAfter(1), await triesAfter(1), await triesAfter(1), await triesAfter(3)]).toEqual([
    2, 2, 3, 3,
  ]);
  dispatch(SessionActions.connectionChanged(true));
  expect([await triesAfter(0), await triesAfter(1)]).toEqual([4, 5]);
  dispatch(OfflineStorageActions.clearData());
});

test('does not go back to what the service knew before a package was on the way', async () => {
  await download('market');
  await files.remove(`${files.documentsPath}/fs`);
  school.delay('/fs/packages/*', 50, 3);
  const loading = download('market', 'family', 'firstwords');
  await vi.waitFor(() => expect(packageFiles('market')).toBe(2));
  const endOn = '2026-12-24T08:00:00.000Z';
  const { userHomeworkId, units } = OfflineStorageHelper.getHomework('student-market') ?? {};
  const data = { userHomeworkId, userHomeworkUnitId: units?.[0]?.userHomeworkUnitId, endOn };
  const answer = (step: string, data: object) =>
    dispatch({ type: `screens.homework.homeworkunit.${step}Success`, data });
  answer('updateUnitResult', data);
  await vi.waitFor(() => expect(packageFiles('family')).toBe(1));
  dispatch({ type: 'notification.receivedAssignmentRecall', data: { userHomeworkId: 'student-family' } });
  await vi.waitFor(() => expect(packageFiles('firstwords')).toBe(1));
  const opened = { userHomeworkId: 'student-firstwords', units: [] };
  answer('loadScreenView', { userHomeworkDetails: opened });
  answer('completeHomework', { ...opened, status: 2 });
  await loading;
  expect(OfflineStorageHelper.getHomeworkList().map((each) => each.units[0]?.endOn)).toEqual([endOn]);
});

test('fetches what somebody waits for, and only what is missing', async () => {
  const loadMissing = (...ids: string[]) =>
    dispatch(
      HomeworkDataActions.loadMissingPackages(
        ids.map((homeworkId) => ({ homeworkId, homeworkUnitId: `${homeworkId}-1` })),
      ),
    );
  await loadMissing('market', 'market');
  await loadMissing('market', 'family');
  expect(school.received(PACKAGE)).toHaveLength(2);
  expect(OfflineStorageHelper.getHomeworkList()).toHaveLength(2);

  school.refuse(PACKAGE, { code: 5 });
  await expect(loadMissing('firstwords')).rejects.toMatchObject({ code: 5 });

  school.delay('/fs/packages/firstwords.zip', 50);
  const loading = loadMissing('firstwords');
  await vi.waitFor(() => expect(packageFiles('firstwords')).toBe(1));
  const data = { userHomeworkId: 'student-firstwords' };
  dispatch({ type: 'notification.receivedAssignmentRecall', data });
  await loading;
  expect(OfflineStorageHelper.userHomeworkExists('student-firstwords')).toBe(false);
});

test('brings a package anew that lacks what a teacher has added, and does without if it can’t be had', async () => {
  const open = (...added: string[]) => {
    const units = ['market-1', ...added].map((homeworkUnitId) => ({ homeworkId: 'market', homeworkUnitId }));
    return dispatch(HomeworkDataActions.loadMissingPackages(units));
  };
  await open();
  const added = `${files.documentsPath}/fs/homeworks/mar/ket/market/market-2`;
  await files.remove(added);
  dispatch(SessionActions.connectionChanged(false));
  await open('market-2');
  dispatch(SessionActions.connectionChanged(true));
  expect(school.received(PACKAGE)).toHaveLength(1);

  school.refuse('/fs/packages/market.zip', { status: 503 });
  await open('market-2');
  await open(); // from the device, which doesn't know of it
  expect([files.exists(added), await isOnDevice('market')]).toEqual([false, true]);
  await open('market-2');
  expect(files.exists(added)).toBe(true);

  // The school's package lacks this one, too.
  await open('market-2', 'late');
  await open('market-2', 'late');
  expect(packageFiles('market')).toBe(4);
});

test('opens what lies on the device when the service says nothing, and hears its refusal', async () => {
  const LOAD = '/mobile/homework/unit/loadscreenview';
  await download('market');
  const search = { homeworkId: 'market', userHomeworkId: 'student-market' };
  school.refuse(LOAD, { code: 5 });
  await expect(ask((...ends) => HomeworkUnitApi.loadScreenView(search, ...ends))).rejects.toMatchObject({
    code: 5,
  });

  vi.useFakeTimers();
  school.delay(LOAD, 500);
  const opened = vi.fn();
  HomeworkUnitApi.loadScreenView(search, opened, opened);
  await vi.waitFor(() => expect(school.received(LOAD)).toHaveLength(2));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(opened.mock.calls).toMatchObject([[{ fromOffline: true, userHomeworkDetails: search }]]);
});

test('gives nobody the homework of the user before', async () => {
  school.delay('/fs/packages/market.zip', 50);
  const loading = download('market');
  await vi.waitFor(() => expect(packageFiles('market')).toBe(1));
  const user = { userId: 'student2', user: { id: 'student2' }, authorization: { accessToken: 'x' } };
  dispatch(SessionActions.loadSessionStorageSuccess(user));
  await loading;
  expect(OfflineStorageHelper.getHomeworkList()).toEqual([]);
});

test('hands in what was done without a network, and the homework’s status follows', async () => {
  const result = { passed: true, nodeArray: [], substitutions: 0, inserts: 0, deletes: 0 };
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockResolvedValue(result as never);
  await download('market');
  const homeworkId = 'student-market';
  const [spoken, typed] = OfflineStorageHelper.getHomework(homeworkId)?.units ?? [];
  if (!spoken || !typed) throw new Error('The homework has no units.');
  const content = await ask((...callbacks) =>
    OfflineDataLoader.getData('market', spoken.homeworkUnitId, ...callbacks),
  );
  const status = () => OfflineStorageHelper.getHomeworkStatus(homeworkId);
  const sent = () => school.userHomework(homeworkId);
  const { startHomework, uploadFile, recognizeFileImmediately, updateUnitResult } = HomeworkOfflineProcessor;

  dispatch(SessionActions.connectionChanged(false));
  await ask((...callbacks) => startHomework(homeworkId, 0, ...callbacks));
  expect(status()).toBe(StatusEnum.Pending);
  const search = { homeworkId: 'market', userHomeworkId: homeworkId };
  const opened = await ask<{ fromOffline: boolean }>((...callbacks) =>
    HomeworkUnitApi.loadScreenViewOffline(search, ...callbacks),
  );
  expect(opened.fromOffline).toBe(true);

  const path = `${files.documentsPath}/fs/temp/hello.wav`;
  await files.writeText(path, 'hello');
  const file = { uri: `file://${path}`, type: 'audio/wav', name: path };
  const upload = await ask<{ virtualPath: string; absoluteUrl: string }>((...callbacks) =>
    uploadFile(homeworkId, 0, spoken.userHomeworkUnitId, file, ...callbacks),
  );
  // The student's own sentences: two in the second turn, one in the fourth.
  const places = [
    [1, 0, 1],
    [1, 1, 2],
    [3, 0, 4],
  ] as const;
  for (const [turn, sentence] of places)
    await ask((...callbacks) =>
      recognizeFileImmediately(
        homeworkId,
        0,
        spoken.userHomeworkUnitId,
        turn,
        sentence,
        'POKA1',
        path,
        content,
        ...callbacks,
      ),
    );
  const answer = places.map(([, sentenceIndex, dialogIndex]) => ({
    dialogIndex,
    sentenceIndex,
    chars: '你好',
    audioPath: upload.virtualPath,
    result: { isOffline: true },
  }));
  const endOn = '2026-12-24T08:00:00.000Z';
  const spokenResult = { score: 0, answer: JSON.stringify(answer), startOn: endOn, endOn };
  await ask((...callbacks) =>
    updateUnitResult(homeworkId, 0, spoken.userHomeworkUnitId, spokenResult, ...callbacks),
  );
  await ask((...callbacks) =>
    updateUnitResult(homeworkId, 0, typed.userHomeworkUnitId, { score: 1, endOn }, ...callbacks),
  );
  expect(OfflineStorageHelper.getHomeworkPendingTaskCount(homeworkId)).toBe(7);
  expect(sent()?.status).toBe(StatusEnum.ToDo);

  dispatch(SessionActions.connectionChanged(true));
  BackgroundService.processTask();
  await vi.waitFor(() => expect(BackgroundService.getCurrentTaskCount()).toBe(0));
  expect(sent()?.units[0]).toMatchObject({ score: 1, endOn });
  expect(JSON.parse(sent()?.units[0]?.answer ?? '')).toHaveLength(3);
  expect(sent()?.units[1]).toMatchObject({ score: 1, endOn });
  const recording = await fetch(school.url + upload.virtualPath.slice(1));
  expect(await recording.text()).toBe('hello');
  expect(status()).toBe(StatusEnum.Doing);
  expect(OfflineStorageHelper.getHomework(homeworkId)?.units[0]).toMatchObject({ score: 1, endOn });

  dispatch({ type: 'notification.receivedAssignmentRecall', data: { userHomeworkId: homeworkId } });
  expect(OfflineStorageHelper.userHomeworkExists(homeworkId)).toBe(false);
});

test('hands work in each time, whatever the service has answered before, and only to the service', async () => {
  const path = '/mobile/homework/unit/starthomework';
  const start = () =>
    ask((...ends) => HomeworkOfflineProcessor.startHomework('student-firstwords', 0, ...ends));
  school.setCachedKey(path, 'same');
  await start();
  await start();
  // What somebody else says to the third, the service says to the next attempt.
  vi.useFakeTimers();
  school.intercept(path, '{}');
  const third = start();
  await vi.waitFor(() => {
    vi.advanceTimersByTime(1000);
    expect(school.received(path)).toHaveLength(4);
  });
  await third;
  expect(school.received(path).map(({ isDone }) => isDone)).toEqual([true, true, undefined, true]);
});
