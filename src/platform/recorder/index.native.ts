import { AudioModule, setAudioModeAsync } from 'expo-audio';

import { recordWith } from './recordWith';
import { SAMPLE_RATE } from './wav';

/** Samples come ten times a second. */
const LONGEST_WAIT = 200;

export const recorder = recordWith(async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE, channels: 1, encoding: 'int16' });
  let onHeard = () => {};
  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) => {
    onSamples(new Int16Array(data), sampleRate);
    onHeard();
  });
  const close = async () => {
    stream.stop();
    subscription.remove();
    stream.release();
    // iOS plays nothing as long as it is set to record.
    await setAudioModeAsync({ playsInSilentMode: true });
  };
  try {
    await stream.start();
  } catch (error) {
    await close();
    throw error;
  }
  return async () => {
    // The last words come with the next samples, unless the system has taken the microphone away.
    await new Promise<void>((done) => {
      onHeard = done;
      setTimeout(done, LONGEST_WAIT);
    });
    await close();
  };
});
