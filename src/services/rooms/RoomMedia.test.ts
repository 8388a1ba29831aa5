import { beforeEach, expect, test, vi } from 'vitest';

import { rtc } from '#/platform/rtc';
import type { RtcEngine } from '#/platform/rtc/types';
import { MediaConfig } from './MediaConfig';
import { MediaPermissions } from './MediaPermissions';
import { RoomMedia, updateMic } from './RoomMedia';
import { RoomService } from './RoomService';

const { MIC_AUDIO_CLOSE, MIC_VIDEO_CLOSE, MIC_VIDEO_NOPERM } = RoomService;

/** What the engine was told, in order. */
let told: string[] = [];
const tell = (what: string) => async (value?: unknown) => {
  told.push(value === undefined ? what : `${what} ${value}`);
};
let join: () => Promise<void>;
const engine: RtcEngine = {
  setClientRole: async () => {},
  enableLocalAudio: tell('microphone'),
  enableLocalVideo: tell('camera'),
  startPreview: async () => {},
  stopPreview: tell('no preview'),
  startAudioRecording: async () => {},
  stopAudioRecording: async () => {},
  onVolume: () => () => {},
  createChannel: (name) => ({
    setClientRole: async () => {},
    join: async (token) => {
      await join();
      told.push(`join ${name} with ${token}`);
    },
    publish: tell('publish'),
    unpublish: async () => {},
    leave: tell(`leave ${name}`),
    muteAllRemoteAudio: async () => {},
  }),
};
const create = vi.spyOn(rtc, 'create').mockResolvedValue(engine);

const onTest = vi.fn();
const enter = async (roomId: number) => {
  const media = new RoomMedia(onTest, (key) => key);
  await media.start(roomId);
  return media;
};
const giveToken = (token: string) => RoomService.events.emit('agoraToken', token);
const soon = (read: () => unknown) => expect.poll(read, { timeout: 5000 });

beforeEach(() => {
  told = [];
  join = async () => {};
  onTest.mockReset();
  create.mockResolvedValue(engine);
  RoomService.setUserId('student');
  RoomService._updateVideos([]);
});

test('whoever leaves while the channel is still being joined is silent at once, and leaves it then', async () => {
  let joined: (() => void) | undefined;
  join = () =>
    new Promise((done) => {
      joined = done;
    });
  const media = await enter(1);
  giveToken('a');
  await soon(() => joined).toBeDefined();
  media.release();
  expect(told).toEqual(['microphone false', 'camera false', 'no preview']);
  joined?.();
  await soon(() => told.slice(3)).toEqual(['join 1 with a', 'leave 1']);
});

test('a new token joins again, also when the one before was not good', async () => {
  const media = await enter(2);
  giveToken('a');
  giveToken('b');
  await soon(() => told).toEqual(['join 2 with a', 'leave 2', 'join 2 with b']);
  media.release();
  await soon(() => told.at(-1)).toBe('leave 2');
});

test('a seat is tested once, and seen by the others only afterwards', async () => {
  const media = await enter(3);
  giveToken('a');
  const send = vi.spyOn(RoomService, 'updateMic').mockReturnValue();
  Object.assign(MediaPermissions, { microphone: true, camera: false });
  const seat = { index: 2, userid: 'student', uin: 7, flags: 0, state: 1 };
  RoomService._startVideo(seat);
  RoomService._startVideo({ ...seat, index: 3, userid: 'lin' });
  MediaConfig.setAudioEnabled(false);
  await soon(() => told).toContain('join 3 with a');
  expect(onTest.mock.calls).toEqual([[true]]);
  expect(told).not.toContain('publish');

  media.handleMediaTestDone();
  expect(send.mock.lastCall?.[0]).toEqual({
    vindex: 2,
    add_flags: MIC_AUDIO_CLOSE | MIC_VIDEO_NOPERM,
    del_flags: 60,
  });
  await soon(() => told.at(-1)).toBe('publish');

  // The room's owner has the last word.
  MediaConfig.setAudioEnabled(true);
  told = [];
  RoomService._startVideo({ ...seat, flags: MIC_AUDIO_CLOSE, update: true, add_flags: MIC_AUDIO_CLOSE });
  expect(told).toEqual(['microphone false']);
  RoomService._stopVideo({ index: 2, state: 0 });
  expect(onTest.mock.lastCall).toEqual([false]);
  expect(told).toContain('no preview');
  media.release();
});

test('others may switch a student off, but only he himself on', async () => {
  const media = await enter(4);
  const seat = { index: 2, userid: 'student', uin: 7, flags: 0, state: 1 };
  /** As the room server does it, whoever asks. */
  const change = (add_flags: number, del_flags: number) => {
    const flags = ((RoomService.videos[2]?.flags ?? 0) & ~del_flags) | add_flags;
    RoomService._startVideo({ ...seat, flags, update: true, add_flags, del_flags });
  };
  vi.spyOn(RoomService, 'updateMic').mockImplementation(({ add_flags, del_flags }) =>
    change(add_flags, del_flags),
  );
  Object.assign(MediaPermissions, { microphone: true, camera: false });
  MediaConfig.setAudioEnabled(true);
  const isHeard = () => [
    told.findLast((what) => what.startsWith('microphone')) === 'microphone true',
    !((RoomService.videos[2]?.flags ?? 0) & MIC_AUDIO_CLOSE),
  ];
  RoomService._startVideo(seat);
  media.handleMediaTestDone();
  expect(isHeard()).toEqual([true, true]);
  change(MIC_AUDIO_CLOSE, 0);
  expect(isHeard()).toEqual([false, false]);
  change(0, MIC_AUDIO_CLOSE);
  expect(isHeard()).toEqual([false, false]);
  updateMic(2, 0, MIC_AUDIO_CLOSE);
  expect(isHeard()).toEqual([true, true]);
  media.release();
});

test('a battle that begins during the test opens no camera for the first time', async () => {
  const media = await enter(5);
  const send = vi.spyOn(RoomService, 'updateMic').mockReturnValue();
  Object.assign(MediaPermissions, { microphone: true, camera: true });
  MediaConfig.setAudioEnabled(true);
  expect(told).toEqual([]);
  const camera = () => told.findLast((what) => what.startsWith('camera'));
  const sitDown = () => RoomService._startVideo({ index: 0, userid: 'student', uin: 7, flags: 0, state: 1 });
  const standUp = () => RoomService._stopVideo({ index: 0, state: 0 });
  sitDown();
  media.handleBattleBegun();
  expect([camera(), send.mock.lastCall?.[0].add_flags]).toEqual(['camera false', MIC_VIDEO_CLOSE]);
  standUp();
  sitDown();
  media.handleMediaTestDone();
  standUp();
  expect(told.slice(-3)).toEqual(['microphone false', 'camera false', 'no preview']);
  sitDown();
  media.handleBattleBegun();
  expect([camera(), send.mock.lastCall?.[0].add_flags]).toEqual(['camera true', 0]);
  standUp();
  media.release();
});
