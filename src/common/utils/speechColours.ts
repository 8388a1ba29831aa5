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

export type ColouredCharacter = Pick<
  EvaluatedWord,
  'accuracyScore' | 'previousInsertedWord' | 'nextInsertedWord'
> & {
  char: string;
  pinyin?: string;
  /** The entry of `UnitStyles` that colours the character. */
  colorKind: keyof typeof UnitStyles;
};

function chooseColour(errorType: string): ColouredCharacter['colorKind'] {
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
function colourCharacter(char: string, evaluated: EvaluatedWord | undefined): ColouredCharacter {
  return {
    char,
    colorKind: chooseColour(evaluated?.errorType ?? 'omission'),
    accuracyScore: evaluated?.accuracyScore,
    previousInsertedWord: evaluated?.previousInsertedWord,
    nextInsertedWord: evaluated?.nextInsertedWord,
  };
}

export function parseSpeechTestResultForWordComponent(
  evaluatedWords: EvaluatedWord[] | null | undefined,
  pinyins: string[],
): ColouredCharacter[] {
  return (evaluatedWords ?? []).map((evaluated, index) => ({
    ...colourCharacter(evaluated.word, evaluated),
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
      chars.map((char) => colourCharacter(char, evaluatedWords[position++])),
    ),
  };
}
