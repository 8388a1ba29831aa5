import { isSilent } from './isSilent';

export type Syllables = readonly (string | null | undefined)[];

export type Reference = {
  /** The characters that are spoken. */
  text: string;
  /** Their syllables; none when the given ones don't fit the reference. */
  syllables: string[];
  /** Places in `text` of each 儿 that is spoken with the character before it. */
  erhua: Set<number>;
  /** The punctuation: its place in the reference, and how many spoken characters come before it. */
  marks: { letter: string; position: number; after: number }[];
};

/** Whether there is one syllable for each place of the reference. Others are of no use. */
export const doSyllablesFit = (reference: string, syllables?: Syllables | null): syllables is Syllables =>
  reference !== '' && syllables?.length === reference.length;

/** The r at the end of a syllable, before its tone. */
const FINAL_R = /r(?=\d?$)/;

/** Whether 儿 only colours the end of the syllable before it, which then carries its r: 花儿 is "huar1". */
export const IsTheERCase = (
  previousCharacter: string,
  character: string,
  previousSyllable?: string | null,
  syllable?: string | null,
): boolean =>
  character === '儿' &&
  /[\u4E00-\u9FFF]/.test(previousCharacter) &&
  !syllable?.trim() &&
  FINAL_R.test(previousSyllable ?? '');

/**
 * Takes a reference apart for comparing or evaluating speech: punctuation out, each other character with its
 * syllable, and 儿 with the syllable `erSyllable` where it had none of its own.
 */
export function readReference(reference: string, syllables?: Syllables | null, erSyllable = 'er'): Reference {
  const fit = doSyllablesFit(reference, syllables);
  const result: Reference = { text: '', syllables: [], erhua: new Set(), marks: [] };
  let previous = '';
  let position = 0;
  for (const letter of reference) {
    const place = result.text.length;
    if (isSilent(letter)) {
      result.marks.push({ letter, position, after: place });
    } else {
      result.text += letter;
      if (fit) {
        // A rare character takes two places, each with its syllable.
        const own = syllables.slice(position, position + letter.length).map((syllable) => syllable ?? '');
        const before = result.syllables[place - 1] ?? '';
        const erhua = !isSilent(previous) && IsTheERCase(previous, letter, before, own[0]);
        if (erhua) {
          result.syllables[place - 1] = before.replace(FINAL_R, '');
          result.erhua.add(place);
        }
        result.syllables.push(...(erhua ? [erSyllable] : own));
      }
    }
    previous = letter;
    position += letter.length;
  }
  return result;
}
