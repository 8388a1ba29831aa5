import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { MarkedWord } from '#/common/sentence/types';

const { INPUT, POP_INPUT, WRITE_INPUT } = TEXT_MARK_TYPE;

/** The blanks of a sentence with marks, in their order. */
export const blanksOf = (line: string): MarkedWord[] =>
  SentenceMarkup.ParseSentence(line).words.filter(({ type }) => type & (INPUT | POP_INPUT | WRITE_INPUT));

/** Placeholders that name what has to be used in the blanks typed in place. The others keep their own. */
export const hintsOf = (line: string) =>
  blanksOf(line).map(({ type, setting: { defaultValue = '' } }) => {
    if (!(type & INPUT)) return undefined;
    return defaultValue.length > 0 ? `(${defaultValue})` : '';
  });
