import { expect, test } from 'vitest';

import type { UserHomeworkUnit } from './store/types';
import { UnitResultBuilder } from './UnitResultBuilder';

const TEN = '一二三四五六七八九十';
const sentence = { chars: [...TEN] };
const right = { passed: true, nodeArray: [], substitutions: 0, inserts: 0, deletes: 0 };
const twoWrong = { ...right, passed: false, substitutions: 2 };
const evaluation = (dialogIndex: number, sentenceIndex: number, response: object) => ({
  dialogIndex,
  sentenceIndex,
  response,
});

/** Two turns of one role with two sentences, and one of the other between them. */
const dialogs = [
  { role: 1, sentences: [sentence, sentence] },
  { role: 0, sentences: [sentence] },
  { role: 1, sentences: [sentence] },
];

function rebuild(unitType: string, data: unknown, evaluations: object[] | undefined, answer: unknown) {
  const unit = { unitType, data, speechAudioRecognizeResponse: evaluations } as unknown as UserHomeworkUnit;
  const reported = { score: 0.1, answer, files: ['a.wav'] };
  const { answer: rebuilt, ...rest } = UnitResultBuilder.buildUnitResult(unit, reported);
  return { ...rest, answer: typeof rebuilt === 'string' ? JSON.parse(rebuilt) : rebuilt };
}

test('scores a dialogue again, whichever way its answers are filed', () => {
  const evaluations = [
    evaluation(0, 0, twoWrong),
    evaluation(0, 1, right),
    evaluation(2, 0, twoWrong),
    evaluation(2, 0, right),
  ];
  const said = { chars: `${TEN}。`, result: { isOffline: true } };
  const expected = [
    { audioPath: 'a', firstPassed: false, result: twoWrong },
    { audioPath: 'b', firstPassed: true, result: right },
    { audioPath: 'c', firstPassed: true, result: right },
  ];
  for (const places of [
    [0, 1, 3],
    [0, 0, 2],
  ]) {
    const answer = [...'abc'].map((audioPath, index) => ({
      ...said,
      dialogIndex: places[index],
      sentenceIndex: index === 1 ? 1 : 0,
      audioPath,
    }));
    const result = rebuild('POKA1', { practiceRole: 1, dialogs }, evaluations, JSON.stringify(answer));
    expect(result).toMatchObject({ score: 1 - 2 / 30, files: ['a.wav'], answer: expected });
  }
});

test('leaves a sentence that was evaluated at once as it is; one that waits counts as wrong', () => {
  const paragraphs = [1, 2, 3].map(() => ({ sentences: [sentence] }));
  const waiting = { nodeArray: [], wordResultArray: [], accuracyScore: null, isOffline: true };
  const answer = [twoWrong, waiting, waiting].map((result, dialogIndex) => ({
    dialogIndex,
    chars: TEN,
    firstPassed: dialogIndex === 0,
    result,
  }));
  const { answer: rebuilt, score } = rebuild('POKA2', { paragraphs }, [evaluation(1, 0, right)], answer);
  expect(score).toBeCloseTo(1 - 12 / 30);
  expect(rebuilt).toEqual([
    answer[0],
    { dialogIndex: 1, chars: TEN, firstPassed: true, result: right },
    { dialogIndex: 2, chars: TEN },
  ]);
});

test('prefers the recording that was made last', () => {
  const stored = { ...evaluation(0, 0, twoWrong), file: 'first.wav' };
  const again = { dialogIndex: 0, sentenceIndex: 0, chars: TEN, wavFilePath: 'again.wav', result: right };
  const content = { practiceRole: 100, dialogs: dialogs.slice(1, 2) };
  expect(rebuild('POKA1', content, [stored], [again])).toMatchObject({ score: 1 });
  expect(rebuild('POKA3', {}, [stored], again)).toMatchObject({ score: 1 });
});

test('takes the item of a shared content, and leaves out what the service can’t store', () => {
  const item = { practiceRole: 100, dialogs: dialogs.slice(1, 2) };
  const data = JSON.stringify({ singleUnits: [item] });
  const response = { ...right, rawResult: 'a\u0007b' };
  expect(rebuild('POKA1', data, [evaluation(0, 0, response)], 'no JSON')).toMatchObject({
    score: 0,
    answer: [{ firstPassed: true, result: { rawResult: 'ab' } }],
  });
});

test.each([
  ['POKA3', { ...right, deletes: 3 }, 0.7],
  ['POKA3', { ...right, inserts: 12 }, 0],
  ['POKA4', { accuracyScore: 85 }, '0.85'],
  ['POKA4', { accuracyScore: null }, '0.00'],
  ['POKA4', {}, 0],
])('scores the one sentence of %s by its evaluation %j', (unitType, response, score) => {
  const evaluations = [evaluation(0, 0, response), evaluation(0, 0, { accuracyScore: 40 })];
  expect(rebuild(unitType, {}, evaluations, { chars: TEN })).toEqual({
    score,
    files: ['a.wav'],
    answer: { chars: TEN, result: response },
  });
});

test('gives each turn that was spoken freely its text', () => {
  const answer = [{ dialogIndex: 0 }, { dialogIndex: 2, audioPath: 'b' }];
  const evaluations = [evaluation(2, 0, { rawResult: '你好' })];
  expect(rebuild('PSKA1', { practiceRole: 1, dialogs }, evaluations, answer)).toMatchObject({
    score: 0.1,
    answer: [
      { dialogIndex: 0, result: { rawResult: null, sentence: [] } },
      { dialogIndex: 2, audioPath: 'b', result: { rawResult: '你好', sentence: [] } },
    ],
  });
});

test.each([
  ['was evaluated at once', 'POKA1', { dialogs }, undefined],
  ['is not spoken', 'A4', {}, [evaluation(0, 0, right)]],
  ['has no content on the device', 'POKA1', undefined, [evaluation(0, 0, right)]],
])('leaves the result of a unit that %s', (_, unitType, data, evaluations) => {
  const answer = [{ dialogIndex: 0 }];
  expect(rebuild(unitType, data, evaluations, answer)).toEqual({ score: 0.1, files: ['a.wav'], answer });
});
