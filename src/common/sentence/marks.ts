import { SENTENCE_MARK_TYPE, TEXT_MARK_TYPE } from '#/common/Constants';

/** The letter of each mark bit, in rising order. */
type MarkLetters = ReadonlyMap<number, string>;

export const TEXT_MARK_LETTERS: MarkLetters = new Map([
  [TEXT_MARK_TYPE.PLAIN_TEXT, ''],
  [TEXT_MARK_TYPE.HIGHLIGHT, 'h'],
  [TEXT_MARK_TYPE.INPUT, 'i'],
  [TEXT_MARK_TYPE.UNDERLINE, 'u'],
  [TEXT_MARK_TYPE.BOLD, 'b'],
  [TEXT_MARK_TYPE.POP_INPUT, 'p'],
  [TEXT_MARK_TYPE.ICON, 'c'],
  [TEXT_MARK_TYPE.SKIP, 's'],
  [TEXT_MARK_TYPE.KEYWORD, 'k'],
  [TEXT_MARK_TYPE.TYPO, 't'],
  [TEXT_MARK_TYPE.MISSPELT, 'm'],
  [TEXT_MARK_TYPE.NUMBER, 'n'],
  [TEXT_MARK_TYPE.ERRORLETTER, 'e'],
  [TEXT_MARK_TYPE.WRITE_INPUT, 'w'],
]);

export const SENTENCE_MARK_LETTERS: MarkLetters = new Map([
  [SENTENCE_MARK_TYPE.PLAIN_TEXT, ''],
  [SENTENCE_MARK_TYPE.ALIGN_CENTER, 'c'],
  [SENTENCE_MARK_TYPE.ALIGN_RIGHT, 'r'],
  [SENTENCE_MARK_TYPE.LEFT_INDENT, 'i'],
  [SENTENCE_MARK_TYPE.DIALOG, 'd'],
]);

/** The bits that the values share, or false when one of them isn't a number. */
export const EnumHasFlag = (value: unknown, flag: unknown): number | false =>
  typeof value === 'number' && typeof flag === 'number' && value & flag;

/** All bits together. "Plain" counts only when it comes first. */
export const UnionAllEnum = (bits: number[]): number =>
  bits.length === 0
    ? TEXT_MARK_TYPE.PLAIN_TEXT
    : bits.reduce((union, bit) => (bit === TEXT_MARK_TYPE.PLAIN_TEXT ? union : union | bit));

/**
 * The bits written as "\h\b". Each letter has a backslash of its own, and one too many does no harm;
 * whatever isn't a letter of the table is passed over.
 */
export const readMarkLetters = (written: string, table: MarkLetters): number[] => {
  const letters = (written.match(/\\.[^\\]*/gs) ?? []).map((piece) => piece.replace(/^\\+/, ''));
  return letters.flatMap((letter) => [...table.keys()].filter((bit) => table.get(bit) === letter));
};

export const writeMarkLetters = (bits: number, table: MarkLetters): string =>
  [...table].map(([bit, letter]) => (letter && bits & bit ? `\\${letter}` : '')).join('');
