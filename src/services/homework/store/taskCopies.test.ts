import '#/assemble';

import { beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { BackgroundService } from '../queue/BackgroundService';
import {
  CompleteHomeworkTask,
  RestartUnitTask,
  SpeechRecognizeTask,
  StartHomeworkTask,
  UnitUploadFileTask,
  UpdateUnitResultApiCallTask,
} from '../queue/tasks';
import type { TaskRecord } from '../queue/types';
import { OfflineStorageActions } from './actions';
import { OfflineStorageHelper } from './OfflineStorageHelper';
import { OfflineStorageThunks } from './thunks';
import type { UserHomework } from './types';

const TEN = '一二三四五六七八九十';
const endOn = '2026-12-24T08:00:00.000Z';
const sentence = { chars: [...TEN] };
const data = { practiceRole: 100, dialogs: [{ sentences: [sentence, sentence] }] };
const ids = { userHomeworkId: 'h', unitId: 'spoken' };

const { dispatch, getState } = StoreManager.getStore();
const homework = () => OfflineStorageHelper.getHomework('h') as UserHomework;
const unit = (id = 'spoken') => homework()?.units.find((each) => each.userHomeworkUnitId === id);
const queued = () =>
  Object.values(BackgroundService.getCurrentExecutingData()).flatMap(({ queueList }) => queueList);
const find = ({ id }: TaskRecord) => queued().find((task) => task.id === id);
const append = <T extends TaskRecord>(task: T): T => {
  BackgroundService.appendTask(task);
  return task;
};
const done = (task: TaskRecord, response: unknown) =>
  dispatch({ type: 'backgroundTask.taskDone', task, response });
const fail = (task: TaskRecord, error: unknown) =>
  dispatch({ type: 'backgroundTask.taskFailure', task, error });

const recording = (sentenceIndex: number) =>
  new SpeechRecognizeTask({
    ...ids,
    dialogIndex: 0,
    sentenceIndex,
    unitType: 'POKA1',
    file: 'a.wav',
    unitData: data,
  });
const answer = JSON.stringify(
  [0, 1].map((index) => ({ dialogIndex: index, sentenceIndex: index, chars: TEN })),
);
const result = () =>
  new UpdateUnitResultApiCallTask({ ...ids, unitResult: { score: 0, answer }, isReady: false });
const restarted = { userHomeworkId: 'h', userHomeworkUnitId: 'spoken' };
const heard = (substitutions: number) => ({ nodeArray: [], substitutions, inserts: 0, deletes: 0 });

beforeAll(() => dispatch(OfflineStorageThunks.loadStorageAsync()));
beforeEach(() => {
  BackgroundService.clearAllTask();
  const units = [
    { userHomeworkUnitId: 'spoken', unitType: 'POKA1', data, startOn: endOn, endOn },
    { userHomeworkUnitId: 'typed', unitType: 'A4', endOn },
  ];
  const stored = { userHomeworkId: 'h', homeworkId: 'p', status: 1, completedUnitCount: 2, units };
  dispatch(OfflineStorageActions.saveData({ userHomeworks: { h: stored } } as never));
  dispatch(SessionActions.connectionChanged(true));
});

test('holds a spoken result back until its last recording is evaluated', () => {
  const [first, second] = [append(recording(0)), append(recording(1))];
  const report = append(result());
  // What comes later doesn't keep the result from being found.
  append(new RestartUnitTask(ids));
  done(first, heard(2));
  expect(find(report)).toMatchObject({ isReady: false });
  done(second, heard(0));
  expect(find(report)).toMatchObject({
    isReady: true,
    jsonData: { userHomeworkId: 'h', userHomeworkUnitId: 'spoken', unitResult: { score: 0.9 } },
  });

  const again = [append(recording(0)), append(recording(0))];
  expect(unit()?.speechAudioRecognizeResponse).toMatchObject([{ sentenceIndex: 1 }]);
  again.forEach((task, index) => {
    done(task, heard(index));
  });
  const latest = { sentenceIndex: 0, response: { substitutions: 1 } };
  expect(unit()?.speechAudioRecognizeResponse).toMatchObject([{ sentenceIndex: 1 }, latest]);
});

test('lets a result go at once when its recordings were evaluated before, or none was made', () => {
  const alone = append(result());
  expect(find(alone)).toMatchObject({ isReady: true, jsonData: alone.jsonData });
  for (const index of [0, 1]) done(append(recording(index)), heard(index));
  expect(find(append(result()))).toMatchObject({ isReady: true, jsonData: { unitResult: { score: 0.95 } } });
});

const http = (status: number | null) => ({ ok: false, status, problem: 'NETWORK_ERROR', data: null });
const upload = () => new UnitUploadFileTask({ ...ids, formData: { _parts: [] } as never });
const spoken = () => recording(0);

test.each([
  ['an upload without a network', upload, http(null), true],
  ['an upload to a service that restarts', upload, http(503), true],
  ['an upload behind a sign-in page', upload, http(403), true],
  ['a result that waits', result, { code: -1000 }, true],
  ['an evaluation that could not be set up', spoken, { isSetUpFailure: true }, true],
  ['an evaluation while offline', spoken, null, false],
])('keeps the work after the failure of %s', (_, make, error, isConnected) => {
  const task = append(make());
  const before = homework();
  dispatch(SessionActions.connectionChanged(isConnected));
  fail(task, error);
  expect(homework()).toBe(before);
  expect(find(task)).toBeTruthy();
});

test.each([
  ['an upload that the service refuses', upload, { ...http(200), code: 1 }],
  ['an upload without its file', upload, { message: 'The file is no longer on the device.' }],
  ['a recording that can’t be evaluated', spoken, null],
])('has a unit done again after %s', (_, make, error) => {
  const start = append(new StartHomeworkTask(ids));
  const other = append(
    new UpdateUnitResultApiCallTask({ ...ids, unitId: 'typed', unitResult: {}, isReady: true }),
  );
  const task = append(make());
  append(result());
  fail(task, error);
  expect(find(start)).toBeUndefined();
  expect(queued().map(({ id }) => id)).toEqual([other.id]);
  expect(homework()).toMatchObject({ tasks: [], localStatus: -1 });
  expect(unit()).toMatchObject({ startOn: null, endOn: null, tasks: [] });
});

test('gives up what the service refuses also when its homework is not stored', () => {
  const gone = { userHomeworkId: 'gone', unitId: 'u' };
  const task = append(new RestartUnitTask(gone));
  const other = append(new RestartUnitTask({ ...gone, unitId: 'v' }));
  const refused = { ...http(200), code: 1 };
  fail({ ...task, refusalCount: 3 }, refused);
  expect(queued()).toHaveLength(2);
  fail({ ...task, refusalCount: 4 }, refused);
  expect(queued().map(({ id }) => id)).toEqual([other.id]);
});

test('drops only the failed part of a unit that is still being done', () => {
  dispatch({ type: 'screens.homework.homeworkunit.restartAsyncSuccess', ...restarted });
  const [first, file] = [append(recording(0)), append(upload())];
  fail(first, { code: 'error' });
  expect(queued().map(({ id }) => id)).toEqual([file.id]);
  expect(find(append(result()))).toMatchObject({ isReady: true });
});

test('evaluates only the latest recording of a sentence', () => {
  append(recording(0));
  const others = [append(recording(1)), append(upload()), append(recording(0))];
  expect(queued().map(({ id }) => id)).toEqual(others.map(({ id }) => id));
  expect(unit()?.tasks).toHaveLength(3);
});

test('shows a completion that the service refuses, and leaves it in the queue', () => {
  const task = append(new CompleteHomeworkTask(ids));
  expect(homework().localStatus).toBe(-3);
  fail(task, { ...http(200), code: 1 });
  expect(homework()).toMatchObject({ localStatus: -2, tasks: [{ status: -1, error: { code: 1 } }] });
  expect(find(task)).toBeTruthy();
});

test.each([
  ['snake case', { user_homework_id: 'h', user_homework_unit_id: 'typed', score: 0.5, end_on: 'later' }],
  ['camel case', { userHomeworkId: 'h', userHomeworkUnitId: 'typed', score: 0.5, endOn: 'later' }],
])('takes over what the service answers in %s', (_, answered) => {
  done(append(result()), { data: answered });
  expect(unit('typed')).toMatchObject({ score: 0.5, endOn: 'later' });
});

test('tells the lists of a new status after the step, also when the homework has been handed in', () => {
  vi.useFakeTimers();
  const notice = 'screens.homework.homeworkunit.homeworkStatusChange';
  const list = new DynamicReducer('list', (heard: unknown[] = [], { type, data }) =>
    type === notice ? [...heard, data] : heard,
  );
  list.register();
  const task = append(new CompleteHomeworkTask(ids));
  done(task, { data: { status: 2 } });
  expect(getState().offlineStorage.userHomeworks).toEqual({});
  vi.advanceTimersByTime(99);
  expect(getState().screens.list).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(getState().screens.list).toEqual([
    { userHomeworkId: 'h', localStatus: -3 },
    { userHomeworkId: 'h', localStatus: 1 },
  ]);
  list.unregister();
});

test('keeps unsent work when newer records arrive', () => {
  done(append(recording(0)), heard(0));
  append(result());
  const { tasks, speechAudioRecognizeResponse } = unit() ?? {};
  const received = (id: string) => ({ userHomeworkUnitId: id, unitType: 'new', endOn: null, score: null });
  const userHomework = { ...homework(), name: 'New', units: ['spoken', 'typed'].map(received) };
  dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList: [userHomework] } as never));
  expect(homework().name).toBe('New');
  expect(unit()).toMatchObject({ unitType: 'new', endOn, tasks, speechAudioRecognizeResponse });
  expect(unit('typed')).toEqual(received('typed'));

  const runner = 'screens.homework.homeworkunit.loadScreenViewSuccess';
  dispatch({ type: runner, data: { userHomeworkDetails: userHomework } });
  expect(unit()).toMatchObject({ endOn });
});

test('forgets the waiting work of a unit that is started anew, except the restart', () => {
  done(append(new RestartUnitTask(ids)), {});
  append(upload());
  const restart = append(new RestartUnitTask(ids));
  dispatch({ type: 'screens.homework.homeworkunit.restartAsyncSuccess', ...restarted });
  expect(queued().map(({ id }) => id)).toEqual([restart.id]);
  expect(unit()).toMatchObject({ endOn: null, tasks: [{ id: restart.id }] });
  expect(homework().completedUnitCount).toBe(1);
});
