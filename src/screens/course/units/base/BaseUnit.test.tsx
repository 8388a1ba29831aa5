import { expect, test } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';
import type { RunnerProps, UnitResult } from '../types';

const word = (text: string) => ({ chars: [...text] });
const [i, love, tea] = ['我', '爱', '茶'].map(word);
const data = { words: [i, love, tea] as ReturnType<typeof word>[] };

const right: UnitResult = { score: 1, answer: [i, love, tea] };
const wrong: UnitResult = { score: 0, answer: [i, tea, love] };
const none: UnitResult = { score: 0, answer: null };

// A wrong answer, then the right one: what the runner hears.
const stories: [
  string,
  Partial<Omit<RunnerProps, 'data' | 'result'>> & { accepts?: boolean },
  Record<string, unknown[]>,
][] = [
  [
    'practice, in a runner that takes every result',
    { mode: 0 },
    {
      reported: [wrong, right],
      completed: [wrong, right],
      tries: [
        [wrong, 1, 'E2'],
        [right, 2, 'E2'],
      ],
    },
  ],
  [
    'practice, once a result is taken',
    { mode: 0, accepts: true },
    {
      reported: [wrong],
      completed: [wrong, wrong],
      tries: [
        [wrong, 1, 'E2'],
        [wrong, 2, 'E2'],
      ],
    },
  ],
  [
    'opened with its result taken',
    { mode: 0, reportResultDone: true },
    {
      reported: [],
      completed: [none, none],
      tries: [
        [none, 1, 'E2'],
        [none, 2, 'E2'],
      ],
    },
  ],
  [
    'test',
    { mode: 1 },
    {
      reported: [wrong, right],
      completed: [wrong, right],
      tries: [
        [none, 1, 'E2'],
        [none, 2, 'E2'],
      ],
    },
  ],
];

test.each(stories)('%s', (_, props, expected) => {
  const unit = openUnit('E2', { data, ...props });
  unit.tap('我', '茶', '爱');
  unit.tap('茶', '爱', '爱', '茶');
  const { reported, completed, tries } = unit;
  expect({ reported, completed, tries }).toEqual(expected);
});

test('a stored answer is shown again and takes no taps, nor does the right one', () => {
  const unit = openUnit('E2', { data, mode: 2, result: wrong });
  unit.tap('茶');
  expect(unit.reported).toEqual([]);
});
