import '#/assemble';

import { afterEach, expect, test, vi } from 'vitest';

import { OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { files } from '#/platform/files';
import { keyValueStore } from '#/platform/keyValueStore';
import { recorder } from '#/platform/recorder';
import { FormBody } from '#/services/apiClient/FormBody';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { StoreManager } from '#/store/StoreManager';
import { clearOwn, removeOldRecordings } from './clearDevice';
import { BackgroundService } from './queue/BackgroundService';
import { OfflineStorageThunks } from './store/thunks';

const DAY = 24 * 60 * 60_000;
const today = Date.now();
afterEach(() => void vi.useRealTimers());

async function record(daysAgo: number) {
  vi.setSystemTime(today - daysAgo * DAY);
  const { file, stop } = SpeechRecognizeService.record();
  stop();
  return file;
}

test('old recordings leave the device, but for those that anybody’s work still needs', async () => {
  vi.spyOn(recorder, 'record').mockImplementation(async (path) => {
    await files.writeText(path, 'RIFF');
    return async () => {};
  });
  const recordings = [await record(17), await record(16), await record(15), await record(13)];
  const [, judged = '', sent = ''] = recordings;
  const work = { taskType: 'any', taskQueueType: 'any', userId: 'somebody else' };
  BackgroundService.appendTask({ ...work, file: judged });
  const form = new FormBody();
  form.append('fileData', { uri: `file://${sent}`, type: 'audio/wav', name: sent });
  BackgroundService.appendTask({ ...work, jsonData: form });

  vi.setSystemTime(today);
  await removeOldRecordings();
  expect(recordings.map(files.exists)).toEqual([true, true, true, true]);
  // Before the homework is read, more may be needed than the queue knows.
  await StoreManager.getStore().dispatch(OfflineStorageThunks.loadStorageAsync());
  const lacks = vi.spyOn(keyValueStore, 'lacks').mockImplementation((key) => key === OFFLINE_STORAGE_KEY);
  await removeOldRecordings();
  expect(recordings.map(files.exists)).toEqual([true, true, true, true]);
  lacks.mockRestore();
  await removeOldRecordings();
  expect(recordings.map(files.exists)).toEqual([false, true, true, true]);
});

test('while the queue can’t be read, the recordings that it may need stay', async () => {
  const recording = `${files.documentsPath}/fs/temp/recorded/audio-1.wav`;
  await files.writeText(recording, 'RIFF');
  const { dispatch } = StoreManager.getStore();
  const clear = async () => {
    await removeOldRecordings();
    await new Promise<void>((done, fail) => void dispatch(clearOwn(done, fail)));
    return files.exists(recording);
  };
  vi.spyOn(keyValueStore, 'lacks').mockReturnValueOnce(true).mockReturnValueOnce(true);
  expect(await clear()).toBe(true);
  expect(await clear()).toBe(false);
});
