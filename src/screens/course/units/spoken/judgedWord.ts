import type { Letter } from '#/components/chinese/CharPinyinCell';
import { splitPinyinToInitialAndFinal } from '#/services/speech/splitPinyin';
import type { RecognitionResult, WordResult } from '#/services/speech/types';
import { evaluationOf, wordOf } from '#/services/speech/vendors/evaluation';

/** A character whose initial and final have been judged. */
export type JudgedLetter = Letter & { initialPassed: boolean; finalPassed: boolean };

/** The characters of an evaluated word. A half that wasn't judged counts as right. */
export const parseSpeechTestResultForWordComponent = (
  entries: Pick<WordResult, 'word' | 'syllables'>[] | undefined,
  syllables: string[],
): JudgedLetter[] =>
  (entries ?? []).map(({ word, syllables: parts = [] }, place) => {
    const pinyin = syllables[place] ?? '';
    const initialPassed = parts.findLast(({ isYun }) => isYun !== '1')?.flag ?? true;
    const finalPassed = parts.findLast(({ isYun }) => isYun === '1')?.flag ?? true;
    const letter = { char: word, pinyin };
    if (splitPinyinToInitialAndFinal(pinyin).initialStr) return { ...letter, initialPassed, finalPassed };
    // Some services call it an initial when there is nothing but a final.
    return { ...letter, initialPassed: true, finalPassed: initialPassed && finalPassed };
  });

const missed = (isYun: '0' | '1') => ({
  content: '',
  isYun,
  dpMessage: '0',
  flag: false,
  monoTone: '',
  pErrMsg: '1',
});

/** The evaluation of a word of which nothing was right. */
export function buildZeroResult(chars: string[], syllables: string[]): RecognitionResult {
  const words = chars.map((char, place) =>
    wordOf(char, { phonemes: syllables[place], syllables: [missed('0'), missed('1')] }),
  );
  return evaluationOf(chars.join(''), words, {
    passed: false,
    toneScore: 0,
    totalScore: 0,
    passedWordCount: 0,
    resultWordArray: [...chars],
    is_rejected: false,
    rawResult: '',
  });
}
