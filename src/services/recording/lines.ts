import type { SentenceData } from '#/common/sentence/types';
import { spokenIn } from '#/common/utils/units';

/** A sentence to be said aloud. Its characters and syllables also stand in a row, marks included. */
export type SpokenSentence = SentenceData & { chars?: string[]; syllables?: string[] };

type Turn<Sentence> = { role?: number; sentences?: Sentence[] };

export type SpokenContent<Sentence = SpokenSentence> = {
  /** The role that the student speaks; `ALL_ROLES` for every one. */
  practiceRole?: number;
  dialogs?: Turn<Sentence>[];
  paragraphs?: Turn<Sentence>[];
};

export const ALL_ROLES = 100;

/** A line's turn or paragraph, and its place in there: recordings and their evaluations are filed under these. */
export type LinePlace = { dialogIndex: number; sentenceIndex: number };

/** What is said in one go: a sentence, or a whole turn that the student makes up. */
export type Line<Sentence = SpokenSentence> = LinePlace & {
  /** The number under which the exercise's answer holds it. */
  number: number;
  role?: number;
  isOwn: boolean;
  sentences: Sentence[];
};

/**
 * All that is said in an exercise, in order, by the student and by others. Sentences are numbered through the whole
 * exercise; where a turn is spoken freely and recorded as one, the turns are.
 */
export function listLines<Sentence = SpokenSentence>(
  unitType: string,
  { dialogs = [], paragraphs = [], practiceRole }: SpokenContent<Sentence>,
): Line<Sentence>[] {
  const isReading = spokenIn(unitType) === 'text';
  const isFree = spokenIn(unitType) === 'free dialogue';
  const lines = (isReading ? paragraphs : dialogs).flatMap(({ role, sentences = [] }, dialogIndex) => {
    const isOwn = isReading || practiceRole === ALL_ROLES || practiceRole === role;
    const isOne = isFree && isOwn && sentences.length > 0;
    const said = isOne ? [sentences] : sentences.map((sentence) => [sentence]);
    return said.map((sentences, sentenceIndex) => ({ dialogIndex, sentenceIndex, role, isOwn, sentences }));
  });
  return lines.map((line, position) => ({ ...line, number: isFree ? line.dialogIndex : position }));
}

/** The model reading; a free turn has that of its first sentence. */
export const readingOf = ({ sentences }: Line) => sentences[0]?.audioPath ?? '';

/** How many characters are coloured while the line is read along. */
export const countCharacters = ({ sentences }: Line) =>
  (sentences[0]?.words ?? []).reduce((sum, { chars }) => sum + chars.length, 0);
