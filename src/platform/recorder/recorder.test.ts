import { expect, test, vi } from 'vitest';

import { rest } from '#/common/utils/waiting';
import { files } from '#/platform/files';
import { openSound } from '#/platform/player';
import { recorder } from '#/platform/recorder';
import { ownDevices } from '#/platform/rtc/ownDevices';
import { system } from '#/platform/system';
import { leaveApp, returnToApp } from '../../../test/appLife';
import { hearSounds } from '../../../test/hearSounds';
import { recordWith } from './recordWith';

test('writes a file at the rate that services take, whatever the device gives, and tells how loud it is', async () => {
  const write = vi.spyOn(files, 'writeBytes').mockResolvedValue();
  const volumes: number[] = [];
  let hear = (_: Int16Array) => {};
  const recorder = recordWith(async (onSamples) => {
    hear = (samples) => onSamples(samples, 48_000);
    return async () => {};
  });
  const end = await recorder.record('/a.wav', (volume) => volumes.push(volume));
  hear(new Int16Array(4_800));
  hear(new Int16Array(4_800).fill(0x7fff));
  const ended = end();
  // The last words are still on their way.
  hear(new Int16Array(2_400).fill(300));
  await ended;

  expect(volumes).toEqual([0, 100]);
  const [, bytes = new Uint8Array()] = write.mock.lastCall ?? [];
  const header = new DataView(bytes.buffer);
  expect([header.getUint32(24, true), header.getUint32(40, true)]).toEqual([16_000, 8_000]);
  const samples = new Int16Array(bytes.buffer.slice(44));
  expect([samples.length, samples[0], samples[1_600], samples.at(-1)]).toEqual([4_000, 0, 0x7fff, 300]);
});

test('a microphone that is lost on the way is opened anew, as soon as that can be done', async () => {
  vi.useFakeTimers();
  const write = vi.spyOn(files, 'writeBytes').mockResolvedValue();
  const steps: string[] = [];
  const rates = [16_000, undefined, 48_000];
  let hear = (_: Int16Array) => {};
  const recorder = recordWith(async (onSamples) => {
    const rate = rates.shift();
    if (!rate) throw new Error('A call goes on.');
    steps.push('opened');
    hear = (samples) => onSamples(samples, rate);
    return async () => void steps.push('closed');
  });
  const end = await recorder.record('/a.wav', () => {});
  for (const _ of [1, 2, 3]) {
    hear(new Int16Array(100));
    await vi.advanceTimersByTimeAsync(400);
  }
  expect(steps).toEqual(['opened']);
  await vi.advanceTimersByTimeAsync(2100);
  hear(new Int16Array(300));
  const ended = end();
  await vi.advanceTimersByTimeAsync(200);
  await ended;
  expect(steps).toEqual(['opened', 'closed', 'opened', 'closed']);
  expect(write.mock.lastCall?.[1].length).toBe(44 + 2 * 400);
});

test('who stops just when a lost microphone is given back doesn’t see it opened once more', async () => {
  vi.useFakeTimers();
  vi.spyOn(files, 'writeBytes').mockResolvedValue();
  const open = vi.fn(async (onSamples: (samples: Int16Array, sampleRate: number) => void) => {
    onSamples(new Int16Array(100), 16_000);
    return () => rest(100);
  });
  const end = await recordWith(open).record('/a.wav', () => {});
  await vi.advanceTimersByTimeAsync(1050);
  const ended = end();
  await vi.advanceTimersByTimeAsync(1000);
  await ended;
  expect(open).toHaveBeenCalledTimes(1);
});

test('a microphone that is slow to begin isn’t taken for a lost one', async () => {
  vi.useFakeTimers();
  const write = vi.spyOn(files, 'writeBytes').mockResolvedValue();
  const open = vi.fn(async (onSamples: (samples: Int16Array, sampleRate: number) => void) => {
    const begin = setTimeout(() => onSamples(new Int16Array(100), 16_000), 3000);
    return async () => clearTimeout(begin);
  });
  const end = await recordWith(open).record('/a.wav', () => {});
  // After its first words it is lost, and opened anew: it is as slow again.
  await vi.advanceTimersByTimeAsync(6800);
  const ended = end();
  await vi.advanceTimersByTimeAsync(200);
  await ended;
  expect(open).toHaveBeenCalledTimes(2);
  expect(write.mock.lastCall?.[1].length).toBe(44 + 2 * 200);
});

test.skipIf(system.isBrowser)(
  'what is played right after speaking is heard, unless it is taken back',
  async () => {
    const sounds = hearSounds();
    const end = await recorder.record(`${files.documentsPath}/a.wav`, () => {});
    const ended = end();
    openSound('https://school.test/tea.mp3').play();
    const other = openSound('https://school.test/milk.mp3');
    other.play();
    other.close();
    await ended;
    await vi.waitFor(() => expect(sounds.playing).toEqual(['tea.mp3']));
    expect(sounds.started).toEqual(['tea.mp3']);
  },
);

test.skipIf(system.isBrowser)(
  'what a phone gives only as silence behind another app isn’t recorded',
  async () => {
    vi.useFakeTimers();
    const write = vi.spyOn(files, 'writeBytes').mockResolvedValue();
    const end = await recorder.record('/a.wav', () => {});
    await vi.advanceTimersByTimeAsync(1000);
    leaveApp();
    await vi.advanceTimersByTimeAsync(5000);
    returnToApp();
    await vi.advanceTimersByTimeAsync(1000);
    const ended = end();
    await vi.advanceTimersByTimeAsync(100);
    await ended;
    const seconds = ((write.mock.lastCall?.[1].length ?? 0) - 44) / 32_000;
    // An iPhone goes on listening.
    expect(seconds).toBeCloseTo(system.os === 'android' ? 2.1 : 7.1);
  },
);

test.runIf(system.isBrowser).each([
  ['is told that its call is over', false, ['playback', 'auto']],
  ['isn’t while one speaks in a live room', true, []],
])('an iPhone whose microphone is closed %s', async (_, isInRoom, told) => {
  const types: string[] = [];
  const stream = { getTracks: () => [{ stop() {} }] };
  const context = { audioWorklet: { addModule() {} }, close() {} };
  vi.stubGlobal('navigator', {
    mediaDevices: { getUserMedia: async () => stream },
    audioSession: {
      set type(type: string) {
        types.push(type);
      },
    },
  });
  vi.stubGlobal('URL', { createObjectURL() {}, revokeObjectURL() {} });
  vi.stubGlobal(
    'AudioWorkletNode',
    class {
      port = {};
    },
  );
  vi.stubGlobal(
    'AudioContext',
    class {
      createMediaStreamSource = () => ({ context, connect() {} });
    },
  );
  vi.spyOn(files, 'writeBytes').mockResolvedValue();
  if (isInRoom) vi.spyOn(ownDevices, 'track').mockReturnValue({} as MediaStreamTrack);
  const end = await recorder.record('/a.wav', () => {});
  await end();
  expect(types).toEqual(told);
});
