import { AudioModule } from 'expo-audio';

import { Logger } from '#/common/Logger';
import { appLife } from '#/platform/appLife';
import { closingMicrophone } from '#/platform/player/closingMicrophone';
import { playAloud } from '#/platform/player/playAloud';
import { recordWith } from './recordWith';
import type { Recorder } from './types';
import { SAMPLE_RATE } from './wav';

const { record } = recordWith(async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE, channels: 1, encoding: 'int16' });
  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) => {
    const samples = new Int16Array(data);
    // Behind another app Android gives silence. Who ends the recording there waits for the next piece all the same.
    const isLost = appLife.state() === 'background' && samples.every((sample) => sample === 0);
    onSamples(isLost ? new Int16Array() : samples, sampleRate);
  });
  const close = async () => {
    stream.stop();
    subscription.remove();
    stream.release();
    // Recording has silenced the players of iOS. What was recorded counts all the same.
    await playAloud().catch(Logger.log);
  };
  try {
    await stream.start();
  } catch (error) {
    await close();
    throw error;
  }
  return close;
});

export const recorder: Recorder = {
  async record(path, onVolume) {
    const end = await record(path, onVolume);
    return () => {
      const ended = end();
      closingMicrophone.note(ended);
      return ended;
    };
  },
};
