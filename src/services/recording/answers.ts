import { GetPlainTextFromSentence } from '#/common/sentence/sentenceTexts';
import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import type { Run } from './run';

/** What the exercise reports of a run: an answer for each line that the student speaks, in the lines' order. */
export function answersOf({ lines, takes }: Run): SpokenSentenceAnswer[] {
  return lines.flatMap(({ isOwn, number, sentenceIndex, sentences }, at) => {
    if (!isOwn) return [];
    const { result, file, remotePath } = takes[at] ?? {};
    const chars = sentences.flatMap((sentence) => sentence.chars ?? []).join('');
    return {
      dialogIndex: number,
      sentenceIndex,
      chars: GetPlainTextFromSentence(chars),
      audioPath: remotePath ?? '',
      wavFilePath: file ?? '',
      firstPassed: result && 'passed' in result && result.passed === true,
      result,
    };
  });
}

/** What becomes of a turn that was made up: the text that was recognised. Its translation follows later. */
export const freeResultOf = (result: SpokenSentenceAnswer['result']) => {
  const { rawResult, error } = (result ?? {}) as { rawResult?: unknown; error?: unknown };
  return { rawResult: rawResult ?? null, sentence: [], error };
};
