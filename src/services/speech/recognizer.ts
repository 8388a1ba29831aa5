import type { RecognitionResult } from './types';

/** What the evaluation of a finished recording needs of the speech recognizer. */
export type FileRecognizer = {
  initWithoutKey(options: { enableSpeechRecognize: boolean }): Promise<void>;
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
