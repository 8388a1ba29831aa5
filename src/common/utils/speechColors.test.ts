import { expect, test } from 'vitest';

import { parseSpeechTestResultForSentenceComponent } from './speechColors';

test('the characters of all sentences take the evaluated words in order', () => {
  const evaluated = ['None', 'Omission', 'mispronunciation', 'none'].map((errorType, index) => ({
    word: '?',
    errorType,
    accuracyScore: index,
  }));
  const sentences = [{ chars: ['你', '好', '吗'] }, { chars: ['我', '好'] }];
  const result = parseSpeechTestResultForSentenceComponent(sentences, evaluated);
  expect(result.overrideWordArray).toEqual(sentences);
  expect(result.overrideWordArray[0]).not.toBe(sentences[0]);
  expect(
    result.overrideLetterHelperArray.map((letters) =>
      letters.map(({ char, colorKind, accuracyScore }) => [char, colorKind, accuracyScore]),
    ),
  ).toEqual([
    [
      ['你', 'blockAnswerRightFont', 0],
      ['好', 'itemDefColor', 1],
      ['吗', 'blockAnswerWrongFont', 2],
    ],
    [
      ['我', 'blockAnswerRightFont', 3],
      ['好', 'itemDefColor', undefined],
    ],
  ]);
});
