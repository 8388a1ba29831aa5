import { HOMEWORK_RESULT_GRADE } from '#/common/Constants';
import { colors as speech } from '#/components/speech/colors';
import { countSpoken, getWrongChars, type SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import { colors } from './colors';

/** A share of characters in whole steps, halves rounded up. Counted, not reckoned with fractions, which miss halves. */
const share = (chars: number, total: number, steps: number) =>
  total ? Math.round((steps * chars) / total) : 0;

/** How much of all that was to be said was right, in percent. */
export function percentOf(answers: SpokenSentenceAnswer[]): number {
  const { totalChars, wrongChars } = countSpoken(answers);
  return share(totalChars - wrongChars, totalChars, 100);
}

/** What the mistakes of a sentence cost, in percent of `total` characters: before the point and behind it. */
export function deductionOf(answer: SpokenSentenceAnswer, total: number): [whole: string, decimal: string] {
  const tenths = share(getWrongChars(answer).wrongChars, total, 1000);
  return [`${tenths > 0 ? '-' : ''}${Math.trunc(tenths / 10)}`, `.${tenths % 10}`];
}

const { PERFECT, EXCELLENT, GOOD, PITY } = HOMEWORK_RESULT_GRADE;
const { pity, good, perfect } = colors.grade;

const GRADES = [
  { from: 100, text: PERFECT, color: perfect, scoreColor: speech.score },
  { from: 90, text: EXCELLENT, color: good, scoreColor: speech.score },
  { from: 70, text: GOOD, color: good, scoreColor: speech.score },
];
const LOWEST = { text: PITY, color: pity, scoreColor: speech.lowScore };

export const gradeOf = (percent: number) => GRADES.find(({ from }) => percent >= from) ?? LOWEST;
