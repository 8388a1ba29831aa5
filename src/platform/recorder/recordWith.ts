import { files } from '#/platform/files';
import { keepAwake } from '#/platform/keepAwake';
import type { OpenMicrophone, Recorder } from './types';
import { SAMPLE_RATE, toWav } from './wav';

/** Until then the device has given what it heard last. */
const LONGEST_WAIT = 200;
/** A microphone is never silent, only lost: to a call, to headphones that were plugged in or out, to the background. */
const PULSE = 500;
const SILENT_PULSES = 2;
/** One that has just opened may take its time: a wireless headset changes to its speech mode first. */
const FIRST_PULSES = 10;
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

/** What was heard until the microphone was opened anew. */
type Part = { chunks: Int16Array[]; sampleRate: number };

/** All samples in one piece, at our rate: each is the mean of those that the device gave for its time. */
function join({ chunks, sampleRate }: Part): Int16Array {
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
    const parts: Part[] = [];
    let isOver = false;
    /** How many more may pass in silence. */
    let pulsesLeft = FIRST_PULSES;
    let onHeard = () => {};
    const measure = createVolumeMeter(onVolume);
    const openAnew = () => {
      const part: Part = { chunks: [], sampleRate: SAMPLE_RATE };
      parts.push(part);
      return open((samples, sampleRate) => {
        part.chunks.push(samples);
        part.sampleRate = sampleRate;
        pulsesLeft = SILENT_PULSES;
        measure(samples, sampleRate);
        onHeard();
      });
    };
    let device = openAnew();
    await device;
    // A phone that locks itself takes the microphone away, and who reads aloud touches nothing.
    const sleep = keepAwake();
    const watch = setInterval(() => {
      pulsesLeft -= 1;
      if (pulsesLeft !== 0) return;
      device = device.then(async (close) => {
        try {
          await close();
          if (isOver) return async () => {};
          const opened = await openAnew();
          pulsesLeft = FIRST_PULSES;
          return opened;
        } catch {
          // As long as a call goes on, it can't be opened. The next pulses try again.
          pulsesLeft = SILENT_PULSES;
          return async () => {};
        }
      });
    }, PULSE);
    return async () => {
      isOver = true;
      clearInterval(watch);
      sleep();
      // The last words come with the next samples, unless the system has taken the microphone away.
      await new Promise<void>((done) => {
        onHeard = done;
        setTimeout(done, LONGEST_WAIT);
      });
      const samples = join({ chunks: parts.map(join), sampleRate: SAMPLE_RATE });
      await Promise.all([device.then((close) => close()), files.writeBytes(path, toWav(samples))]);
    };
  },
});
