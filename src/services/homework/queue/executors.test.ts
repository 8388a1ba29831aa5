import '#/assemble';

import { beforeEach, expect, test, vi } from 'vitest';

import { files } from '#/platform/files';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult } from '#/services/speech/types';
import { StoreManager } from '#/store/StoreManager';
import { OfflineStorageActions } from '../store/actions';
import { OfflineStorageHelper } from '../store/OfflineStorageHelper';
import { createExecutor } from './executors';
import { isPassingFailure } from './failures';
import {
  CompleteHomeworkTask,
  SpeechRecognizeTask,
  UnitUploadFileTask,
  UpdateUnitResultApiCallTask,
} from './tasks';
import type { TaskRecord } from './types';

const unit = { userHomeworkId: 'h1', unitId: 'u1' };
const recording = {
  ...unit,
  dialogIndex: 1,
  sentenceIndex: 1,
  file: `${files.documentsPath}/fs/temp/b.wav`,
};
/** As a task comes back from the device. */
const stored = (task: TaskRecord): TaskRecord => JSON.parse(JSON.stringify(task));
const run = (task: TaskRecord) => createExecutor(stored(task)).run();

const replay = vi.fn<typeof ApiClient.replayAjaxCall>();
const recognizeFile = vi.fn<typeof SpeechRecognizeService.recognizeWhenFree>();
beforeEach(async () => {
  await files.writeText(recording.file, 'sound');
  vi.spyOn(SpeechRecognizeService, 'recognizeWhenFree').mockImplementation(recognizeFile);
  vi.spyOn(ApiClient, 'replayAjaxCall').mockImplementation(replay);
});

test('sends a stored form as a form, with its files from where they lie now', async () => {
  replay.mockResolvedValue({ ok: true, status: 200, problem: null, data: { is_done: true } });
  const name = '/var/old/Documents/fs/temp/a.wav';
  const form = new FormBody();
  form.append('unitId', 'u1');
  form.append('file', { uri: `file://${name}`, type: 'audio/wav', name });
  const task = new UnitUploadFileTask({ ...unit, formData: form });
  await expect(run(task)).rejects.toThrow('no longer on the device');

  const path = `${files.documentsPath}/fs/temp/a.wav`;
  await files.writeText(path, 'sound');
  expect(await run(task)).toEqual({ is_done: true });
  const sent = replay.mock.lastCall?.[2];
  expect(sent).toBeInstanceOf(FormBody);
  expect(sent).toEqual({
    _parts: [
      ['unitId', 'u1'],
      ['file', { uri: `file://${path}`, type: 'audio/wav', name }],
    ],
  });
});

const failure = { ok: false, status: 400, problem: 'HTTP 400' as const, data: {} };
test.each([
  ['the unit, by the body of a failed answer', { ...failure, data: { code: 123 } }, { h1: ['u2'], h2: [] }],
  ['the unit, by the code of a refusal', { ...failure, status: 200, code: 123 }, { h1: ['u2'], h2: [] }],
  ['the homework', { ...failure, status: 200, code: 124, data: null }, { h2: [] }],
  ['a recalled homework', { ...failure, status: 200, code: -4 }, { h2: [] }],
])('is done with work for what the service no longer has: %s', async (_, error, left) => {
  const units = ['u1', 'u2'].map((userHomeworkUnitId) => ({ userHomeworkUnitId }));
  const userHomeworks = { h1: { userHomeworkId: 'h1', units }, h2: { userHomeworkId: 'h2', units: [] } };
  StoreManager.getStore().dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
  replay.mockRejectedValue(error);
  const task = new UpdateUnitResultApiCallTask({ ...unit, unitResult: {}, isReady: true });
  expect(await run(task)).toEqual({ err: error });
  const kept = Object.entries(OfflineStorageHelper.get('userHomeworks'));
  expect(
    Object.fromEntries(
      kept.map(([id, homework]) => [id, homework.units.map((one) => one.userHomeworkUnitId)]),
    ),
  ).toEqual(left);
});

test('sends a result that waits for no recording any more, with the evaluations that have come', async () => {
  replay.mockResolvedValue({ ok: true, status: 200, problem: null, data: {} });
  const unitResult = { score: 0, answer: '{"chars":"你好"}' };
  const task = new UpdateUnitResultApiCallTask({ ...unit, unitResult, isReady: false });
  const evaluations = [{ response: { accuracyScore: 85 } }];
  const spoken = { userHomeworkUnitId: 'u1', unitType: 'POKA4', speechAudioRecognizeResponse: evaluations };
  for (const [units, score] of [
    [[spoken], '0.85'],
    [[], 0],
  ]) {
    const userHomeworks = { h1: { userHomeworkId: 'h1', units } };
    StoreManager.getStore().dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
    await run(task);
    expect(replay.mock.lastCall?.[2]).toMatchObject({ userHomeworkUnitId: 'u1', unitResult: { score } });
  }
});

test('gives a call that took too long more time', async () => {
  replay.mockResolvedValue({ ok: true, status: 200, problem: null, data: {} });
  const task = new CompleteHomeworkTask(unit);
  const judging = new SpeechRecognizeTask({ ...recording, unitType: 'PSKA1', unitData: {} });
  for (const timeoutCount of [undefined, 1, 2, 9])
    for (const each of [task, judging]) await run({ ...each, timeoutCount });
  expect(replay.mock.calls.slice(-4).map(([, , , patience]) => patience)).toEqual([1, 2, 4, 8]);
  expect(recognizeFile.mock.calls.slice(-4).map(([, , patience]) => patience)).toEqual([1, 2, 4, 8]);

  // What is soon given up has to end while the app is open.
  const failingSince = new Date(Date.now() - 25 * 60 * 60 * 1000).toISOString();
  for (const timeoutCount of [undefined, 9]) await run({ ...judging, timeoutCount, failingSince });
  expect(recognizeFile.mock.calls.slice(-2).map(([, , patience]) => patience)).toEqual([1, 2]);
});

test('runs again after any other refusal', async () => {
  replay.mockRejectedValue({ ...failure, code: 125 });
  await expect(run(new CompleteHomeworkTask(unit))).rejects.toMatchObject({ code: 125 });
});

const sentence = (text: string) => ({ chars: [...text], syllables: [...text].map((letter) => `${letter}1`) });
const turns = [{ sentences: [sentence('一')] }, { sentences: [sentence('二'), sentence('三')] }];

test.each([
  ['POKA1', { dialogs: turns }, '三'],
  ['POKA2', { paragraphs: turns }, '三'],
  ['POKA3', { content: sentence('四') }, '四'],
  ['POKA4', { content: sentence('五') }, '五'],
  ['PSKA1', { dialogs: turns }, ''],
])('evaluates a recording of %s against the sentence that was spoken', async (unitType, unitData, text) => {
  const result = { passed: true } as RecognitionResult;
  recognizeFile.mockRejectedValueOnce({}).mockRejectedValueOnce({}).mockResolvedValue(result);

  const executor = createExecutor(stored(new SpeechRecognizeTask({ ...recording, unitType, unitData })));
  expect(await executor.run()).toBe(result);
  expect(executor.task.retryCount).toBe(2);
  const reference = { text, syllables: text ? [`${text}1`] : [] };
  expect(recognizeFile).toHaveBeenLastCalledWith(recording.file, reference, 1);
});

test('tells a recognizer that does not start from a recording that it cannot evaluate', async () => {
  const task = new SpeechRecognizeTask({ ...recording, unitType: 'PSKA1', unitData: {} });

  recognizeFile.mockRejectedValueOnce({ isSetUpFailure: true });
  await expect(run(task)).rejects.toEqual({ isSetUpFailure: true });
  recognizeFile.mockReset().mockRejectedValue(new Error('No speech.'));
  await expect(run(task)).rejects.toThrow('No speech.');
  expect(recognizeFile).toHaveBeenCalledTimes(4);

  // At once, only the first run tries again.
  await expect(run({ ...task, retryCount: 5 })).rejects.toThrow('No speech.');
  expect(recognizeFile).toHaveBeenCalledTimes(5);

  await files.remove(recording.file);
  await expect(run(task)).rejects.toMatchObject({ isFileMissing: true });
});

test('a recording waits while nobody knows what files there are', async () => {
  vi.spyOn(files, 'exists').mockReturnValue(false);
  const task = new SpeechRecognizeTask({ ...recording, unitType: 'PSKA1', unitData: {} });
  await expect(run(task)).rejects.toSatisfy(isPassingFailure);
});
