import { isSpoken, type Spoken, spokenIn } from '#/common/utils/units';
import { isRecord, removeSepcialUnicode } from '#/common/utils/values';
import { freeResultOf } from '#/services/recording/answers';
import { type Line, listLines, type SpokenContent } from '#/services/recording/lines';
import {
  type SpokenSentenceAnswer,
  scoreSentence,
  scoreSpoken,
  scoreWord,
} from '#/services/speech/spokenScore';
import type { RecognitionResult } from '#/services/speech/types';
import { readContent } from './readContent';
import type { StoredEvaluation, UserHomeworkUnit } from './store/types';

/** What an exercise reports of the student's work, and gets back when it is opened again. */
export type UnitResult = {
  /** 1 is fully right. Some exercises tell a text such as "0.67"; where a teacher judges there is none. */
  score?: number | string | null;
  /** On its way to the service it becomes JSON text. */
  answer?: unknown;
  /** Recordings and drawings. */
  files?: string[] | null;
  /** Which exercise of a composite one it belongs to. */
  childUnitIndex?: number;
  startOn?: unknown;
  endOn?: unknown;
};

type Evaluation = Partial<RecognitionResult> & { error?: unknown };
type Rebuilt = Pick<UnitResult, 'answer' | 'score'>;

/** Reads what the service keeps as JSON text. What can't be read is left out: whoever asked goes on without it. */
export function parse(text: unknown): unknown {
  if (typeof text !== 'string') return text;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** What the unit shows. Several units may share one content, each with an item of it. */
function getContent({ data, childUnitIndex }: UserHomeworkUnit): SpokenContent {
  const content = readContent(parse(data));
  if (!isRecord(content)) return {};
  return (Array.isArray(content.singleUnits) ? content.singleUnits[childUnitIndex ?? 0] : content) ?? {};
}

const toText = (answer: unknown) => JSON.stringify(removeSepcialUnicode(answer));

/** Tells an evaluation from what a unit notes for a recording that waits for one. */
const isEvaluated = ({ passed, rawResult, error }: Evaluation) =>
  [passed, rawResult, error].some((value) => value !== undefined && value !== null);

/**
 * What an answer's recording was found to be. A stored evaluation counts, unless the student has spoken again since
 * and was evaluated at once.
 */
function findEvaluation(
  reported: SpokenSentenceAnswer | undefined,
  stored: StoredEvaluation | undefined,
): Evaluation | undefined {
  const own = (reported?.result ?? {}) as Evaluation;
  const isOutdated = stored && isEvaluated(own) && stored.file !== reported?.wavFilePath;
  if (stored && !isOutdated) return stored.response as Evaluation;
  return isEvaluated(own) ? own : undefined;
}

/** The unit's own answer to each line. Answers are filed by number; those that can't be, by turn and sentence. */
function matchAnswers(answers: SpokenSentenceAnswer[], lines: Line[]) {
  const has = ({ dialogIndex, sentenceIndex }: SpokenSentenceAnswer, turn: number, line: Line) =>
    dialogIndex === turn && (sentenceIndex ?? line.sentenceIndex) === line.sentenceIndex;
  const isNumbered = answers.every((answer) => lines.some((line) => has(answer, line.number, line)));
  return (line: Line) =>
    answers.find((answer) => has(answer, isNumbered ? line.number : line.dialogIndex, line));
}

type Sentence = { reported?: SpokenSentenceAnswer; evaluation?: Evaluation };

/** What the student was to say, each with what was reported of it and its evaluation. */
function listSentences(
  unit: UserHomeworkUnit,
  reported: unknown,
  evaluations: StoredEvaluation[],
): Sentence[] {
  const lines = listLines(unit.unitType, getContent(unit));
  const findAnswer = matchAnswers(Array.isArray(reported) ? reported : [], lines);
  return lines
    .filter(({ isOwn }) => isOwn)
    .map((line) => {
      const reported = findAnswer(line);
      const stored = evaluations.findLast(
        ({ dialogIndex, sentenceIndex = 0 }) =>
          dialogIndex === line.dialogIndex && sentenceIndex === line.sentenceIndex,
      );
      return { reported, evaluation: findEvaluation(reported, stored) };
    });
}

/** Nothing when the unit's content isn't at hand: its own report stays. */
function scoreSentences(sentences: Sentence[]): Rebuilt {
  if (sentences.length === 0) return {};
  const answers = sentences.map(({ reported = {}, evaluation }): SpokenSentenceAnswer => {
    if (evaluation === reported.result) return reported;
    const { firstPassed, result, ...rest } = reported;
    return evaluation ? { ...rest, firstPassed: evaluation.passed === true, result: evaluation } : rest;
  });
  return { answer: toText(answers), score: scoreSpoken(answers) };
}

type Rebuild = (unit: UserHomeworkUnit, reported: unknown, evaluations: StoredEvaluation[]) => Rebuilt;

/** Of a unit with one thing to say. */
const rebuildBy =
  (score: (answer: SpokenSentenceAnswer) => UnitResult['score']): Rebuild =>
  (_unit, reported, [first]) => {
    const said = reported as SpokenSentenceAnswer;
    const answer = { ...said, result: findEvaluation(said, first) };
    return { answer: toText(answer), score: score(answer) };
  };

/** How each kind of unit makes its result from the evaluations; as the unit itself does when it is online. */
const rebuilds: Record<Spoken, Rebuild> = {
  dialogue: (...of) => scoreSentences(listSentences(...of)),
  text: (...of) => scoreSentences(listSentences(...of)),
  sentence: rebuildBy(scoreSentence),
  word: rebuildBy(scoreWord),
  // Its score is a teacher's matter.
  'free dialogue': (...of) => {
    const answers = listSentences(...of).map(({ reported, evaluation }) => ({
      ...reported,
      result: freeResultOf(evaluation),
    }));
    return answers.length > 0 ? { answer: toText(answers) } : {};
  },
};

/** The result of a unit whose recordings were evaluated after the unit had reported it. */
export const UnitResultBuilder = {
  buildUnitResult(unit: UserHomeworkUnit | undefined, unitResult: UnitResult): UnitResult {
    const evaluations = unit?.speechAudioRecognizeResponse;
    const spoken = spokenIn(unit?.unitType);
    if (!unit || !evaluations || !spoken) return { ...unitResult };
    return { ...unitResult, ...rebuilds[spoken](unit, parse(unitResult.answer) ?? [], evaluations) };
  },

  /** Whether a unit's result should wait for its evaluations while there is a network. */
  requireOnlineIfPossible: isSpoken,
};
