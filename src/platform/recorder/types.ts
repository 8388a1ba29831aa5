export type Recorder = {
  /**
   * Records the microphone into a WAV file, in the form that speech services take: 16,000 samples a second, 16 bit,
   * one channel. Resolves once it records. What it gives ends the recording, and resolves when the file is complete.
   * The volume, from 0 to 100, is told ten times a second.
   */
  record(path: string, onVolume: (volume: number) => void): Promise<() => Promise<void>>;
};

/** Hands over what is heard until it is closed, with as many samples a second as the device likes. */
export type OpenMicrophone = (
  onSamples: (samples: Int16Array, sampleRate: number) => void,
) => Promise<() => Promise<void>>;
