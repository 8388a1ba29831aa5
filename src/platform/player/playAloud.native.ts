import { setAudioModeAsync } from 'expo-audio';

let isOn = false;
/** As long as people speak to each other, the engine of their call rules the phone's sound. */
export const isInCall = () => isOn;

/** Sets a phone to let its recordings be heard, also in silent mode. In a call they are. */
export const playAloud = async () => {
  if (!isOn) await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
};

/** After a call the phone would play as if it were held to the ear. */
export const setInCall = (value: boolean) => {
  isOn = value;
  return playAloud();
};
