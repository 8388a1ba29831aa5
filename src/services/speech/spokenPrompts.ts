type Turn<Sentence> = { role?: number; sentences?: Sentence[] };

export type SpokenContent<Sentence = object> = {
  /** The role that the student speaks; `ALL_ROLES` for every one. */
  practiceRole?: number;
  dialogs?: Turn<Sentence>[];
  paragraphs?: Turn<Sentence>[];
};

const ALL_ROLES = 100;

/** One thing to say: a sentence, or in PSKA1 a whole turn. */
export type SpokenPrompt<Sentence = object> = {
  /** The number under which the unit's answer holds it. */
  number: number;
  /** Its turn or paragraph, and its place in there: recordings and their evaluations are filed under these. */
  dialogIndex: number;
  sentenceIndex: number;
  isOwn: boolean;
  sentence: Sentence;
};

/**
 * What is said in a unit of several sentences, in order. Sentences are numbered through the whole unit, also those
 * that the student only hears; in PSKA1, where a turn is spoken freely and recorded as one, the turns are.
 */
export function listPrompts<Sentence>(
  unitType: string,
  { dialogs = [], paragraphs = [], practiceRole }: SpokenContent<Sentence>,
): SpokenPrompt<Sentence>[] {
  const isReading = unitType === 'POKA2';
  const prompts = (isReading ? paragraphs : dialogs).flatMap(({ role, sentences = [] }, dialogIndex) =>
    (unitType === 'PSKA1' ? sentences.slice(0, 1) : sentences).map((sentence, sentenceIndex) => ({
      dialogIndex,
      sentenceIndex,
      isOwn: isReading || practiceRole === ALL_ROLES || practiceRole === role,
      sentence,
    })),
  );
  return prompts.map((prompt, position) => ({
    ...prompt,
    number: unitType === 'PSKA1' ? prompt.dialogIndex : position,
  }));
}
