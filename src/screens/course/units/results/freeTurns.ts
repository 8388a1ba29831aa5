import { GetPlainTextFromSentence } from '#/common/sentence/sentenceTexts';
import type { SentenceData } from '#/common/sentence/types';
import { type TextsByLanguage, translateChinese } from '#/common/utils/language';
import { ALL_ROLES, type SpokenSentence } from '#/services/recording/lines';
import type { Attempt } from './attempt';
import type { SpokenUnitData } from './types';

/** Stands for the text where nothing was recognised. */
const NOTHING = 'error';

/** What a translation was made of, and what the service knows besides. */
type Translated = { chars: string; translation?: TextsByLanguage };

/** What was recognised. `sentence` is an empty list until there is a translation, `error` tells why there is none. */
type FreeResult = { rawResult?: string | null; sentence?: Translated | []; error?: unknown };
export type FreeAnswer = {
  dialogIndex?: number;
  result?: FreeResult;
  wavFilePath?: string;
  audioPath?: string;
};

/** A turn of a role play. */
export type FreeTurn = {
  role: number;
  sentences: SpokenSentence[];
  isOwn: boolean;
  /** The last attempt that reached the school. */
  counted?: FreeAnswer;
  /** What is shown: the same, or a later attempt that failed. */
  currAnswer?: FreeAnswer;
};

export const readTurns = ({ dialogs = [], practiceRole = 1 }: SpokenUnitData, answers: FreeAnswer[]) =>
  dialogs.map(({ role = 0, sentences = [] }, place): FreeTurn => {
    const isOwn = practiceRole === ALL_ROLES || practiceRole === role;
    const answer = answers.find(({ dialogIndex }) => dialogIndex === place);
    return { role, sentences, isOwn, counted: answer, currAnswer: answer };
  });

/** The text that was recognised, if there was any. */
export const saidIn = ({ result }: FreeAnswer = {}) =>
  result?.rawResult && result.rawResult !== NOTHING ? result.rawResult : undefined;

export const isUntranslated = ({ counted }: FreeTurn) =>
  saidIn(counted) !== undefined && Array.isArray(counted?.result?.sentence ?? []);

export const translationIn = ({ result }: FreeAnswer = {}) =>
  result?.sentence && !Array.isArray(result.sentence) ? translateChinese(result.sentence.translation) : '';

/** The turn after it was spoken, or recognised, again. */
export function sayFreely(turn: FreeTurn, place: number, { file, ...made }: Attempt): FreeTurn {
  if (!('remotePath' in made)) {
    const failed = { dialogIndex: place, result: made.result, wavFilePath: file };
    return { ...turn, currAnswer: failed };
  }
  const rawResult = made.result.rawResult as string;
  const answer: FreeAnswer = {
    dialogIndex: place,
    result: { rawResult, sentence: [] },
    wavFilePath: file,
    audioPath: made.remotePath,
  };
  return { ...turn, counted: answer, currAnswer: answer };
}

/** The turn with what the service found out about its text: a translation, or why there is none. */
export function translateTurn(turn: FreeTurn, found: Pick<FreeResult, 'sentence' | 'error'>): FreeTurn {
  const answer = turn.counted && { ...turn.counted, result: { ...turn.counted.result, ...found } };
  return {
    ...turn,
    counted: answer,
    currAnswer: turn.currAnswer === turn.counted ? answer : turn.currAnswer,
  };
}

export const modelOf = (sentences: SentenceData[]) => ({
  text: sentences
    .map(({ words }) => GetPlainTextFromSentence(words.flatMap(({ chars }) => chars).join('')))
    .join(''),
  translation: sentences.map(({ translation }) => translateChinese(translation)).join(' '),
});

export type Piece = { text: string; isKeyword: boolean };

/** Cuts a text where a keyword begins or ends. Of those that fit, the longest counts. */
export function cutByKeywords(text: string, keywords: string[]): Piece[] {
  const longestFirst = keywords.filter(Boolean).sort((a, b) => b.length - a.length);
  const pieces: Piece[] = [];
  for (let at = 0; at < text.length; ) {
    const keyword = longestFirst.find((each) => text.startsWith(each, at));
    const last = pieces.at(-1);
    const next = keyword ?? text.charAt(at);
    if (!keyword && last && !last.isKeyword) last.text += next;
    else pieces.push({ text: next, isKeyword: !!keyword });
    at += next.length;
  }
  return pieces;
}
