import { Logger } from '#/common/Logger';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { pinyin } from '#/platform/pinyin';
import { t } from '#/translations';
import { withoutSigns } from './isSilent';
import { LevenshteinAligner } from './LevenshteinAligner';
import { type Reference, readReference, type Syllables } from './readReference';
import { AzureEnums, i18nKey } from './speechEnums';
import type { AlignmentNode, RecognitionResult, SpeechResultOutcome, WordResult } from './types';

const { None, Mispronunciation, Omission } = AzureEnums.WordErrorType;

const NUMERALS = '零一二三四五六七八九';

/** Digits are compared by their numerals. */
const toNumeral = (character: string) =>
  character >= '0' && character <= '9' ? NUMERALS.charAt(Number(character)) : character;

const readingsOf = (character: string) => pinyin.readings(toNumeral(character)).map(convertToPinyin);

/**
 * For each row of the reference, the heard characters that count as the one there: the same character, or one
 * with the same reading. Tones have to agree.
 */
function findEquivalents({ text, syllables }: Reference, heard: string): Set<string>[] {
  // By reading, and by the character itself behind an "=".
  const heardAs = new Map<string, string[]>();
  for (const character of new Set(heard.toLowerCase().split('')))
    for (const key of [`=${toNumeral(character)}`, ...readingsOf(character)])
      heardAs.set(key, [...(heardAs.get(key) ?? []), character]);

  return text
    .toLowerCase()
    .split('')
    .map((character, place) => {
      const syllable = syllables[place];
      const isGiven = syllable !== undefined && !/^\d$/.test(syllable);
      const readings = isGiven ? [convertToPinyin(syllable)] : readingsOf(syllable ?? character);
      return new Set([`=${toNumeral(character)}`, ...readings].flatMap((key) => heardAs.get(key) ?? []));
    });
}

/** The steps from the reference to what was heard. */
function align(reference: Reference, heard: string): AlignmentNode[] {
  // Every character meets every one of the other text: this is looked up beforehand, for speed.
  const equivalents = findEquivalents(reference, heard);
  const steps = new LevenshteinAligner()
    .set('matchCost', (_from, to, row) => (equivalents[row - 1]?.has(to) ? 0 : 1))
    .set('_matchType', (_from, to, row) => (equivalents[row - 1]?.has(to) ? 'M' : 'S'))
    .process(reference.text, heard)
    .reconstructPath();
  steps.forEach(({ op, i }, index) => {
    // Services write 花 for a spoken 花儿: the 儿 was said all the same.
    if (op === 'D' && reference.erhua.has(i) && steps[index - 1]?.op === 'M')
      steps[index] = { i, j: i, op: 'M', letter: '儿', from: '儿', to: '儿' };
  });
  return steps;
}

/** Puts each punctuation mark directly behind the character that it follows in the reference. */
function addPunctuation(steps: AlignmentNode[], { marks }: Reference): AlignmentNode[] {
  const marksAfter = (count: number) =>
    marks
      .filter(({ after }) => after === count)
      .map(({ letter, position }): AlignmentNode => {
        return { i: position, op: 'M', letter, from: letter, to: letter };
      });
  return [
    ...marksAfter(0),
    ...steps.flatMap((step) => (step.op === 'I' ? [step] : [step, ...marksAfter(step.i + 1)])),
  ];
}

const ERROR_TYPES = { M: None, S: Mispronunciation, D: Omission };

/** One entry for each character of the reference. What was said besides stands at its neighbour. */
function describeWords(steps: AlignmentNode[]): WordResult[] {
  const words: WordResult[] = [];
  let saidBefore = '';
  for (const step of steps) {
    const last = words.at(-1);
    if (step.op !== 'I') {
      const score = step.op === 'M' ? 100 : 0;
      words.push({
        word: step.op === 'D' ? step.letter : step.from,
        pronScore: score,
        accuracyScore: score,
        errorType: ERROR_TYPES[step.op],
        phonemes: '',
        previousInsertedWord: last ? '' : saidBefore,
        nextInsertedWord: '',
      });
    } else if (last) last.nextInsertedWord += step.letter;
    else saidBefore += step.letter;
  }
  return words;
}

function compare(recognised: string, referenceText: string, syllables?: Syllables | null): RecognitionResult {
  const reference = readReference(referenceText, syllables);
  const heard = withoutSigns(recognised);
  const steps = align(reference, heard);
  const count = (op: AlignmentNode['op']) => steps.filter((step) => step.op === op).length;
  const matches = count('M');
  const substitutions = count('S');
  const inserts = count('I');
  const deletes = count('D');
  const expected = matches + substitutions + deletes;
  return {
    passed: substitutions + inserts + deletes === 0,
    accuracyScore: expected && (matches / expected) * 100,
    pronScore: 0,
    fluencyScore: 0,
    completionScore: 0,
    wordResultArray: describeWords(steps),
    resultWordArray: [],
    referenceTextWordArray: [],
    notPassedWordIndexDic: {},
    rawResult: heard && recognised,
    passedWordCount: matches,
    wholeWordCount: matches + substitutions + inserts,
    referenceText,
    nodeArray: addPunctuation(steps, reference),
    matches,
    substitutions,
    inserts,
    deletes,
  };
}

/**
 * Judges a recording by the text that a speech service heard in it. The syllables are those of the reference,
 * one for each of its places, punctuation included.
 */
export function handleCommonRecognitionResult(
  recognised: string,
  referenceText: string,
  syllables?: Syllables | null,
): SpeechResultOutcome {
  try {
    return { shouldResolve: true, rejectMessage: '', result: compare(recognised, referenceText, syllables) };
  } catch (error) {
    Logger.log(error);
    return { shouldResolve: false, rejectMessage: t(`${i18nKey}:ServerError`), result: {} };
  }
}
