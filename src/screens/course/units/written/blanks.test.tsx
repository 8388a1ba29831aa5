import { act, fireEvent, screen } from '@testing-library/react';
import { expect, type Mock, test, vi } from 'vitest';

import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { files } from '#/platform/files';
import { system } from '#/platform/system';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { answerInSheet } from '../../../../../test/answerInSheet';
import { drawOnPage } from '../../../../../test/drawOnPage';
import { openUnit } from '../../../../../test/openUnit';
import type { UnitResult } from '../types';

const line = (text: string) => ({ chars: [...text] });
const text = (...lines: string[]) => ({ content: { sentences: [line(lines.join('\n'))] } });
const dialogue = (...lines: string[]) => ({ sentences: lines.map(line) });

const fields = () => screen.getAllByRole<HTMLInputElement>('textbox');
const shown = () => fields().map(({ value }) => value);
/** Writes into the fields from the first one on, and leaves each. */
const write = (...texts: string[]) => {
  for (const [i, value] of texts.entries()) {
    const field = fields()[i] as HTMLInputElement;
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
  }
};

test('where nobody keeps drafts, a text is judged when its last blank is left, and the right answers give way to what was written', () => {
  const unit = openUnit('POBA1', {
    data: text('\\i{北京@北平}', '', '\\i{a}和\\i{b}', ''),
    accepts: true,
  });
  write('北平', 'a');
  expect(unit.reported).toEqual([]);
  write('北平', 'a', 'c');
  expect(unit.reported).toEqual([{ score: 0, answer: [['北平'], [], ['a', 'c'], []] }]);

  write('北平', 'a', '');
  unit.change({ settings: { answerVisible: true } });
  expect(shown()).toEqual(['北京', 'a', 'b']);
  expect(screen.getAllByLabelText('Right')).toHaveLength(3);
  unit.change({ settings: { answerVisible: false } });
  expect(shown()).toEqual(['北平', 'a', '']);
});

/** What is to be handed in by "Continue", after each change. */
const draftsOf = (onDraftChange: Mock<(draft: UnitResult | null) => void>) =>
  onDraftChange.mock.calls.map(([draft]) => draft && [draft.answer].flat(2));

test.each([
  ['POBA1', text('\\i{a}和\\i{b}')],
  ['PSBA6', { phrases: ['喝', '吃'].map(line) }],
] as const)(
  '%s: who only leaves the last field can mend an earlier one, and hands in when he wants',
  (code, data) => {
    const onDraftChange = vi.fn();
    const unit = openUnit(code, { data, onDraftChange });
    write('x', 'b');
    expect(draftsOf(onDraftChange)).toEqual([null, ['x', 'b']]);
    const [first] = fields() as [HTMLInputElement];
    act(() => first.focus());
    for (const value of ['', 'a']) fireEvent.change(first, { target: { value } });
    // Each call draws the whole exercise.
    expect(draftsOf(onDraftChange)).toEqual([null, ['x', 'b'], null]);
    expect(unit.reported).toEqual([]);
    fireEvent.keyDown(first, { key: 'Enter' });
    expect(unit.reported.map(({ answer }) => [answer].flat(2))).toEqual([['a', 'b']]);
    // The right answer is offered after some tries, however they ended.
    expect(unit.tries).toHaveLength(2);
  },
);

test('a field in which somebody writes is left, too, when its exercise goes', () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('POBA1', { data: text('\\i{a}'), onDraftChange });
  const [field] = fields() as [HTMLInputElement];
  act(() => field.focus());
  fireEvent.change(field, { target: { value: 'a ' } });
  unit.unmount();
  expect(draftsOf(onDraftChange)).toEqual([['a']]);
});

test.each([
  ['POBA1', text('\\i{a}')],
  ['PSBA6', { phrases: ['喝'].map(line) }],
  ['POBA2', { content: { number: 1 } }],
] as const)('%s: an answer that has been emptied since no longer counts', (code, data) => {
  const onDraftChange = vi.fn();
  openUnit(code, { data, onDraftChange });
  write('a');
  expect(onDraftChange).not.toHaveBeenCalledWith(null);
  write('');
  expect(onDraftChange).toHaveBeenLastCalledWith(null);
});

test('who puts the sheet of a blank away can mend another one, and hands in with "Send"', () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('POBA1', { data: text('\\p{a}和\\p{b}'), onDraftChange });
  answerInSheet(/Please/, 'b', 'leave');
  answerInSheet(/Please/, 'x', 'leave');
  expect(onDraftChange).toHaveBeenLastCalledWith({ score: 0, answer: [['x', 'b']] });
  expect([unit.reported, unit.tries]).toEqual([[], []]);
  answerInSheet(/x/, 'a');
  expect(unit.reported).toEqual([{ score: 1, answer: [['a', 'b']] }]);
});

test('a blank that nobody sees makes no right answer wrong, and else stays', () => {
  const unit = openUnit('POBA1', { data: text('\\i{a cup}\\p{of}\\i{tea}') });
  answerInSheet(/Please/, ' of ');
  write('a ', ' ');
  expect(shown()).toEqual(['a ', ' ']);
  write('a cup　', 'tea ');
  expect(unit.reported.at(-1)).toEqual({ score: 1, answer: [['a cup', 'of', 'tea']] });
  unit.unmount();
  // What was judged before is shown as it was.
  openUnit('POBA1', { data: text('\\i{a}'), mode: 2, result: { score: 0, answer: [['a ']] } });
  expect(screen.queryByLabelText('Wrong')).not.toBeNull();
});

test.runIf(system.isBrowser)('who listens again or looks into another window has not left his answer', () => {
  const data = { article: { audioPath: '~/a.mp3' }, singleUnits: [text('我\\i{喜欢}喝茶')] };
  const unit = openUnit('POBC1', { data });
  const [field] = fields() as [HTMLInputElement];
  act(() => field.focus());
  fireEvent.change(field, { target: { value: '喜' } });
  // Then the page has lost the focus, but not the field.
  fireEvent.blur(field);
  for (const name of ['Play', 'Pause']) {
    const button = screen.getByRole('button', { name });
    expect(fireEvent.mouseDown(button)).toBe(false);
    fireEvent.click(button);
  }
  const slider = screen.getByRole('slider');
  act(() => slider.focus());
  fireEvent.blur(slider);
  expect(unit.reported).toEqual([]);
  act(() => slider.blur());
  expect(unit.reported).toHaveLength(1);
});

test.each([
  // What is typed may still become the right answer,
  ['POBA1', '\\i{喝茶}', []],
  ['POBA1', '\\i{喝茶 }', []],
  ['POBA1', '\\i{十八@18}', []],
  // or is one as it stands,
  ['POBA1', '\\i{喝茶@cha}', [[['he cha']]]],
  // or no Chinese is expected at all,
  ['POBA1', '\\i{hē chá}', [[['he cha']]]],
  // or what is expected is a hint only.
  ['PSBA1', '\\i{喝茶}', [[['he cha']]]],
] as const)(
  '%s, %s: the return key leaves the blank, or words are offered first',
  async (code, line, sent) => {
    PYIMEManager.enableIME(true);
    const unit = openUnit(code, { data: text(line) });
    const [field] = fields() as [HTMLInputElement];
    const end = async (value: string) => {
      fireEvent.change(field, { target: { value } });
      await vi.waitFor(() => expect(PYIMEManager.candidates().length > 0).toBe(value === 'he cha'));
      fireEvent.keyDown(field, { key: 'Enter' });
      await act(() => new Promise((resolve) => setTimeout(resolve)));
    };
    act(() => field.focus());
    await end('he cha');
    expect(unit.reported.map(({ answer }) => answer)).toEqual(sent);
    act(() => field.focus());
    await end('喝茶');
    expect(unit.reported.at(-1)?.answer).toEqual([['喝茶']]);
    PYIMEManager.enableIME(false);
  },
);

test('a mistyped mark is no blank: there is a way on, and in a review the text can be read', () => {
  const onContinue = vi.fn();
  const data = text('我喝\\i4|茶}。');
  const unit = openUnit('POBA1', { data, onContinue });
  unit.tap('Continue');
  expect(onContinue).toHaveBeenCalledOnce();
  unit.unmount();
  expect(openUnit('POBA1', { data, mode: 2 }).container.textContent).toContain('我喝');
});

test.each(['POBA1', 'PSBC1'] as const)(
  '%s: a drawing is sent, and handed in when one goes on',
  async (code) => {
    vi.spyOn(files, 'writeBase64').mockResolvedValue();
    vi.spyOn(HomeworkOfflineProcessor, 'uploadFile').mockImplementation((...call) =>
      call[4]({ virtualPath: '~/fs/1.png' }),
    );
    const onDraftChange = vi.fn();
    const unit = openUnit(code, { data: text('他在\\w{2}。'), onDraftChange });
    unit.tap('Hand Write');
    drawOnPage('AAAA');
    unit.tap('Save');
    await vi.waitFor(() =>
      expect(onDraftChange).toHaveBeenLastCalledWith(
        expect.objectContaining({ answer: [['@files@~/fs/1.png']] }),
      ),
    );
    // Perhaps there is another one to come.
    expect(unit.reported).toEqual([]);
    fireEvent.click(screen.getByRole('button', { name: 'Remove the drawing' }));
    expect(onDraftChange).toHaveBeenLastCalledWith(null);
  },
);

test('blanks in the examples of a dialogue ask for nothing', () => {
  const unit = openUnit('POBB1', {
    data: { exampleSentences: [line('\\i{x}')], ...dialogue('你好', '\\i{a@b}') },
  });
  write('', 'b');
  expect(unit.reported).toEqual([{ score: 1, answer: [[], ['b']] }]);
});

test.each(['PSBA2', 'PSBA3', 'PSBA4', 'PSBB1'] as const)(
  '%s: each answer comes back to its blank, and changing one hands in all',
  (code) => {
    const lines = ['\\i{}', '你好', '\\i{}和\\i{}'].map(line);
    const data = { sentences: lines, content: { sentences: lines }, phrases: [] };
    const unit = openUnit(code, { data, result: { score: null, answer: ['一', '二', '三'] } });
    expect(shown()).toEqual(['一', '二', '三']);
    write('四');
    expect(unit.reported).toEqual([{ answer: ['四', '二', '三'] }]);
  },
);

test('PSBA2: what is written in the second sheet stays there, and all phrases are needed', () => {
  const unit = openUnit('PSBA2', {
    data: {
      content: { sentences: [line('\\p{}，\\p{}')] },
      phrases: [line('好'), line('你好')],
    },
  });
  const writeInSheet = (place: number, value: string) => {
    fireEvent.click(screen.getAllByRole('button', { name: /\S/ })[place] as HTMLElement);
    fireEvent.change(screen.getByRole('textbox'), { target: { value } });
    fireEvent.click(screen.getByRole('button', { name: 'Send' }));
  };
  writeInSheet(1, '你好');
  writeInSheet(0, '再见');
  screen.getByText("Your answer must contain the phrase '你好'.");
  expect(unit.reported).toEqual([]);
  writeInSheet(0, '很好');
  expect(unit.reported).toEqual([{ answer: ['很好', '你好'] }]);
});

test('PSBA3: each blank needs its own phrase, unless several are right', () => {
  const unit = openUnit('PSBA3', { data: dialogue('\\i{a@b}', '\\i{和，一起}') });
  expect(fields().map(({ placeholder }) => placeholder)).toEqual(['(a,b)', '(和，一起)']);
  write('c', '一起');
  screen.getByText("The 2nd sentence must contain the phrase '和，一起'.");
  expect(unit.reported).toEqual([]);
  write('c', '一起和');
  expect(unit.reported).toHaveLength(1);
});

test('PSBA5: a line needs the first of its blanks only', () => {
  const unit = openUnit('PSBA5', { data: { phrases: [line('\\i{}，\\i{}\n你好')] } });
  write('', '二');
  expect(unit.reported).toEqual([]);
  write('一', '');
  expect(unit.reported.at(-1)).toEqual({ answer: [['一', ''], []] });
});

test('PSBA5: who sends the first blank of a line can still write the next one', () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('PSBA5', { data: { phrases: [line('\\p{}，\\i{}')] }, onDraftChange });
  answerInSheet(/Please/, '一');
  expect([draftsOf(onDraftChange), unit.reported]).toEqual([[['一', '']], []]);
  write('二');
  answerInSheet(/一/, '三');
  expect(unit.reported).toEqual([{ answer: [['三', '二']] }]);
});
