import type { ItemCode, ItemData, UnitData } from '../../src/screens/course/units/registry';
import type { UnitCode } from '../../src/screens/course/units/types';
import { withoutSigns } from '../../src/services/speech/isSilent';
import type { SpokenSentenceAnswer } from '../../src/services/speech/spokenScore';
import type { AlignmentNode } from '../../src/services/speech/types';
import { recording } from './text';

/** What is handed in by somebody who does an exercise right, and by somebody who doesn't. */
type Answers = { right: unknown; wrong?: unknown };

/** How a sentence was heard: a text that is as long. */
export const heardAs = (
  dialogIndex: number,
  chars: string,
  heard: string,
  audioPath: string,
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

/** One of several choices, of which the exercise hands in this. */
const chosen = <Item>(
  { choices, answer }: { choices: Item[]; answer: number },
  read: (choice?: Item) => unknown,
): Answers => ({ right: read(choices[answer]), wrong: read(choices[answer === 0 ? 1 : 0]) });

/** Words in their order, and with the last two the other way round. */
const inOrder = (words: object[]): Answers => ({
  right: words,
  wrong: [...words.slice(0, -2), ...words.slice(-2).reverse()],
});

/** Of what is only listened to nothing is handed in. */
const nothing = (): Answers => ({ right: null });

type ContentOf<Code extends UnitCode> = Code extends ItemCode ? ItemData<Code> : UnitData<Code>;

/** To the exercises that a class has behind it. */
const ANSWERS: { [Code in UnitCode]?: (content: ContentOf<Code>) => Answers } = {
  A4: ({ initial, final, otherSyllables }) => ({
    right: [initial, final],
    wrong: [initial, otherSyllables?.at(-1)],
  }),
  A5: (content) => chosen(content, (choice) => choice),
  B1: nothing,
  B2: (content) => chosen(content, (choice) => choice?.imagePath),
  B4: (content) => chosen(content, (choice) => choice?.translation),
  D1: nothing,
  D3: ({ sentence }) => inOrder(sentence.words),
  E1: nothing,
  E2: ({ words }) => inOrder(words),
  E3: ({ phrase, sentence: { words } }) => {
    const place = words.findIndex(({ chars }) => chars.join() === phrase.chars.join());
    const answerArray = [null, ...words];
    return { right: { answerArray, selectedIndex: place + 1 }, wrong: { answerArray, selectedIndex: 0 } };
  },
  POCA3: ({ answer }) => ({ right: answer, wrong: !answer }),
  POKA1: ({ dialogs = [], practiceRole }) => {
    const lines = dialogs.flatMap(({ role, sentences = [] }) => sentences.map((said) => ({ role, ...said })));
    return {
      right: lines.flatMap(({ role, chars = [], syllables = [] }, line) => {
        const text = withoutSigns(chars.join(''));
        return role === practiceRole ? heardAs(line, text, text, recording(syllables)) : [];
      }),
    };
  },
};

export const answersTo = (type: UnitCode, content: object): Answers => {
  const answers = ANSWERS[type];
  if (!answers) throw new Error(`${type} has no answer for past homework to show.`);
  return answers(content as never);
};
