import { withoutSigns } from './isSilent';
import type { RecognitionResult } from './types';

/** What the student said of one sentence of a recording unit. */
export type SpokenSentenceAnswer = {
  /** The sentence's number in its unit, see `listLines`. */
  dialogIndex?: number;
  sentenceIndex?: number;
  /** The sentence's plain text. */
  chars?: string;
  /** The recording on the server. */
  audioPath?: string;
  /** The recording on the device. */
  wavFilePath?: string;
  /** Whether the first try was right. */
  firstPassed?: boolean;
  result?: Partial<RecognitionResult> | { error: unknown } | null;
};

const countChars = ({ chars }: SpokenSentenceAnswer) => withoutSigns(chars ?? '').length;

/** The mistakes of an evaluated sentence. Without an evaluation, every character is one. */
function countMistakes(answer: SpokenSentenceAnswer): number {
  const { nodeArray, substitutions, inserts, deletes } = (answer.result ?? {}) as Partial<RecognitionResult>;
  const counts = [substitutions, inserts, deletes].filter((count) => typeof count === 'number');
  // A recording that waits for its evaluation has an alignment without counts.
  return nodeArray && counts.length > 0 ? counts.reduce((sum, count) => sum + count, 0) : countChars(answer);
}

export function getWrongChars(answer: SpokenSentenceAnswer) {
  const totalChars = countChars(answer);
  return { totalChars, wrongChars: Math.min(countMistakes(answer), totalChars) };
}

/** The characters of several sentences together. */
export function countSpoken(answers: SpokenSentenceAnswer[]) {
  const counts = answers.map(getWrongChars);
  return {
    totalChars: counts.reduce((sum, { totalChars }) => sum + totalChars, 0),
    wrongChars: counts.reduce((sum, { wrongChars }) => sum + wrongChars, 0),
  };
}

/** The share of all characters that were said right. */
export function scoreSpoken(answers: SpokenSentenceAnswer[]): number {
  const { totalChars, wrongChars } = countSpoken(answers);
  return totalChars && 1 - wrongChars / totalChars;
}

/** Characters that were said besides can cost more than the sentence has. */
export function getDeductPoints(answer: SpokenSentenceAnswer) {
  return { totalChars: countChars(answer), deductPoints: 0 - countMistakes(answer) };
}

/** The score of a sentence that is read aloud: how much of it was right, from 0 to 1. */
export function scoreSentence(answer: SpokenSentenceAnswer): number {
  const { totalChars, deductPoints } = getDeductPoints(answer);
  return totalChars && Math.max(totalChars + deductPoints, 0) / totalChars;
}

/** The score of a word, which is that of its pronunciation: a text such as "0.85". */
export const scoreWord = ({ result }: SpokenSentenceAnswer): string | number =>
  result && 'accuracyScore' in result ? (Number(result.accuracyScore) / 100).toFixed(2) : 0;
