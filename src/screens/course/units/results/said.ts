import { GetPlainTextFromSentenceForSpeechUse } from '#/common/sentence/sentenceTexts';
import type { SpokenSentence } from '#/services/recording/lines';
import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import type { RecognitionResult } from '#/services/speech/types';
import type { Attempt } from './attempt';

/** A line that the student speaks, and the number under which the answer holds it. */
export type OwnLine = { number: number; sentence: SpokenSentence };

/** How a line was said. */
export type Said = {
  sentence: SpokenSentence;
  /** The last attempt that could be evaluated: the school has it. */
  counted: SpokenSentenceAnswer;
  /** What is shown: the same, or a later attempt that couldn't be evaluated. */
  currAnswer: SpokenSentenceAnswer;
  /** What was shown before the line was spoken again. */
  lastAnswer?: SpokenSentenceAnswer;
};

/** What is to be heard of a line, in words and syllables. */
export const referenceOf = ({ chars = [], syllables }: SpokenSentence) => ({
  text: GetPlainTextFromSentenceForSpeechUse(chars.join('')),
  syllables,
});

/** Reads an answer. What is known of the lines besides stays, as far as the answer can't know it. */
export const readSaid = (lines: OwnLine[], answers: SpokenSentenceAnswer[], known: Said[] = []): Said[] =>
  lines.map(({ number, sentence }, place) => {
    const answer = answers.find(({ dialogIndex }) => dialogIndex === number);
    const counted = {
      ...answer,
      dialogIndex: number,
      chars: referenceOf(sentence).text,
      // Where nothing was recorded, the model stands for the line.
      wavFilePath: answer?.wavFilePath || sentence.audioPath,
    };
    const last = known[place];
    const isShown = !last || last.currAnswer === last.counted;
    return {
      sentence,
      counted,
      currAnswer: isShown ? counted : last.currAnswer,
      lastAnswer: last?.lastAnswer,
    };
  });

/** The line after it was spoken, or judged, again. */
export function sayAgain({ currAnswer, ...line }: Said, { file, ...made }: Attempt): Said {
  const audioPath = 'remotePath' in made ? made.remotePath : undefined;
  const attempt = { ...currAnswer, result: made.result, wavFilePath: file, audioPath };
  return {
    ...line,
    counted: audioPath ? attempt : line.counted,
    currAnswer: attempt,
    lastAnswer: currAnswer,
  };
}

/** What was recognised, unless that was nothing at all. */
export function recognised({ result }: SpokenSentenceAnswer, totalChars: number) {
  const {
    nodeArray,
    wholeWordCount = 0,
    deletes = totalChars,
  } = (result ?? {}) as Partial<RecognitionResult>;
  return wholeWordCount > 0 || deletes !== totalChars ? nodeArray : undefined;
}
