import { createIconSet } from '#/platform/icons';
import { glyphs } from './glyphs.json';
import font from './Typo.ttf';

const codes = Object.fromEntries(glyphs.map(({ name, unicode_decimal }) => [name, unicode_decimal]));

/** The characters as they are drawn in a word with the mark "typo". A glyph's name is its character's code. */
export const TypoIcon = createIconSet(codes, 'typo', font);

/** The name of a character's glyph, where the font has one. */
export function typoNameOf(character: string) {
  const name = String(character.codePointAt(0));
  return Object.hasOwn(codes, name) ? name : undefined;
}
