import { setAudioModeAsync } from 'expo-audio';

/** Sets a phone to let its recordings be heard, also in silent mode. */
export const playAloud = () => setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
