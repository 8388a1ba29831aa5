import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { RootHost } from '#/components/ui/RootHost';
import { recorder } from '#/platform/recorder';
import { pressRecord, speak } from '../../../../../test/allowMicrophone';
import { answerInSheet } from '../../../../../test/answerInSheet';
import { openUnit } from '../../../../../test/openUnit';
import type { ItemData } from '../registry';
import { HeldWayOn } from '../shared/NoWayOn';
import { UnitView } from '../UnitView';
import { toChinesNum } from './numerals';

const word = (text: string, ...syllables: string[]) => ({ chars: [...text], syllables });

test('a false statement is answered right with "Wrong"; only a statement with a command is shown', () => {
  const question = { words: [word('茶'), word('是'), word('鱼')], sentenceCommand: 0 };
  const unit = openUnit('POCB1', { data: { question, answer: false }, accepts: true });
  expect(unit.queryByText('茶')).toBeNull();
  unit.tap('Wrong', 'Wrong');
  const result = { score: 1, answer: false };
  expect(unit.reported).toEqual([result]);
  expect(unit.tries).toEqual([1, 2].map((count) => [result, count, 'POCB1']));
  expect(unit.getAllByRole('radio').map((box) => box.ariaChecked)).toEqual(['false', 'true']);
});

test('the first of several answers counts, is kept and is shown again', () => {
  const data = { choices: [word('鱼'), word('茶')], answer: 0 };
  const first = openUnit('POCA4', { data, mode: 1 });
  first.tap('茶', '鱼');
  expect(first.reported).toEqual([
    { score: 0, answer: 1 },
    { score: 1, answer: 0 },
  ]);
  first.unmount();
  const [, result] = first.reported;
  const again = openUnit('POCA4', { data, mode: 2, result });
  expect(again.getAllByRole('radio').map((box) => box.ariaChecked)).toEqual(['true', 'false']);
  expect(again.getByRole('img', { name: 'Right' })).toBeTruthy();
});

test('POCA5: a phrase put into a wrong gap is wrong there when it is shown again, too', () => {
  const [i, tea] = [word('我'), word('茶')];
  const data = { choices: [tea], article: { sentences: [{ words: [i, tea] }] } } satisfies ItemData<'POCA5'>;
  const gaps = () => screen.getAllByRole('radio', { name: 'Gap' });
  const first = openUnit('POCA5', { data, accepts: true });
  for (const gap of gaps()) fireEvent.click(gap);
  const [result] = first.reported;
  expect(result).toMatchObject({
    score: 0,
    answer: [{ ...tea, isSelected: 1 }, i, { ...tea, isAnswer: 1 }],
  });
  first.unmount();

  const again = openUnit('POCA5', { data, result });
  expect(gaps().map((gap) => gap.ariaChecked)).toEqual(['true', 'false']);
  for (const gap of gaps()) fireEvent.click(gap);
  expect(again.reported).toMatchObject([
    { score: 0, answer: result?.answer },
    { score: 1, answer: [null, i, { ...tea, isAnswer: 1, isSelected: 1 }] },
  ]);
});

test.each(['POCA5', 'E3'] as const)('%s: a phrase within a longer word leaves its gap there', (code) => {
  const words = [word('好学生', 'hao3', 'xue2', 'sheng1')];
  const phrase = word('学');
  const unit = openUnit(code, {
    data: { choices: [phrase], article: { sentences: [{ words }] }, phrase, sentence: { words } },
  });
  expect(document.body.textContent?.replace(/\P{Script=Han}/gu, '')).toBe('学好学生');
  fireEvent.click(unit.getByRole('radio', { name: 'Gap' }));
  expect(unit.reported).toMatchObject([{ score: 1 }]);
});

test('POCA6: only a right pick of now opens the board, and a tap on the shown pick is none', () => {
  const choices = [{ chars: ['\\h{大}', '!'] }, word('太')];
  const unit = openUnit('POCA6', { data: { choices, answer: 0 }, result: { score: 1, answer: 0 } });
  const hasBoard = () => unit.queryByRole('button', { name: 'Write' }) !== null;
  const seen = ['大', '太', '大', '大'].map((text) => {
    unit.tap(text);
    return [unit.tries.length, hasBoard()];
  });
  expect(seen).toEqual([
    [0, false],
    [1, false],
    [2, true],
    [2, true],
  ]);
  unit.unmount();
  const test = openUnit('POCA6', { data: { choices, answer: 0 }, mode: 1 });
  test.tap('大');
  expect(hasBoard()).toBe(false);
});

test('POCB3: the picks count as a set, the corrections by place', () => {
  const wrong = (text: string) => ({ ...word(text), command: TEXT_MARK_TYPE.MISSPELT });
  const data = { choices: [wrong('查|茶'), word('喝'), wrong('渔|鱼')], answers: [2, 0] };
  const unit = openUnit('POCB3', { data });
  const write = (...texts: string[]) => {
    for (const [i, field] of unit.getAllByRole('textbox').entries()) {
      fireEvent.change(field, { target: { value: texts[i] } });
      fireEvent.blur(field);
    }
  };
  unit.tap('查', '渔', '喝'); // both places are full
  expect(unit.getAllByRole('checkbox').map((box) => box.ariaChecked)).toEqual(['true', 'false', 'true']);
  write('茶', '');
  expect(unit.reported).toEqual([]);
  write('茶', '鱼');
  unit.tap('查', '喝', '喝', '查');
  write('鱼', '茶');
  expect(unit.reported.map(({ score }) => score)).toEqual([0, 0, 0, 0, 1]);
  expect(unit.reported.at(-1)?.answer).toEqual([
    { index: 0, char: '鱼' },
    { index: 2, char: '茶' },
  ]);
});

test('POGC1: a table is handed in with its last cell, and again after each change', () => {
  const cell = (type: number, answer: boolean | number | string, choices?: string[]) => ({
    type,
    data: JSON.stringify({ answer, choices }),
  });
  const cells = [cell(0, false), cell(1, 0), cell(2, 1, ['茶', '茶']), cell(3, "Xi'an ")];
  const columnHeaders = ['tick', 'judge', 'choose', 'write'].map((data) => ({ type: 0, data }));
  const unit = openUnit('POGC1', { data: { rowHeaders: ['I'], columnHeaders, rows: [cells] } });
  const press = (name: string) =>
    fireEvent.click(unit.getByRole(/tick/.test(name) ? 'checkbox' : 'button', { name }));
  press('I, judge');
  press('False');
  press('I, choose');
  press('Cancel');
  press('I, choose');
  fireEvent.click(unit.getAllByRole('button', { name: '茶' })[1] as HTMLElement);
  expect(unit.reported).toEqual([]);
  press('I, write, Please Input');
  fireEvent.change(unit.getByRole('textbox'), { target: { value: 'Xi’an' } });
  press('Send');
  press('I, tick');
  press('I, tick');
  expect(unit.reported.map(({ score, answer }) => [score, answer])).toEqual([
    [1, [[false, 0, 1, 'Xi’an']]],
    [0, [[true, 0, 1, 'Xi’an']]],
    [1, [[false, 0, 1, 'Xi’an']]],
  ]);
});

test('POGC1: who puts the last text away can listen again; beside "Submit" no other way on gives the ticks away', () => {
  const cell = (type: number, answer: unknown) => ({ type, data: JSON.stringify({ answer }) });
  const onDraftChange = vi.fn();
  const hold = vi.fn();
  const open = (...cells: object[]) => {
    const data = { rows: [cells] };
    const { unmount } = render(
      <BottomInputRoot>
        <HeldWayOn value={{ isHeld: false, hold }}>
          <UnitView isItem id="" unitType="POGC1" data={data} onDraftChange={onDraftChange} />
        </HeldWayOn>
      </BottomInputRoot>,
      { wrapper: RootHost },
    );
    answerInSheet(/Please/, 'c', 'leave');
    unmount();
    return onDraftChange.mock.lastCall;
  };
  expect(open(cell(3, '茶'))).toEqual([{ score: 0, answer: [['c']] }]);
  expect(hold).not.toHaveBeenCalled();
  // Who leaves now has handed it in all the same.
  expect(open(cell(0, false), cell(3, '茶'))).toEqual([{ score: 0, answer: [[false, 'c']] }]);
  expect(hold).toHaveBeenCalledWith(true);
});

test('POGC1: a tick may be moved, or taken back, before a table is handed in; a wrong one has a way on, too', () => {
  const cell = (type: number, answer: unknown) => ({ type, data: JSON.stringify({ answer }) });
  const ticks = [true, true, false].map((answer) => cell(0, answer));
  const open = (...texts: unknown[]) =>
    openUnit('POGC1', { data: { rows: [[...ticks, ...texts.map((answer) => cell(3, answer))]] } });
  const tick = (...places: number[]) => {
    for (const place of places) fireEvent.click(screen.getAllByRole('checkbox')[place] as HTMLElement);
  };
  const unit = open(' ');
  tick(0, 0, 1, 2, 0);
  expect(unit.reported).toEqual([]);
  tick(2);
  expect(unit.reported).toMatchObject([{ score: 1, answer: [[true, true, false, '']] }]);
  unit.unmount();

  const other = open(8);
  tick(2);
  other.tap('Submit', 'Cancel');
  answerInSheet(/Please/, '8');
  other.tap('Submit');
  expect(other.reported).toMatchObject([{ score: 0, answer: [[false, false, true, '8']] }]);
  tick(0, 1, 2);
  expect(other.reported.at(-1)).toMatchObject({ score: 1 });
});

test.each([
  [0, '零'],
  [10, '一十'],
  [15, '一十五'],
  [101, '一百零一'],
  [1001, '一千零一'],
  [1010, '一千零一十'],
  [10_000, '一万'],
  [10_030, '一万零三十'],
  [200_006, '二十万零六'],
  ['123456', '一十二万三千四百五十六'],
  [300_000_000, '三万万'],
  [1_000_000_000, '一十万万'],
])('%s is written %s', (number, text) => {
  expect(toChinesNum(number)).toBe(text);
});

test('POBA2: a number is written, then read: the result names the latest recording', async () => {
  const unit = openUnit('POBA2', { data: { content: { number: 123456 } } });
  const write = (text: string) => {
    fireEvent.change(unit.getByRole('textbox'), { target: { value: text } });
    fireEvent.blur(unit.getByRole('textbox'));
  };
  write('');
  expect(unit.queryByRole('button')).toBeNull();

  // The letters of the last character come when the field is nearly full.
  write('一十二万三千四百五十liu');
  await speak();
  write('一十二万三千四百五十六七');
  await speak();
  const [first, second] = unit.recorded;
  expect(unit.reported).toMatchObject([
    { score: 0, files: [first] },
    { score: 1, answer: '一十二万三千四百五十六', files: [first] },
    { score: 1, files: [second] },
  ]);
});

test('POBA2: a number that is taken out while one speaks belongs to the answer still', async () => {
  const unit = openUnit('POBA2', { data: { content: { number: 10 } } });
  const write = (value: string) => fireEvent.change(unit.getByRole('textbox'), { target: { value } });
  write('十');
  fireEvent.blur(unit.getByRole('textbox'));
  await pressRecord();
  write('');
  fireEvent.click(screen.getByText(/^click wave to /i));
  await screen.findByLabelText('Record');
  expect(unit.reported).toEqual([]);
  write('一十');
  fireEvent.blur(unit.getByRole('textbox'));
  expect(unit.reported).toMatchObject([{ score: 1, files: unit.recorded }]);
});

test('POBA2: a recording that fails is told and reports nothing', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const unit = openUnit('POBA2', { data: { content: { number: 10 } } });
  vi.mocked(recorder.record).mockRejectedValueOnce(new Error('busy'));
  fireEvent.change(unit.getByRole('textbox'), { target: { value: '一十' } });
  fireEvent.blur(unit.getByRole('textbox'));
  await pressRecord();
  await screen.findByText(/Recording access is required/);
  expect(unit.reported).toEqual([]);
});

test('POBA2: the right number gives way to what was written, and both buttons play what was read', async () => {
  const result = { score: 0, answer: '十', files: ['~/fs/mine.mp3'] };
  const unit = openUnit('POBA2', { data: { content: { number: 10, audioPath: '~/fs/model.mp3' } }, result });
  const field = unit.getByRole('textbox') as HTMLInputElement;
  const shown = [true, false].map((answerVisible) => {
    unit.change({ settings: { answerVisible } });
    return field.value;
  });
  expect(shown).toEqual(['一十', '十']);
  fireEvent.blur(field);
  for (const name of ['My recording', 'Play']) {
    fireEvent.click((await unit.findAllByRole('button', { name })).at(-1) as HTMLElement);
    unit.sounds.end();
  }
  expect(unit.sounds.started).toEqual(['mine.mp3', 'mine.mp3']);
});
