import { AzureEnums } from '../speechEnums';
import type { RecognitionResult, WordResult } from '../types';

const { None } = AzureEnums.WordErrorType;

/** What a service that judges the pronunciation says, laid over what it leaves open. */
export const evaluationOf = (
  reference: string,
  words: WordResult[],
  found: Partial<RecognitionResult> & Pick<RecognitionResult, 'passed' | 'rawResult' | 'passedWordCount'>,
): RecognitionResult => ({
  accuracyScore: 0,
  pronScore: 0,
  fluencyScore: 0,
  completionScore: 0,
  wordResultArray: words,
  resultWordArray: [],
  referenceTextWordArray: reference.split(''),
  notPassedWordIndexDic: {},
  wholeWordCount: words.length,
  ...found,
});

export const wordOf = (word: string, found: Partial<WordResult>): WordResult => ({
  word,
  pronScore: 0,
  accuracyScore: 0,
  errorType: None,
  phonemes: '',
  previousInsertedWord: '',
  nextInsertedWord: '',
  ...found,
});

/** The words that were wrong, by their places. */
export const findWrongWords = (words: WordResult[], isRight: (word: WordResult, place: number) => boolean) =>
  Object.fromEntries(
    words.flatMap((word, place) => (isRight(word, place) ? [] : [[String(place), { ...word }]])),
  );
