import { EnumHasFlag, UnionAllEnum } from './marks';
import { ParseMarkText, ParseSentence } from './readSentence';
import * as styles from './sentenceStyles';
import * as texts from './sentenceTexts';

/**
 * Reads and writes the mark-up of exercise texts. A word mark is "\h{text}": one or more letters, each after
 * its own backslash, and a payload. A sentence may begin with letters of its own, up to the first "|".
 */
export const SentenceMarkup = {
  ParseSentence,
  ParseMarkText,
  EnumHasFlag,
  UnionAllEnum,
  ...texts,
  ...styles,
};
