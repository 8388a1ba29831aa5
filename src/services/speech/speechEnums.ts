import { NamespaceRegistry } from '#/common/NamespaceRegistry';

/** Where the texts about speech results stand. */
export const i18nKey = NamespaceRegistry.components.customModule.speechRecognition;

export const AzureEnums = {
  RecognitionStatus: {
    Success: 'Success',
    NoMatch: 'NoMatch',
    InitialSilenceTimeout: 'InitialSilenceTimeout',
    BabbleTimeout: 'BabbleTimeout',
    Error: 'Error',
  },
  /** What can be wrong with a word, whichever service says so. */
  WordErrorType: {
    None: 'None',
    Omission: 'Omission',
    Insertion: 'Insertion',
    Mispronunciation: 'Mispronunciation',
  },
} as const;

/** Services that write down what was said. */
export const recognizeServiceTypeEnum = {
  XunFeiASR: 0,
  XunFeiIAT: 1,
  AliYunIAT: 2,
  AliYunIntIAT: 3,
  AzureIAT: 4,
} as const;

/** Services that judge how it was said. */
export const reviewServiceTypeEnum = { Azure: 0, XunFei: 1, SingSound: 2 } as const;
