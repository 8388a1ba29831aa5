import type { UnitData } from '../../src/screens/course/units/registry';
import type { UnitCode } from '../../src/screens/course/units/types';
import type { SpokenSentenceAnswer } from '../../src/services/speech/spokenScore';
import type { AlignmentNode } from '../../src/services/speech/types';

/** How a sentence was heard: a text that is as long. */
export const heardAs = (
  dialogIndex: number,
  chars: string,
  heard = chars,
  audioPath?: string,
): SpokenSentenceAnswer => {
  const nodeArray = [...chars].map((from, i): AlignmentNode => {
    const to = heard.charAt(i);
    return from === to ? { op: 'M', i, j: i, letter: from, from, to } : { op: 'S', i, j: i, from, to };
  });
  const substitutions = nodeArray.filter(({ op }) => op === 'S').length;
  const passed = substitutions === 0;
  return {
    dialogIndex,
    chars,
    audioPath,
    firstPassed: passed,
    result: {
      ...{ passed, rawResult: heard, nodeArray, substitutions, inserts: 0, deletes: 0 },
      wholeWordCount: heard.length,
    },
  };
};

/** What is handed in by somebody who does an exercise right and, where past homework went wrong, by somebody who doesn't. */
type Answers = { right: unknown; wrong?: unknown };

/** Words in their order, and with the last two the other way round. */
const inOrder = (words: object[]): Answers => ({
  right: words,
  wrong: [...words.slice(0, -2), ...words.slice(-2).reverse()],
});

/** Where nothing is asked, nothing is handed in. */
const nothing = (): Answers => ({ right: null });

/** To the exercises that a class has behind it. */
const ANSWERS: { [Code in UnitCode]?: (content: UnitData<Code>) => Answers } = {
  A4: ({ initial, final, otherSyllables }) => ({
    right: [initial, final],
    wrong: [initial, otherSyllables?.at(-1)],
  }),
  A5: ({ choices, answer }) => ({ right: choices[answer], wrong: choices.find((_, i) => i !== answer) }),
  B1: nothing,
  B2: ({ choices, answer }) => ({ right: choices[answer]?.imagePath }),
  B4: ({ choices, answer }) => ({ right: choices[answer]?.translation }),
  D1: nothing,
  D3: ({ sentence }) => inOrder(sentence.words),
  E1: nothing,
  E2: ({ words }) => inOrder(words),
  E3: ({ phrase, sentence: { words } }) => {
    const place = words.findIndex(({ chars }) => chars.join() === phrase.chars.join());
    return { right: { answerArray: [null, ...words], selectedIndex: place + 1 } };
  },
};

export const answersTo = (type: UnitCode, content: object): Answers => {
  const answers = ANSWERS[type];
  if (!answers) throw new Error(`${type} has no answer for past homework to show.`);
  return answers(content as never);
};
