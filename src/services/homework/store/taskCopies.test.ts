import '#/assemble';

import { beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { ToastHelper } from '#/components/ui/ToastHelper';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { HomeworkOfflineProcessor } from '../HomeworkOfflineProcessor';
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
import { sayAgain } from '../steps';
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

test('a result doesn’t wait for what was said anew meanwhile', () => {
  const [first, second] = [append(recording(0)), append(recording(1))];
  HomeworkOfflineProcessor.dropEvaluations('h', 'spoken', { dialogIndex: 0, sentenceIndex: 0 });
  expect([find(first), find(second)]).toMatchObject([undefined, {}]);
  HomeworkOfflineProcessor.dropEvaluations('h', 'spoken');
  expect(queued()).toEqual([]);
  expect(find(append(result()))).toMatchObject({ isReady: true });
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
  ['an upload without a network', upload, http(null)],
  ['an upload to a service that is out of order', upload, http(500)],
  ['an upload behind a sign-in page', upload, http(403)],
  ['a result that waits', result, { code: -1000 }],
  ['an evaluation that could not be set up', spoken, { isSetUpFailure: true }],
  ['an evaluation while offline', spoken, { problem: 'NETWORK_ERROR' }],
])('keeps the work after the failure of %s', (_, make, error) => {
  const task = append(make());
  const before = homework();
  fail(task, error);
  expect(homework()).toEqual(before);
  expect(find(task)).toBeTruthy();
});

test.each([
  ['an upload that the service refuses', upload, { ...http(200), code: 1 }],
  ['an upload without its file', upload, { message: 'The file is no longer on the device.' }],
  ['a restart that the service refuses', () => new RestartUnitTask(ids), { ...http(200), code: 1 }],
])('has a unit done again after %s', (_, make, error) => {
  const start = append(new StartHomeworkTask(ids));
  const other = append(
    new UpdateUnitResultApiCallTask({ ...ids, unitId: 'typed', unitResult: {}, isReady: true }),
  );
  const task = make();
  restart(() => append(task));
  append(result());
  dispatch({ type: sayAgain.SUCCESS, data: { ...restarted, endOn } });
  fail(task, error);
  expect(find(start)).toBeUndefined();
  expect(queued().map(({ id }) => id)).toEqual([other.id]);
  expect(homework()).toMatchObject({ tasks: [], localStatus: -1, completedUnitCount: 1 });
  expect(unit()).toMatchObject({ startOn: null, endOn: null, tasks: [] });
});

test('who said something again keeps the result before, and is told when the service refuses the new one', () => {
  const tell = vi.spyOn(ToastHelper, 'danger');
  const again = append(result());
  dispatch({ type: sayAgain.SUCCESS, data: { ...restarted, score: 1 } });
  expect(unit()).toMatchObject({ endOn, score: 1 });
  fail(again, { ...http(200), code: 7, message: 'Too late.' });
  expect(unit()).toMatchObject({ endOn, tasks: [] });
  expect(homework()).toMatchObject({ completedUnitCount: 2 });
  const text = 'Failed in updating unit result. Reason: Too late. Code:7';
  expect(tell).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text }));
});

test('a recording that is refused takes back nothing that was handed in without it', () => {
  const file = append(upload());
  const again = append(result());
  fail(file, { ...http(200), code: 7 });
  expect(unit()).toMatchObject({ endOn, tasks: [{ id: again.id }] });
  expect(homework()).toMatchObject({ completedUnitCount: 2 });
});

test('who says a word better keeps the result before until the new one is there, which takes its recording along', () => {
  const first = append(recording(0));
  const report = append(result());
  HomeworkOfflineProcessor.dropEvaluations('h', 'spoken', { dialogIndex: 0, sentenceIndex: 0 });
  expect([find(first), find(report)]).toMatchObject([{}, { isReady: false }]);
  const better = [append(upload()), append(recording(0))];
  restart();
  expect(queued().map(({ id }) => id)).toEqual(better.map(({ id }) => id));
  // Now it is needed.
  fail(better[0] as TaskRecord, { ...http(200), code: 7 });
  expect(unit()?.tasks).toMatchObject([{ status: -1 }, { status: 0 }]);
});

test('a word that was said better, but can’t be judged, leaves the result that the school has', () => {
  const [file, better] = [append(upload()), append(recording(0))];
  restart(() => append(new RestartUnitTask(ids)));
  append(result());
  dispatch({ type: sayAgain.SUCCESS, data: { ...restarted, endOn } });
  fail(better, { code: 'error' });
  expect(unit()).toMatchObject({ endOn, tasks: [{ id: file.id }] });
  expect(queued().map(({ id }) => id)).toEqual([file.id]);
});

test('an exercise is done without the repeat that somebody has removed, not without its first result', async () => {
  const remove = () => {
    BackgroundService.removeAllTask();
    return dispatch(OfflineStorageThunks.dropLostTasks());
  };
  append(result());
  await remove();
  expect(unit()).toMatchObject({ endOn, tasks: [] });
  restart();
  append(result());
  dispatch({ type: sayAgain.SUCCESS, data: { ...restarted, endOn } });
  await remove();
  expect(unit()).toMatchObject({ endOn: null, tasks: [] });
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

const restart = (meanwhile = () => {}) => {
  dispatch({ type: 'screens.homework.homeworkunit.restartAsync', ...restarted });
  meanwhile();
  dispatch({ type: 'screens.homework.homeworkunit.restartAsyncSuccess', ...restarted });
};

test('lets a result go without the sentence that can’t be evaluated', () => {
  const [first, second] = [append(recording(0)), append(recording(1))];
  const report = append(result());
  done(first, heard(0));
  fail(second, { code: 'error' });
  expect(find(report)).toMatchObject({ isReady: true, jsonData: { unitResult: { score: 0.5 } } });
  expect(homework()).toMatchObject({ localStatus: 1 });
});

test('tells that a file was refused when the result comes that needs it', async () => {
  restart();
  const [file, evaluation] = [append(upload()), append(recording(0))];
  fail(file, { ...http(200), code: 7, message: 'No.' });
  expect(unit()?.tasks).toMatchObject([{ status: -1 }, { id: evaluation.id, status: 0 }]);

  const report = () =>
    new Promise((resolve, reject) =>
      HomeworkOfflineProcessor.updateUnitResult('h', 0, 'spoken', { score: 1 }, resolve, reject),
    );
  await expect(report()).rejects.toMatchObject({ code: 7, message: 'No.' });
  expect(queued()).toEqual([]);
  expect(unit()).toMatchObject({ endOn: null, tasks: [] });
  await report();
  expect(queued()).toHaveLength(1);
});

test('keeps the content of a unit once, from its first recording on', () => {
  const { data: _, ...bare } = homework().units[0] ?? {};
  dispatch(
    OfflineStorageActions.saveData({ userHomeworks: { h: { ...homework(), units: [bare] } } } as never),
  );
  const sentences = [append(recording(0)), append(recording(1))];
  expect(find(sentences[0] as TaskRecord)).toMatchObject({ reference: { text: TEN } });
  expect(JSON.stringify([queued(), unit()?.tasks])).not.toContain('practiceRole');
  sentences.forEach((task, index) => {
    done(task, heard(index));
  });
  expect(find(append(result()))).toMatchObject({ jsonData: { unitResult: { score: 0.95 } } });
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
  done(append(result()), { data: { ...answered, score: null } });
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

  const { endOn: kept } = OfflineStorageHelper.withUnsentWork(userHomework as never).units[0] ?? {};
  expect(kept).toBe(endOn);
  const runner = 'screens.homework.homeworkunit.loadScreenViewSuccess';
  dispatch({ type: runner, data: { userHomeworkDetails: userHomework } });
  expect(unit()).toMatchObject({ endOn });

  const userHomeworkList = ['h', 'empty'].map((userHomeworkId) => ({ userHomeworkId, units: null }));
  dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList } as never));
  expect(unit()).toMatchObject({ endOn, tasks });
  expect(OfflineStorageHelper.getHomework('empty')?.units).toEqual([]);
});

test('forgets a unit’s work when it is started anew', () => {
  done(append(recording(0)), heard(0));
  append(upload());
  append(result());
  restart();
  expect(queued()).toEqual([]);
  expect(unit()).toMatchObject({ endOn: null, answer: null, tasks: [] });
  expect(unit()?.speechAudioRecognizeResponse).toBeUndefined();
  expect(homework().completedUnitCount).toBe(1);
});

test('keeps what was recorded for a result to come when newer records arrive', () => {
  restart();
  done(append(recording(0)), heard(0));
  const { data: _, ...received } = { ...unit(), tasks: undefined, speechAudioRecognizeResponse: undefined };
  const userHomework = { ...homework(), units: [received] };
  dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList: [userHomework] } as never));
  expect(unit()).toMatchObject({ data, speechAudioRecognizeResponse: [{ sentenceIndex: 0 }] });
});

test('neither keeps the records of others nor gives its own away', () => {
  const received = { ...homework(), name: 'A' };
  dispatch(OfflineStorageActions.receiveDataList({ userHomeworkList: [received] } as never));
  received.name = 'B';
  homework().name = 'C';
  expect(homework().name).toBe('A');
});
