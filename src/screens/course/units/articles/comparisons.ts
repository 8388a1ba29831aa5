import { plainApostrophes } from '#/common/utils/apostrophes';
import { trimUnseen } from '#/common/utils/unseen';
import { getIndicesOf } from '#/common/utils/words';

/** Stands between parts as well as a line break does. */
const DIVIDER = '\u0001';

/** A number may stand there, or nothing. */
const withoutReturns = (expected: string) => String(expected ?? '').replaceAll('\r\n', '\n');

const partsOf = (expected: string) =>
  withoutReturns(expected).replaceAll(DIVIDER, '\n').split('\n').map(trimUnseen).filter(Boolean);

/** As the student reads it. */
export const tellParts = (expected: string) => partsOf(expected).join(',');

/** Where each part begins. The longest are looked for first, and no two begin at the same place. */
function findParts(answer: string, expected: string) {
  const parts = partsOf(expected);
  const places = new Map<string, number[]>();
  for (const part of [...new Set(parts)].sort((a, b) => b.length - a.length)) {
    const taken = [...places.values()].flat();
    const found = getIndicesOf(part, answer);
    places.set(
      part,
      found.filter((place) => !taken.includes(place)),
    );
  }
  return parts.map((part) => places.get(part) ?? []);
}

function isInOrder(places: number[][]) {
  let free = 0;
  return places.every((found) => {
    const place = found.find((each) => each >= free);
    free = (place ?? 0) + 1;
    return place !== undefined;
  });
}

/** How free answers are compared with what is expected, by the number that the content has for it. */
const RULES = [
  undefined,
  {
    // What he is told to write is right as well: the divider of the content can't be typed. Nor need he write what nobody
    // sees at the ends of a line.
    isRight: (answer: string, expected: string) => {
      const text = trimUnseen(withoutReturns(expected));
      const lines = text.split('\n').map(trimUnseen).join('\n');
      return [text, lines, tellParts(expected)].includes(answer);
    },
    demand: 'mustEqual',
  },
  {
    isRight: (answer: string, expected: string) => partsOf(expected).includes(answer),
    demand: 'mustEqualArbitrarily',
  },
  {
    isRight: (answer: string, expected: string) =>
      findParts(answer, expected).every(({ length }) => length > 0),
    demand: 'mustInclude',
  },
  {
    isRight: (answer: string, expected: string) => isInOrder(findParts(answer, expected)),
    demand: 'mustIncludeSuccessively',
  },
] as const;

/** By a rule that nobody knows, no answer is right. */
export const isAnswerRight = (answer: string, expected: string, rule: number) =>
  RULES[rule]?.isRight(plainApostrophes(answer), plainApostrophes(expected)) ?? false;

/** The text that tells what a rule demands. */
export const demandOf = (rule: number) => (rule > 0 ? (RULES[rule] ?? RULES[1]).demand : undefined);
