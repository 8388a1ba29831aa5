import { TEXT_MARK_TYPE } from '#/common/Constants';
import { EnumHasFlag } from '#/common/sentence/marks';
import type { WordData } from '#/common/sentence/types';

/** Such a word holds the written, wrong character first and the right one third. */
export const isMisspelt = ({ command }: WordData) => Boolean(EnumHasFlag(command, TEXT_MARK_TYPE.MISSPELT));

/** What stands in the text. Of a misspelt word that is the wrong character: the right one isn't told at its place. */
export const asWritten = (word: WordData): WordData =>
  isMisspelt(word)
    ? { ...word, chars: word.chars.slice(0, 1), syllables: word.syllables?.slice(0, 1) }
    : word;

const sign = (text: string): WordData => ({ chars: [text], syllables: [text] });

/** The right characters of a text in brackets, the last one first. */
export function listCorrections(words: WordData[]): WordData[] {
  const right = words.filter(isMisspelt).map(({ chars, syllables }) => ({
    chars: chars.slice(2, 3),
    syllables: syllables?.slice(2, 3),
  }));
  const listed = right.reverse().flatMap((word, i) => (i === 0 ? word : [sign(','), word]));
  return [sign('('), ...listed, sign(')')];
}
