import { AudioModule } from 'expo-audio';

import { Logger } from '#/common/Logger';
import { playAloud } from '#/platform/player/playAloud';
import { recordWith } from './recordWith';
import { SAMPLE_RATE } from './wav';

export const recorder = recordWith(async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE, channels: 1, encoding: 'int16' });
  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) =>
    onSamples(new Int16Array(data), sampleRate),
  );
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
