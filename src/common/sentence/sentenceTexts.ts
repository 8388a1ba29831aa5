import { SENTENCE_MARK_TYPE, TEXT_MARK_TYPE } from '#/common/Constants';
import { plainApostrophes } from '../utils/apostrophes';
import { trimUnseen } from '../utils/unseen';
import { EnumHasFlag, SENTENCE_MARK_LETTERS, TEXT_MARK_LETTERS, writeMarkLetters } from './marks';
import { ParseSentence } from './readSentence';
import type { ExpectedAnswer, MarkedWord, ParsedSentence } from './types';

const { PLAIN_TEXT, INPUT, POP_INPUT, NUMBER, ERRORLETTER } = TEXT_MARK_TYPE;

/** The widest gap that a text shows: a long number written where the width belongs must not fill the memory. */
const MAX_GAP = 1000;

/**
 * Compares exactly: blanks, case and punctuation count, but ’ is as good as '. Nobody sees a blank at the ends of what is
 * expected, so it may be missing, unless there is nothing else.
 */
export const IsAnswerRightForInput = (value: string, expected?: ExpectedAnswer | null): boolean =>
  typeof value === 'string' &&
  [expected]
    .flat()
    .flatMap((text) => [text, trimUnseen(text) || text])
    .map(plainApostrophes)
    .includes(plainApostrophes(value));

/**
 * Nobody sees a blank at the ends of a right answer. Any other text stays: more of it may be to come. Only the narrow blanks
 * go that Apple's Chinese keyboard holds between letters until a word is picked: nobody has typed them.
 */
export const withoutUnseen = (text: string, expected?: ExpectedAnswer | null): string => {
  const typed = text.replaceAll('\u2006', '');
  const seen = trimUnseen(typed);
  return seen && IsAnswerRightForInput(seen, expected) ? seen : typed;
};

export const GetDefaultAnswerToShow = <T>(answer: T | string[]): T | string =>
  Array.isArray(answer) ? (answer[0] ?? '') : answer;

const asText = (text: ExpectedAnswer) => (Array.isArray(text) ? text.join('@') : text);

const joinWords = (text: string | null | undefined, textOf: (word: MarkedWord) => string) =>
  ParseSentence(text)
    .words.map((word) => {
      if (!(word.type & (INPUT | POP_INPUT))) return textOf(word);
      const { defaultValue = '', initialCharCount = 0 } = word.setting;
      if (defaultValue.length > 0) return GetDefaultAnswerToShow(defaultValue);
      return ' '.repeat(Math.min(Math.max(initialCharCount, 0), MAX_GAP));
    })
    .join('');

/** The sentence as it is shown: blanks filled in, without any mark. */
export const GetPlainTextFromSentence = (text?: string | null) =>
  joinWords(text, (word) => asText(word.text));

/** The sentence as it is spoken: numbers in words, wrong characters put right. */
export const GetPlainTextFromSentenceForSpeechUse = (text?: string | null) =>
  joinWords(text, ({ type, setting, text: shown }) => {
    const spoken = type & NUMBER ? setting.chnText : type & ERRORLETTER ? setting.rightText : '';
    return spoken || asText(shown);
  });

export const GetCountOfMarkTypeFromSentence = (text: string | null | undefined, bits: number): number =>
  ParseSentence(text).words.filter((word) => EnumHasFlag(word.type, bits)).length;

/** The expected answers of the blanks that are typed in the sentence itself. */
export const GetDefaultTextFromSentence = (text?: string | null): ExpectedAnswer[] =>
  ParseSentence(text)
    .words.filter((word) => word.type === INPUT)
    .map((word) => word.setting.defaultValue ?? '');

export const CountChineseCharsCountInString = (text?: string | null): number =>
  text?.match(/[\u4E00-\u9FA5]/g)?.length ?? 0;

/** Writes the marks and the text. Widths, spoken forms and corrections are not written. */
export function ConvertParsedWordToString({ type, text }: MarkedWord): string {
  const letters = type === PLAIN_TEXT ? '' : writeMarkLetters(type, TEXT_MARK_LETTERS);
  return letters ? `${letters}{${asText(text)}}` : asText(text);
}

export function ConvertParsedSentenceToString({ type, setting, words }: ParsedSentence): string {
  const letters = type === SENTENCE_MARK_TYPE.PLAIN_TEXT ? '' : writeMarkLetters(type, SENTENCE_MARK_LETTERS);
  const role = type & SENTENCE_MARK_TYPE.DIALOG ? `{${setting.role ?? ''}}` : '';
  return (letters && `${letters}${role}|`) + words.map(ConvertParsedWordToString).join('');
}
