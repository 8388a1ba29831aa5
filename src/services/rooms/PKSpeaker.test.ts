import { beforeEach, expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { files } from '#/platform/files';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult } from '#/services/speech/types';
import { hearSounds } from '../../../test/hearSounds';
import { PKSpeaker } from './PKSpeaker';
import { RoomFileUploader } from './RoomFileUploader';
import type { RoomMedia } from './RoomMedia';
import { RoomService } from './RoomService';
import type { PKState, PKStep } from './types';

const DURATION = 3000;
const OVER = 6000;

const engine = { startAudioRecording: vi.fn(), stopAudioRecording: vi.fn() };
let isMuted = false;
const channel = {
  muteAllRemoteAudio: async (value: boolean) => {
    isMuted = value;
  },
};
const media = { engine, room: { channel } } as unknown as RoomMedia;
/** What the room server was told. */
let told: object[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'log').mockReturnValue();
  vi.spyOn(files, 'makeFolder').mockResolvedValue();
  vi.spyOn(SpeechRecognizeService, 'initWithoutKey').mockReturnValue(() => {});
  vi.spyOn(SpeechRecognizeService, 'recognizeFile').mockImplementation(
    async (_, { text }) => ({ nodeArray: [{}], rawResult: text }) as RecognitionResult,
  );
  vi.spyOn(RoomFileUploader, 'uploadFiles').mockImplementation((_files, _room, done) =>
    done({ virtualPath: ['~/said.wav'] }),
  );
  engine.startAudioRecording.mockReset().mockResolvedValue(undefined);
  engine.stopAudioRecording.mockReset().mockResolvedValue(undefined);
  told = [];
  RoomService.nextPKStep = ({ step }) => void told.push({ step });
  RoomService.updatePKResult = (fields) => void told.push(fields);
  RoomService.setUserId('mia');
  const sentences = [{ chars: ['你', '好'] }, { chars: ['再见'] }];
  RoomService.pkstate = {
    subject: { data: { title: '', singleUnits: [{ dialogs: [{ role: 0, sentences }] }] } },
    ...{ state: RoomService.PK_STATE_FIGHT, user1: { uid: 'mia' }, user2: { uid: 'jun' } },
  } as PKState;
  RoomService.pkstep = {};
});

const wait = (time = 0) => vi.advanceTimersByTimeAsync(time);
const step = async (given: PKStep) => {
  RoomService.events.emit('onPKStep', { pkid: 7, stepRole: 0, ...given });
  await wait();
};
const speak = (number: number, given: PKStep = {}) => step({ step: number, duration: DURATION, ...given });

test('a sentence has a beep, a recording and an end; what comes of it belongs to its own battle', async () => {
  const sounds = hearSounds();
  const speaker = new PKSpeaker(media);
  await step({ step: 1, prepare: 1 });
  expect([sounds.playing.length, isMuted, told]).toEqual([1, true, []]);
  sounds.end();
  await wait();
  expect(told).toEqual([{ step: 1 }]);

  let close = () => {};
  engine.stopAudioRecording.mockReturnValue(
    new Promise<void>((done) => {
      close = done;
    }),
  );
  await speak(2, { sentenceIndex: 1 });
  await wait(OVER);
  expect([isMuted, told]).toEqual([true, [{ step: 1 }]]);
  // The next step doesn't begin before the file is complete, and the battle may be over by then.
  speaker.release();
  RoomService.pkstate = { state: RoomService.PK_STATE_INIT, user1: {}, user2: {} };
  close();
  await wait();
  const place = { pkid: 7, dialogIndex: 0, sentenceIndex: 1 };
  expect(told.slice(1)).toEqual(
    expect.arrayContaining([
      { step: 2 },
      { ...place, result: { audioUrl: '~/said.wav' } },
      { ...place, result: { answer: expect.objectContaining({ rawResult: '再见' }) } },
    ]),
  );
  expect([isMuted, engine.stopAudioRecording.mock.calls.length]).toEqual([false, 1]);
});

test.each(['startAudioRecording', 'stopAudioRecording'] as const)(
  'after a failure of %s the battle goes on, and the next sentence is recorded',
  async (name) => {
    engine[name].mockRejectedValueOnce(new Error('No device'));
    const speaker = new PKSpeaker(media);
    await speak(1);
    await wait(OVER);
    expect([isMuted, told]).toEqual([false, [{ step: 1 }]]);
    await speak(2);
    await wait(OVER);
    expect(told.slice(1)).toHaveLength(3);
    speaker.release();
  },
);

test('a recording that is ended before it has begun is ended all the same', async () => {
  let open = () => {};
  engine.startAudioRecording.mockReturnValueOnce(
    new Promise<void>((done) => {
      open = done;
    }),
  );
  const speaker = new PKSpeaker(media);
  await speak(1);
  await step({ step: 2, stepRole: 1 });
  expect(engine.stopAudioRecording).not.toHaveBeenCalled();
  open();
  await wait();
  expect(engine.stopAudioRecording).toHaveBeenCalledTimes(1);
  speaker.release();
});

test('nothing is recorded of the other one, or of the last two seconds', async () => {
  const speaker = new PKSpeaker(media);
  await speak(1, { stepRole: 1 });
  await speak(2, { elapsed: DURATION - 1000 });
  expect([engine.startAudioRecording.mock.calls.length, isMuted]).toEqual([0, false]);
  await wait(OVER);
  expect(told).toEqual([{ step: 2 }]);
  speaker.release();
});
