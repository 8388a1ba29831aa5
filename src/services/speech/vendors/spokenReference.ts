import { doSyllablesFit, readReference } from '../readReference';
import type { SpeechReference } from '../types';

/**
 * The characters to be spoken, each with its numbered syllable, for services that judge against the pinyin. None when
 * the syllables don't fit the text. Where a syllable has no tone, each service has its own digit.
 */
export function listSyllables({ text, syllables }: SpeechReference, toneless: string): [string, string][] {
  if (!doSyllablesFit(text, syllables)) return [];
  const spoken = readReference(text, syllables, 'er5');
  return spoken.text.split('').map((character, place) => {
    const syllable = (spoken.syllables[place] ?? '').replace('ü', 'v');
    return [character, /^$|\d$/.test(syllable) ? syllable : syllable + toneless];
  });
}
