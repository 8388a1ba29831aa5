import '#/assemble';

import { beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { FormBody } from '#/services/apiClient/FormBody';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { HomeworkOfflineProcessor } from './HomeworkOfflineProcessor';
import { BackgroundService } from './queue/BackgroundService';
import type { TaskRecord } from './queue/types';
import { OfflineStorageHelper } from './store/OfflineStorageHelper';

const file = { uri: 'file:///a/b.wav', type: 'audio/wav', name: '/a/b.wav' };
const recording = ['h', 0, 'u', 1, 2, 'POKA1', '/a/b.wav', {}];
const units = { userHomeworkId: 'h', userHomeworkUnitId: 'u' };
const result = ['h', 0, 'u', { score: 1 }];
const scored = { ...units, score: 1 };
const setting = { showPinYin: 1 };

type Operation = keyof typeof HomeworkOfflineProcessor;
type Row = [
  direct: Operation,
  queued: Operation,
  given: unknown[],
  taskType: string | null,
  order: string,
  answer: object,
];

/** Callers rely on whether the store knows of the task when the answer comes. */
const ANSWERS_FIRST = 'answers, queues, returns';
const QUEUES_FIRST = 'queues, answers, returns';
const done = { userHomeworkId: 'h', isOffline: true };
const waits = { isOffline: true, nodeArray: [], wordResultArray: [], accuracyScore: null };
const operations: Row[] = [
  ['uploadFileImmediately', 'uploadFile', ['h', 0, 'u', file], 'UNIT_UPLOAD', ANSWERS_FIRST, {}],
  ['recognizeFileImmediately', 'recognizeFile', recording, 'RECOGNIZE_AUDIO', ANSWERS_FIRST, waits],
  ['updateUnitResultImmediately', 'updateUnitResult', result, 'UPDATE_UNIT_RESULT', QUEUES_FIRST, scored],
  ['completeHomeworkImmediately', 'completeHomework', ['h', 0], 'COMPLETE_HOMEWORK', QUEUES_FIRST, done],
  ['startHomework', 'startHomeworkOffline', ['h', 0], 'START_HOMEWORK', ANSWERS_FIRST, done],
  ['restart', 'restartOffline', ['h', 0, 'u'], 'RESTART_UNIT', ANSWERS_FIRST, { ...units, isOffline: true }],
  ['getRecordConfig', 'getOfflineRecordSetting', [], null, 'answers, returns', {}],
  ['setRecordConfig', 'setOfflineRecordConfig', [setting], 'API_CALL', ANSWERS_FIRST, setting],
];

const appended = vi.fn<(task: TaskRecord) => void>();
const sent = vi.fn();
let steps: string[] = [];

function call(operation: Operation, given: unknown[]) {
  steps = [];
  const answered = vi.fn(() => steps.push('answers'));
  const run = HomeworkOfflineProcessor[operation] as (...values: unknown[]) => void;
  run(...given, answered, vi.fn());
  steps.push('returns');
  vi.advanceTimersByTime(0);
  return answered;
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-03-05T08:09:10.123Z') });
  AppConfig.ENABLE_OFFLINE = true;
  StoreManager.getStore().dispatch(SessionActions.connectionChanged(true));
  appended.mockReset();
  sent.mockReset();
  vi.spyOn(BackgroundService, 'appendTask').mockImplementation((task) => {
    steps.push('queues');
    appended(task as TaskRecord);
  });
  for (const method of ['post', 'forcePost'] as const) vi.spyOn(ApiClient, method).mockImplementation(sent);
  vi.spyOn(SpeechRecognizeService, 'recognizeFile').mockImplementation(async (path) => sent(path));
});

test.each(operations)(
  '%s asks the service, or does as %s',
  (direct, queued, given, taskType, order, answer) => {
    const expectQueued = (operation: Operation) => {
      expect(call(operation, given)).toHaveBeenCalledWith(expect.objectContaining(answer));
      expect(steps.join(', ')).toBe(order);
      expect(appended.mock.lastCall?.[0].taskType ?? null).toBe(taskType);
      expect(sent).not.toHaveBeenCalled();
    };
    expectQueued(queued);
    StoreManager.getStore().dispatch(SessionActions.connectionChanged(false));
    expectQueued(direct);

    AppConfig.ENABLE_OFFLINE = false;
    appended.mockReset();
    call(direct, given);
    expect(sent).toHaveBeenCalledTimes(1);
    if (queued.endsWith('Setting') || queued.endsWith('Config')) return;
    call(queued, given);
    expect(sent).toHaveBeenCalledTimes(2);
    expect(appended).not.toHaveBeenCalled();
  },
);

test('what the service leaves out of its answer, or tells as null, is as it was sent', () => {
  const answer = (data: unknown) => sent.mockImplementation((_path, _fields, onSuccess) => onSuccess(data));
  answer({ score: null, endOn: 'later' });
  expect(call('updateUnitResultImmediately', result)).toHaveBeenCalledWith({ ...scored, endOn: 'later' });
  answer(null);
  for (const operation of ['startHomework', 'completeHomeworkImmediately'] as const)
    expect(call(operation, ['h', 0])).toHaveBeenCalledWith({ userHomeworkId: 'h' });
});

test('gives every queued file a place of its own', () => {
  vi.setSystemTime('2024-03-05T08:10:00.123Z');
  const folder = '~/fs/temp/tables/2024/3/tables/UserHomeworkUnits/Files/';
  const paths = [file, { ...file, name: undefined }, { ...file, name: 'c.png' }].map((each) => {
    const answered = call('uploadFile', ['h', 0, 'u', each]) as ReturnType<typeof vi.fn>;
    return answered.mock.lastCall?.[0].virtualPath;
  });
  expect(paths).toEqual([
    `${folder}TEMP_FILE_20240305081000123.wav`,
    `${folder}TEMP_FILE_20240305081000124.wav`,
    `${folder}TEMP_FILE_20240305081000125.png`,
  ]);
  const form = appended.mock.calls[0]?.[0].jsonData as FormBody;
  expect(form._parts.slice(-3)).toEqual([
    ['fileData', file],
    ['fileName', 'TEMP_FILE_20240305081000123'],
    ['uploadPath', folder],
  ]);
});

test('asks at once about a recording that belongs to no homework, whatever the network', () => {
  StoreManager.getStore().dispatch(SessionActions.connectionChanged(false));
  call('recognizeFileImmediately', ['', 0, '', ...recording.slice(3)]);
  call('uploadFileImmediately', ['', 0, '', file]);
  expect(sent).toHaveBeenCalledTimes(2);
  expect(appended).not.toHaveBeenCalled();
});

test('restarts a unit behind its old result, when that is on its way', () => {
  vi.spyOn(BackgroundService, 'isSendingOf').mockImplementation((...ids) => ids.join() === 'h,u');
  call('restart', ['h', 0, 'v']);
  expect(sent).toHaveBeenCalledTimes(1);
  call('restart', ['h', 0, 'u']);
  expect(sent).toHaveBeenCalledTimes(1);
  expect(appended.mock.lastCall?.[0].taskType).toBe('RESTART_UNIT');
});

test.each([
  ['updateUnitResultImmediately', result, ['h', 0, 'v', { score: 1 }]],
  ['completeHomeworkImmediately', ['h', 0], ['other', 0]],
] as const)('%s sends nothing that would overtake older work', (operation, behind, free) => {
  const waiting = {
    userHomeworkId: 'h',
    unitId: 'u',
    taskType: 'UPDATE_UNIT_RESULT',
    taskQueueType: 'NORMAL TASK',
  };
  vi.mocked(BackgroundService.appendTask).mockRestore();
  BackgroundService.appendTask(waiting);
  const count = () => BackgroundService.getPendingTaskByQueueType('NORMAL TASK').length;
  call(operation, [...behind]);
  expect([sent.mock.calls.length, count()]).toEqual([0, 2]);
  call(operation, [...free]);
  expect([sent.mock.calls.length, count()]).toEqual([1, 2]);
  BackgroundService.clearAllTask();
});

test('a homework that is opened once more while its completion waits is completed once', () => {
  vi.mocked(BackgroundService.appendTask).mockRestore();
  const kinds = () =>
    BackgroundService.getPendingTaskByQueueType('NORMAL TASK').map(({ taskType }) => taskType);
  for (const _ of [1, 2]) call('completeHomework', ['h', 0]);
  expect(kinds()).toEqual(['COMPLETE_HOMEWORK']);
  call('updateUnitResult', result);
  call('completeHomework', ['h', 0]);
  expect(kinds()).toEqual(['COMPLETE_HOMEWORK', 'UPDATE_UNIT_RESULT', 'COMPLETE_HOMEWORK']);
  BackgroundService.clearAllTask();
});

test('queues the work of a caller that can’t deal with the answer', () => {
  const fail = () => {
    throw new Error('The screen is gone.');
  };
  expect(() => HomeworkOfflineProcessor.startHomeworkOffline('h', 0, fail, fail)).toThrow('gone');
  expect(appended).toHaveBeenCalledTimes(1);
  expect(OfflineStorageHelper.getHomeworkStatus('h')).toBe(0);
});

test.each([
  ['updateUnitResultImmediately', result],
  ['completeHomeworkImmediately', ['h', 0]],
  ['startHomework', ['h', 0]],
  ['restart', ['h', 0, 'u']],
  ['setRecordConfig', [setting]],
] as const)('%s puts aside what doesn’t reach the service, for whoever did it', (operation, given) => {
  const { dispatch } = StoreManager.getStore();
  dispatch(SessionActions.loadSessionStorageSuccess({ userId: 'a' }));
  const answered = call(operation, [...given]);
  const [, , , fail, options] = sent.mock.lastCall ?? [];
  expect(options.timeout).toBeLessThan(20_000);
  dispatch(SessionActions.loadSessionStorageSuccess({ userId: 'b' }));
  fail({ code: 7, message: 'No.' });
  expect(appended).not.toHaveBeenCalled();
  fail({ code: -101, message: 'Server not available' });
  expect(appended.mock.lastCall?.[0].userId).toBe('a');
  vi.advanceTimersByTime(0);
  expect(answered).toHaveBeenCalledOnce();
});
