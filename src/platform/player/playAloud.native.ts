import { setAudioModeAsync } from 'expo-audio';

/** As long as people speak to each other, the engine of their call rules the phone's sound. */
let isInCall = false;

/** Sets a phone to let its recordings be heard, also in silent mode. In a call they are. */
export const playAloud = async () => {
  if (!isInCall) await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
};

/** After a call the phone would play as if it were held to the ear. */
export const setInCall = (value: boolean) => {
  isInCall = value;
  return playAloud();
};
