import type { TextsByLanguage } from '#/common/utils/language';

/** The expected answer of a blank, or the list of those that are right. */
export type ExpectedAnswer = string | string[];

/** What a mark says besides its text. Which fields there are depends on the mark. */
export type MarkSetting = {
  /** Typed and handwritten blanks: the width in characters. */
  initialCharCount?: number;
  /** Blanks answered in the bottom sheet: the rows of its input. */
  initialRowCount?: number;
  defaultValue?: ExpectedAnswer;
  placeholder?: string;
  /** Icons. The size is NaN when something else is written in its place. */
  name?: string;
  size?: number;
  color?: string;
  /** Numbers: as written and as spoken. */
  numText?: string;
  chnText?: string;
  /** Wrong characters and their correction. */
  errText?: string;
  rightText?: string;
};

/** A run of text with the same marks. */
export type MarkedWord = {
  /** `TEXT_MARK_TYPE` bits. */
  type: number;
  setting: MarkSetting;
  /** What the word shows. A list only where a blank of the bottom sheet has several right answers. */
  text: ExpectedAnswer;
};

export type SentenceCommandSetting = {
  /** Who speaks a line of a dialogue: "a" on the left, "b" on the right. */
  role?: string;
};

export type ParsedSentence = {
  /** `SENTENCE_MARK_TYPE` bits. */
  type: number;
  setting: SentenceCommandSetting;
  content: string;
  words: MarkedWord[];
};

/** A word of an exercise. */
export type WordData = {
  chars: string[];
  /** One for each character, such as "ni3"; a mark stands for itself. */
  syllables?: string[];
  translation?: TextsByLanguage;
  /** `TEXT_MARK_TYPE` bits. */
  command?: number;
};

export type SentenceData = {
  words: WordData[];
  /** `SENTENCE_MARK_TYPE` bits. */
  sentenceCommand?: number;
  /** As a record or as its JSON text. */
  sentenceCommandSetting?: SentenceCommandSetting | string | null;
  translation?: TextsByLanguage;
  audioPath?: string;
};
