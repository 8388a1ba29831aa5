import '#/assemble';

import { beforeEach, expect, test, vi } from 'vitest';

import { ApiClient } from '#/services/apiClient/ApiClient';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { exerciseOf } from './exerciseOf';
import { type Line, listLines } from './lines';

const data = { practiceRole: 1, dialogs: [{ role: 1, sentences: [{ chars: ['好'], words: [] }] }] };
const line = listLines('POKA1', data)[0] as Line;
const wanted = () => true;
const queued = vi.fn();
const sent = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  StoreManager.getStore().dispatch(SessionActions.connectionChanged(true));
  const userHomeworks = { h: { userHomeworkId: 'h', units: [] } };
  StoreManager.getStore().dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
  queued.mockReset();
  sent.mockReset();
  vi.spyOn(BackgroundService, 'appendTask').mockImplementation((task) => queued(task?.taskType));
  vi.spyOn(ApiClient, 'forcePost').mockImplementation(sent);
  vi.spyOn(SpeechRecognizeService, 'recognizeFile').mockReturnValue(new Promise(() => {}));
});

test('on a dead network, what was said joins the queue of its homework, once', async () => {
  const { upload, recognize } = exerciseOf({ unitType: 'POKA1', data, ownerId: 'h', unitId: 'u' });
  const answers = Promise.all([upload('1.wav', wanted), recognize('1.wav', line, wanted)]);
  void upload('old.wav', () => false);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await answers).toMatchObject([{ virtualPath: expect.any(String) }, { isOffline: true }]);
  expect(queued.mock.calls.flat()).toEqual(['UNIT_UPLOAD', 'RECOGNIZE_AUDIO']);

  StoreManager.getStore().dispatch(SessionActions.connectionChanged(false));
  sent.mock.calls[0]?.[3]({ code: -100, message: 'Timeout' });
  expect(queued).toHaveBeenCalledTimes(2);

  StoreManager.getStore().dispatch(SessionActions.connectionChanged(true));
  await upload('2.wav', wanted);
  expect([queued, sent].map(({ mock }) => mock.calls.length)).toEqual([3, 2]);
});

test.each([
  ['a service that stumbles', { status: 503 }, 2],
  ['a network that leads nowhere', { code: -101 }, 2],
  ['a refusal', { status: 200, code: 7 }, 0],
])('the first failure by %s puts aside what can still succeed', async (_, failure, count) => {
  vi.mocked(SpeechRecognizeService.recognizeFile).mockRejectedValue(failure);
  const { upload, recognize } = exerciseOf({ unitType: 'POKA1', data, ownerId: 'h', unitId: 'u' });
  const answers = Promise.allSettled([upload('1.wav', wanted), recognize('1.wav', line, wanted)]);
  sent.mock.calls[0]?.[3](failure);
  const done = (await answers).filter(({ status }) => status === 'fulfilled');
  expect([done.length, queued.mock.calls.length]).toEqual([count, count]);
});

test.each([
  ['no network', false, 'NETWORK_ERROR'],
  ['services that say nothing', true, 'TIMEOUT_ERROR'],
])(
  'a review puts nothing aside: with %s it goes on unsent, and tells why it isn’t judged',
  async (_, isConnected, problem) => {
    StoreManager.getStore().dispatch(SessionActions.connectionChanged(isConnected));
    if (!isConnected) {
      sent.mockImplementation((_path, _form, _done, fail) => fail({ problem }));
      vi.mocked(SpeechRecognizeService.recognizeFile).mockRejectedValue({ problem });
    }
    const { upload, recognize } = exerciseOf({ unitType: 'POKA1', data, ownerId: 'review', unitId: 'u' });
    const answers = Promise.allSettled([upload('1.wav', wanted), recognize('1.wav', line, wanted)]);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await answers).toMatchObject([{ value: { virtualPath: '' } }, { reason: { problem } }]);
    expect(queued).not.toHaveBeenCalled();
  },
);

test('what is answered in time, or belongs to no homework, is never queued', async () => {
  const inTime = exerciseOf({ unitType: 'POKA1', data, ownerId: 'h', unitId: 'u' }).upload('1.wav', wanted);
  sent.mock.calls[0]?.[2]({ virtualPath: '~/1.wav' });
  expect(await inTime).toEqual({ virtualPath: '~/1.wav' });
  void exerciseOf({ unitType: 'POKA1', data }).upload('1.wav', wanted);
  await vi.advanceTimersByTimeAsync(90_000);
  expect([queued, sent].map(({ mock }) => mock.calls.length)).toEqual([0, 2]);
});
