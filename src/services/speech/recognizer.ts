import type { RecognitionResult } from './types';

/** What the evaluation of a finished recording needs of the speech recognizer. Queued work waits for every answer. */
export type FileRecognizer = {
  /** Without need of the microphone, its permission is neither asked for nor looked at. */
  initWithoutKey(options: { enableSpeechRecognize: boolean; needsMicrophone: boolean }): Promise<void>;
  setReferenceText(text: string): void;
  /** One syllable for each place of the reference text. */
  setReferenceSyllables(syllables: string[]): void;
  recognizeFile(path: string): Promise<RecognitionResult>;
};

let installed: FileRecognizer | undefined;

/** The way to the speech recognizer for code that has to run on devices without one. */
export const recognizer = {
  install(implementation: FileRecognizer) {
    installed = implementation;
  },
  get(): FileRecognizer {
    if (!installed) throw new Error('This device has no speech recognizer.');
    return installed;
  },
};
