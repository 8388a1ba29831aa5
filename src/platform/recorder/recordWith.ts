import { files } from '#/platform/files';
import type { OpenMicrophone, Recorder } from './types';
import { SAMPLE_RATE, toWav } from './wav';

/** Until then the device has given what it heard last. */
const LONGEST_WAIT = 200;
const VOLUMES_A_SECOND = 10;
/** What is quieter than so many decibels below the loudest possible counts as silence. */
const SILENCE = 60;

/** Tells how loud the samples of each tenth of a second are. */
function createVolumeMeter(onVolume: (volume: number) => void) {
  let energy = 0;
  let count = 0;
  return (samples: Int16Array, sampleRate: number) => {
    for (const sample of samples) energy += (sample / 0x8000) ** 2;
    count += samples.length;
    if (count < sampleRate / VOLUMES_A_SECOND) return;
    const decibels = 10 * Math.log10(energy / count);
    onVolume(Math.round(100 * Math.max(0, 1 + decibels / SILENCE)));
    energy = 0;
    count = 0;
  };
}

/** All samples in one piece, at our rate: each is the mean of those that the device gave for its time. */
function join(chunks: Int16Array[], sampleRate: number): Int16Array {
  const all = new Int16Array(chunks.reduce((sum, { length }) => sum + length, 0));
  let length = 0;
  for (const chunk of chunks) {
    all.set(chunk, length);
    length += chunk.length;
  }
  const step = sampleRate / SAMPLE_RATE;
  if (step === 1) return all;
  return Int16Array.from({ length: Math.floor(length / step) }, (_, place) => {
    const from = Math.floor(place * step);
    const heard = all.subarray(from, Math.max(from + 1, Math.floor((place + 1) * step)));
    return heard.reduce((sum, sample) => sum + sample, 0) / heard.length;
  });
}

export const recordWith = (open: OpenMicrophone): Recorder => ({
  record: async (path, onVolume) => {
    const chunks: Int16Array[] = [];
    let rate = SAMPLE_RATE;
    let onHeard = () => {};
    const measure = createVolumeMeter(onVolume);
    const close = await open((samples, sampleRate) => {
      chunks.push(samples);
      rate = sampleRate;
      measure(samples, sampleRate);
      onHeard();
    });
    return async () => {
      // The last words come with the next samples, unless the system has taken the microphone away.
      await new Promise<void>((done) => {
        onHeard = done;
        setTimeout(done, LONGEST_WAIT);
      });
      await Promise.all([close(), files.writeBytes(path, toWav(join(chunks, rate)))]);
    };
  },
});
