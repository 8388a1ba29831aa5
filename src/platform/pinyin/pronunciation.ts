// The bundler runs this package when it is first asked for something.
import { pinyin as convert, polyphonic } from 'pinyin-pro';

/**
 * Every reading of a Chinese character, with its tone mark. Any other character comes back as it is. Unlike `syllables`,
 * this doesn't need the dictionary of phrases, which takes a phone a while to prepare.
 */
export const readings = (character: string): string[] => polyphonic(character, { type: 'array' })[0] ?? [];

/** The syllable of each character of a text, as its neighbours have it: 行 is "háng" in 银行. */
export const syllables = (text: string): string[] => convert(text, { type: 'array' });
