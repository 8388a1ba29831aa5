import type { Syllables } from './readReference';
import type { AzureEnums } from './speechEnums';

type ValueOf<T> = T[keyof T];

/** What is to be said in a recording. The syllables count if there is one for each place of the text. */
export type SpeechReference = { text: string; syllables?: Syllables | null };

/**
 * One step from the reference (the first text) to what was heard (the second). `i` and `j` are the places of
 * its characters there, punctuation left out.
 */
export type AlignmentNode =
  /** The same. Punctuation of the reference comes as such a node too, without `j` and with its place there. */
  | { op: 'M'; i: number; j?: number; letter: string; from: string; to: string }
  /** `to` was said instead of `from`. */
  | { op: 'S'; i: number; j: number; from: string; to: string }
  /** Said, but not in the reference: `i` is the place of the character after it. */
  | { op: 'I'; i: number; j: number; letter: string }
  /** Not said. */
  | { op: 'D'; i: number; letter: string };

/** One sound of an evaluated syllable. */
export type PhoneResult = {
  content: string;
  /** "1" for the final, "0" for the initial. */
  isYun: string;
  dpMessage: string;
  /** Pronounced well. */
  flag: boolean;
  /** The tone, on the final only. */
  monoTone: string;
  pErrMsg: string;
  score?: number;
};

export type WordResult = {
  word: string;
  pronScore: number;
  accuracyScore: number;
  errorType: ValueOf<typeof AzureEnums.WordErrorType>;
  phonemes: string;
  /** What was said before the first character, and after this one, that the reference lacks. */
  previousInsertedWord: string;
  nextInsertedWord: string;
  /** Only from the evaluation services, when details are switched on. */
  tone?: string;
  syllables?: PhoneResult[];
  splitPinYinYun?: { wordPinYin: string; mPinyin: string; yunPinyin: string };
};

/** What every speech service's answer becomes. */
export type RecognitionResult = {
  passed: boolean;
  /** 0 to 100. */
  accuracyScore: number;
  pronScore: number;
  fluencyScore: number;
  completionScore: number;
  /** One entry for each character of the reference, without its punctuation. */
  wordResultArray: WordResult[];
  resultWordArray: string[];
  referenceTextWordArray: string[];
  notPassedWordIndexDic: Record<string, WordResult>;
  /** The service's own answer; an empty text where it has heard nobody. */
  rawResult: unknown;
  passedWordCount: number;
  wholeWordCount: number;
  /** Only from recognition. */
  referenceText?: string;
  nodeArray?: AlignmentNode[];
  matches?: number;
  substitutions?: number;
  inserts?: number;
  deletes?: number;
  /** Only from the evaluation services. */
  errorType?: string;
  is_rejected?: boolean;
  toneScore?: number;
  totalScore?: number;
};

export type SpeechResultOutcome =
  | { shouldResolve: true; rejectMessage: string; result: RecognitionResult }
  | { shouldResolve: false; rejectMessage: string; result: Record<string, never> };
