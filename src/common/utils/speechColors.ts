import type { UnitStyles } from '#/common/styles/UnitStyles';

/** What the evaluation of a recording says of one word or character. */
type EvaluatedWord = {
  word: string;
  /** "None", "Omission", "Insertion" or "Mispronunciation", in any case. */
  errorType: string;
  accuracyScore?: number;
  previousInsertedWord?: string;
  nextInsertedWord?: string;
};

export type ColoredCharacter = Pick<
  EvaluatedWord,
  'accuracyScore' | 'previousInsertedWord' | 'nextInsertedWord'
> & {
  char: string;
  pinyin?: string;
  /** The entry of `UnitStyles` that colours the character. */
  colorKind: keyof typeof UnitStyles;
};

function chooseColor(errorType: string): ColoredCharacter['colorKind'] {
  switch (errorType.toLowerCase()) {
    case 'omission':
      return 'itemDefColor';
    case 'none':
      return 'blockAnswerRightFont';
    default:
      return 'blockAnswerWrongFont';
  }
}

/** A character that the evaluation doesn't reach counts as not spoken. */
function colorCharacter(char: string, evaluated: EvaluatedWord | undefined): ColoredCharacter {
  return {
    char,
    colorKind: chooseColor(evaluated?.errorType ?? 'omission'),
    accuracyScore: evaluated?.accuracyScore,
    previousInsertedWord: evaluated?.previousInsertedWord,
    nextInsertedWord: evaluated?.nextInsertedWord,
  };
}

export function parseSpeechTestResultForWordComponent(
  evaluatedWords: EvaluatedWord[] | null | undefined,
  pinyins: string[],
): ColoredCharacter[] {
  return (evaluatedWords ?? []).map((evaluated, index) => ({
    ...colorCharacter(evaluated.word, evaluated),
    pinyin: pinyins[index],
  }));
}

/** The evaluation lists the characters of all sentences in one row. */
export function parseSpeechTestResultForSentenceComponent<Sentence extends { chars: string[] }>(
  sentences: Sentence[],
  evaluatedWords: EvaluatedWord[],
) {
  let position = 0;
  return {
    overrideWordArray: structuredClone(sentences),
    overrideLetterHelperArray: sentences.map(({ chars }) =>
      chars.map((char) => colorCharacter(char, evaluatedWords[position++])),
    ),
  };
}
