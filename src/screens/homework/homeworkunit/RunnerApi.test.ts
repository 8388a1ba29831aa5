import '#/assemble';

import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { files } from '#/platform/files';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { type Sandbox, startSandbox } from '../../../../sandbox/server';
import { PracticeResultApi } from '../practiceresult/PracticeResultApi';
import { RunnerApi } from './RunnerApi';

const { dispatch } = StoreManager.getStore();

let school: Sandbox;
const signIn = (userId: string) => {
  const authorization = { ...school.authorize(userId) };
  dispatch(SessionActions.loadSessionStorageSuccess({ userId, user: { id: userId }, authorization }));
};
beforeAll(async () => {
  school = await startSandbox();
  ApiClient.setBaseURL(school.url);
  signIn('student');
  dispatch(SessionActions.connectionChanged(true));
  await dispatch(OfflineStorageThunks.loadStorageAsync());
});
afterAll(() => school.close());

test('a teacher hears what a result only names by its place on the device', async () => {
  const paths = ['first', 'second'].map((name) => `${files.documentsPath}/fs/temp/${name}.wav`);
  for (const path of paths) await files.writeText(path, `sound of ${path}`);
  const sent = '~/fs/words/tea.mp3';
  const recordings = [paths[0], sent, `file://${paths[1]}`] as string[];
  const ids = { userHomeworkId: 'student-sentences', userHomeworkUnitId: 'student-sentences-1-0' };
  const result = { files: recordings, answer: JSON.stringify(recordings) };
  const report = RunnerApi.report(HomeworkOfflineProcessor.updateUnitResult);
  await new Promise((...ends) => report({ ...ids, unitResult: result }, ...ends));
  expect(result.files).toBe(recordings);

  BackgroundService.processTask();
  const unit = () => school.userHomework(ids.userHomeworkId)?.units[0];
  await vi.waitFor(() => expect(unit()?.endOn).toBeTruthy(), 10_000);
  expect(unit()?.answer).toBe(unit()?.files);
  const [first, second, third] = JSON.parse(unit()?.files ?? '') as string[];
  expect(second).toBe(sent);
  const heard = [first, third].map(async (path = '') => (await fetch(school.url + path.slice(1))).text());
  expect(await Promise.all(heard)).toEqual(paths.map((path) => `sound of ${path}`));
});

test('who leaves while a result is on its way keeps nobody from finishing homework', async () => {
  const ids = { userHomeworkId: 'student-sentences', userHomeworkUnitId: 'student-sentences-2-0' };
  const path = '/mobile/homework/unit/updateunitresult';
  const before = school.received(path).length;
  school.delay(path, 200);
  PracticeResultApi.updateUnitResult({ ...ids, unitResult: { score: 1 } }, vi.fn(), vi.fn());
  await vi.waitFor(() => expect(school.received(path).length).toBeGreaterThan(before));
  signIn('student2');
  const complete = vi.fn();
  RunnerApi.complete(complete)({ userHomeworkId: 'student2-sentences' }, vi.fn(), vi.fn());
  await vi.waitFor(() => expect(complete).toHaveBeenCalledOnce());
  signIn('student');
});

test('homework on the device opens after ten seconds of silence, though its package lacks an exercise', async () => {
  await dispatch(OfflineStorageThunks.addHomeworkDownloadTaskAndStart(['market']));
  await files.remove(`${files.documentsPath}/fs/homeworks/mar/ket/market/market-2`);
  vi.useFakeTimers();
  school.delay('/mobile/homework/unit/*', 500, 2);
  const opened = vi.fn();
  RunnerApi.load({ homeworkId: 'market', userHomeworkId: 'student-market' }, opened, opened);
  await vi.waitFor(() => expect(school.received('/mobile/homework/unit/loadscreenview')).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(10_000);
  await vi.waitFor(() => expect(opened.mock.calls).toMatchObject([[{ fromOffline: true }]]));
  expect(school.received('/mobile/homework/unit/zipanddownloadhomeworkdata')).toHaveLength(1);
});
