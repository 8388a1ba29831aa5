import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';

import { Button } from '#/components/ui/Button';
import { RootHost } from '#/components/ui/RootHost';
import { openUnit } from '../../../../../test/openUnit';
import type { UnitCode, UnitProps } from '../types';
import { BaseUnit } from './BaseUnit';
import { SubmitUnitBase } from './SubmitUnitBase';

class Exercise extends BaseUnit<object, string> {
  emptyAnswer = '';
  override rightAnswer() {
    return 'right';
  }
  override scoreOf(answer: string) {
    return answer === 'right' ? 1 : 0;
  }
  give(answer: string) {
    act(() => this.report({ answer }));
  }
  override render() {
    return this.currentResult.answer;
  }
}

/** An exercise, and all that it tells, in order. `accepts`: the runner says at once that it has taken a report. */
function open({ accepts = false, ...given }: Partial<UnitProps<object>> & { accepts?: boolean } = {}) {
  const told: unknown[][] = [];
  const tell =
    (what: string) =>
    (...values: unknown[]) =>
      told.push([what, ...values]);
  const ref = createRef<Exercise>();
  const draw = (changes?: object) => (
    <Exercise
      ref={ref}
      data={{}}
      unitType="E2"
      mode={0}
      settings={{}}
      onReportResult={(result) => {
        tell('report')(result);
        if (accepts) view.rerender(draw({ reportResultDone: true }));
      }}
      onCompleted={tell('completed')}
      onResultGenerated={tell('generated')}
      onError={tell('error')}
      {...given}
      {...changes}
    />
  );
  const view = render(draw());
  return { unit: ref.current as Exercise, told };
}

const none = { score: 0, answer: null };
const wrong = { score: 0, answer: 'wrong' };
const right = { score: 1, answer: 'right' };
const generated = (result: object, tries: number) => ['generated', result, tries, 'E2'];

// What a runner hears of a wrong answer and of a right one after it.
test.each<[string, Parameters<typeof open>[0], unknown[][], unknown[][]]>([
  [
    'practice, in a runner that takes every result',
    { mode: 0 },
    [['report', wrong], ['completed', wrong], generated(wrong, 1)],
    [['report', right], ['completed', right], generated(right, 2)],
  ],
  [
    'practice, in a runner that takes the first result',
    { mode: 0, accepts: true },
    [['report', wrong], ['completed', wrong], generated(wrong, 1)],
    [['completed', wrong], generated(wrong, 2)],
  ],
  [
    'practice, opened with its result taken',
    { mode: 0, reportResultDone: true },
    [['completed', none], generated(none, 1)],
    [['completed', none], generated(none, 2)],
  ],
  [
    'a test: every answer is reported, and none is kept for the count of tries',
    { mode: 1 },
    [['report', wrong], ['completed', wrong], generated(none, 1)],
    [['report', right], ['completed', right], generated(none, 2)],
  ],
])('%s', (_, props, first, second) => {
  const { unit, told } = open(props);
  unit.give('wrong');
  expect(told.splice(0)).toEqual(first);
  unit.give('right');
  expect(told).toEqual(second);
});

test('a runner without callbacks is no error, and finds the one reported record in all of them', () => {
  const silent = { onReportResult: undefined, onCompleted: undefined, onResultGenerated: undefined };
  open(silent).unit.give('right');

  const { unit, told } = open();
  unit.give('right');
  expect(new Set(told.map(([, result]) => result)).size).toBe(1);
});

test.each([
  // mode, answer switched on, result taken: read-only, marks, closed
  [0, false, false, false, false, false],
  [0, false, true, false, true, true],
  [0, true, false, true, false, true],
  [0, true, true, true, true, true],
  [1, false, false, false, false, false],
  [1, true, true, true, false, true],
  [2, false, false, true, true, true],
] as const)(
  'mode %i, answer visible: %s, taken: %s',
  (mode, answerVisible, reportResultDone, ...expected) => {
    const { unit } = open({ mode, settings: { answerVisible }, reportResultDone, result: wrong });
    expect([unit.isReadonly, unit.showRightOrWrong, unit.isClosed]).toEqual(expected);
    expect(unit.currentResult).toMatchObject(answerVisible ? right : wrong);
  },
);

test.each<[UnitCode, UnitCode, boolean, boolean, boolean]>([
  // reported as, judged by a teacher, spoken, may be covered as a whole
  ['A6', 'A5', false, false, true],
  ['POCX4', 'POCA1', false, false, true],
  ['POKA3', 'POKA3', false, true, true],
  ['POKA4', 'POKA4', false, false, true],
  ['PSKA1', 'PSKA1', true, true, true],
  ['PSAC2', 'PSAC2', true, false, false],
])('%s is reported as %s', (unitType, ...expected) => {
  const { unit } = open({ unitType });
  const kind = [unit.unitType, unit.isSubjective, unit.isSpokenOrReadingUnit, unit.supportOverallReadonly];
  expect(kind).toEqual(expected);
});

test('only errors with a message are told', () => {
  const { unit, told } = open();
  const refused = { message: 'refused', code: -1 };
  for (const error of ['', null, undefined, {}, { message: '' }, 'no microphone', refused])
    unit.displayError(error);
  expect(told).toEqual([
    ['error', { message: 'no microphone' }],
    ['error', refused],
  ]);
});

test('what is heard of a recording that was thrown away does not count, until the next one begins', () => {
  vi.useFakeTimers();
  const { unit } = open();
  const heard = (what: () => void) => {
    vi.advanceTimersByTime(5);
    what();
    return unit.isInResetting;
  };
  const onDone = vi.fn();
  expect(heard(() => unit.resetScreen())).toBe(false);
  expect(heard(() => unit.setLastRecordDate())).toBe(false);
  expect(heard(() => unit.resetScreen(onDone))).toBe(true);
  expect(heard(() => unit.setLastRecordDate())).toBe(false);
  expect(onDone).toHaveBeenCalledOnce();
});

test('a cover lies over the exercise, not over what a page of items shows above it', () => {
  const onPress = vi.fn();
  const words = ['我', '来'].map((text) => ({ chars: [text] }));
  const unit = openUnit('E2', {
    data: { words },
    mode: 2,
    result: { score: 1, answer: words },
    renderMultiTop: () => <Button title="Fold" onPress={onPress} />,
  });
  unit.tap('我');
  expect(unit.getAllByText('我').filter((text) => !text.closest('[aria-hidden=true]'))).toHaveLength(1);
  fireEvent.click(screen.getByText('Fold'));
  expect(onPress).toHaveBeenCalledOnce();
});

test('who hands in with something missing is asked first', () => {
  vi.useFakeTimers();
  const submitted = vi.fn();
  class Questions extends SubmitUnitBase<object, string[]> {
    emptyAnswer = ['', ''];
    _answerIsEnd() {
      return !this.userResult.answer.includes('');
    }
    _renderBody() {
      return <Button title="Answer" onPress={() => this.keep({ answer: ['a', 'b'] })} />;
    }
  }
  render(<Questions data={{}} unitType="POCX2" mode={1} settings={{}} onReportResult={submitted} />, {
    wrapper: RootHost,
  });
  const press = (...names: string[]) => {
    for (const name of names) fireEvent.click(screen.getByText(name));
    act(() => vi.advanceTimersByTime(500));
    return submitted.mock.calls.length;
  };
  expect(press('Submit', 'Cancel')).toBe(0);
  expect(press('Submit', 'OK')).toBe(1);
  expect(press('Answer', 'Submit')).toBe(2);
  expect(submitted).toHaveBeenLastCalledWith({ score: undefined, files: undefined, answer: ['a', 'b'] });
});
