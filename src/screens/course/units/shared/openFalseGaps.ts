import { createArrayWithNumbers, randomizeArray } from '#/common/utils/lists';

/**
 * Where else than at its own place a phrase might seem to belong: one to three gaps of its sentence, none of them right
 * beside the phrase. Gap 0 stands before the first word. Those at the ends come up half as often as the others.
 */
function drawFalseGaps(wordCount: number, phrase: number): number[] {
  const allowed = createArrayWithNumbers(wordCount + 1).filter((gap) => gap !== phrase && gap !== phrase + 1);
  const lots = allowed.flatMap((gap) => (gap === 0 || gap === wordCount ? gap : [gap, gap]));
  const count = wordCount < 6 ? 1 : wordCount < 8 ? 2 : 3;
  return [...new Set(randomizeArray(lots))].slice(0, count);
}

/** The words in their order, with false gaps among them. The phrase's own place, one of the words, is the true one. */
export function openFalseGaps<Word>(words: Word[], phrase: number): (Word | null)[] {
  const gaps = drawFalseGaps(words.length, phrase);
  return createArrayWithNumbers(words.length + 1).flatMap((i) => [
    ...(gaps.includes(i) ? [null] : []),
    ...words.slice(i, i + 1),
  ]);
}
