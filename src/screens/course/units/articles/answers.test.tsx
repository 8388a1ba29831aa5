import { act, fireEvent, screen } from '@testing-library/react';
import { Image } from 'react-native';
import { expect, test, vi } from 'vitest';

import { type FocusInput, PYIMEManager } from '#/components/typing/PYIMEManager';
import { files } from '#/platform/files';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { drawOnPage } from '../../../../../test/drawOnPage';
import { openUnit } from '../../../../../test/openUnit';
import { isAnswerRight } from './comparisons';

const lines = (...all: string[]) => all.map((chars) => ({ chars }));

/** Answers in the sheet that is open. */
const send = (text: string) => {
  fireEvent.change(screen.getByRole('dialog').querySelector('textarea') as Element, {
    target: { value: text },
  });
  fireEvent.click(screen.getByRole('button', { name: 'Send' }));
};

/** The question about what is missing goes away. */
const confirm = (unit: ReturnType<typeof openUnit>) => {
  vi.useFakeTimers();
  unit.tap('Submit', 'OK');
  act(() => vi.advanceTimersByTime(500));
};

test.each([
  [0, '北京', '北京', false],
  [1, ' 北京 \r\n上海 ', '北京\n上海', true],
  [1, '北京\n上海', '北京', false],
  [1, '北京\u0001上海', '北京,上海', true],
  [2, '苹果\u0001香蕉', '香蕉', true],
  [2, '苹果\u0001香蕉', '苹果香蕉', false],
  [2, '坐地铁\r\n地铁', '坐地铁', true],
  [2, 'App', 'app', false],
  [3, '北京\u0001北京大学', '北京大学', false],
  [3, '北京\u0001北京大学', '北京大学在北京', true],
  [3, '茶\r\n水\r\n', '水和茶', true],
  [3, 'App', '一个app', true],
  [3, '因为 \n所以\u200b', '因为累，所以睡觉', true],
  [4, '我\u0001你', '我爱你', true],
  [4, '我\u0001你', '你爱我', false],
  [4, '我\n爱\n我', '我爱我', true],
  [4, '我\n爱\n我', '我爱你', false],
  [5, '茶', '茶', false],
  [1, "Xi'an", 'Xi’an', true],
  [1, 8 as never, '8', true],
  [1, null as never, 'null', false],
])('by rule %i, when %j is expected, %j counts: %s', (rule, expected, answer, isRight) => {
  expect(isAnswerRight(answer, expected, rule)).toBe(isRight);
});

const blanks = {
  contents: [
    { sentences: lines('他在\\i{北京@北平}。', '你呢？') },
    { sentences: lines('他是老师。') },
    { sentences: lines('他\\i{喝}茶，', '她喝\\i{水}。') },
  ],
};
const fields = () => screen.getAllByRole<HTMLInputElement>('textbox');
const fill = (...texts: string[]) => {
  for (const [i, value] of texts.entries()) fireEvent.change(fields()[i] as Element, { target: { value } });
};

test('a text counts when all its blanks are right, but for what nobody sees', () => {
  const unit = openUnit('POBX1', { data: blanks, accepts: true });
  fill(' 北京', '喝 ', '茶 ');
  const [first] = fields() as [HTMLInputElement];
  act(() => first.focus());
  unit.tap('Submit');
  expect(unit.reported).toEqual([
    {
      score: 0.67,
      answer: {
        answer: [[['北京'], []], [[]], [['喝'], ['茶 ']]],
        right: [[[true], []], [[]], [[true], [false]]],
      },
    },
  ]);
  // On phones the field is left only now.
  act(() => first.blur());
  expect(first.value).toBe('北京');
  // What would have been right stands in the wrong texts.
  expect(screen.getAllByText(/^(北京|水)$/)).toHaveLength(1);
});

test('in a test, what is changed after "Submit" counts, too, unless something is missing', () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('POBX1', { data: blanks, mode: 1, onDraftChange });
  fill('北京', '喝', '茶');
  unit.tap('Submit');
  expect(onDraftChange).not.toHaveBeenCalled();
  fill('北京', '喝', '水');
  expect(onDraftChange).toHaveBeenLastCalledWith(expect.objectContaining({ score: 1 }));
  fill('北京', '喝', '');
  expect(onDraftChange).toHaveBeenLastCalledWith(null);
  // Who has handed in a gap on purpose can go on with it.
  confirm(unit);
  fill('上海');
  expect(onDraftChange).toHaveBeenLastCalledWith(expect.objectContaining({ score: 0.33 }));
});

test('a picture that comes late can be seen, and the blank in which somebody writes comes up again', () => {
  const getSize = vi.spyOn(Image, 'getSize').mockImplementation(() => {});
  openUnit('POBX1', { data: { ...blanks, article: { imagePath: '~/late.png' } } });
  act(() => fields()[0]?.focus());
  const { lift, view } = PYIMEManager.currentFocusInput() as FocusInput;
  const show = vi.spyOn(lift, 'show');
  act(() => getSize.mock.calls[0]?.[1]?.(400, 800));
  screen.getByLabelText('Enlarge the picture');
  expect(show).toHaveBeenCalledWith(view);
});

test('an earlier answer counts as it stands, and an empty blank is wrong', () => {
  const answer = { answer: [[['北平'], []], [[]]], right: [] };
  const unit = openUnit('PSBX1', { data: blanks, result: { score: 0, answer } });
  unit.change({ settings: { answerVisible: true } });
  expect(fields().map(({ value }) => value)).toEqual(['北京', '喝', '水']);
  unit.change({ settings: {} });
  confirm(unit);
  expect(unit.reported).toEqual([
    {
      score: 0.67,
      answer: {
        answer: [[['北平'], []], [[]], [[''], ['']]],
        right: [[[true], []], [[]], [[false], [false]]],
      },
    },
  ]);
});

test('what is handed in waits for the drawings that are on their way', async () => {
  vi.spyOn(files, 'writeBase64').mockResolvedValue();
  const upload = vi.spyOn(HomeworkOfflineProcessor, 'uploadFile').mockImplementation(() => {});
  const unit = openUnit('PSBX1', {
    data: { contents: [{ sentences: lines('他在\\w{2}。') }] },
    accepts: true,
  });
  unit.tap('Hand Write');
  drawOnPage('AAAA');
  unit.tap('Save', 'Submit');
  await vi.waitFor(() => expect(upload).toHaveBeenCalled());
  expect(unit.reported).toEqual([]);
  screen.getByRole('button', { name: 'Submit', busy: true });
  await act(async () => upload.mock.calls[0]?.[4]?.({ virtualPath: '~/fs/1.png' }));
  await vi.waitFor(() => expect(unit.reported).toHaveLength(1));
  expect(unit.reported[0]).toMatchObject({ score: 0, answer: { answer: [[['@files@~/fs/1.png']]] } });
  // Whether it is right, the teacher says.
  expect(screen.queryAllByLabelText(/Right|Wrong/)).toEqual([]);
});

const write = (field: string, text: string) => {
  fireEvent.click(screen.getByRole('button', { name: field }));
  send(text);
};

test('free answers are handed in once they hold what they have to', () => {
  const data = { answers: ['北京', '很好'], comparisons: [3] };
  const unit = openUnit('PSBX2', { data, accepts: true });
  write('1, Please Input', '上海');
  fireEvent.click(screen.getByRole('button', { name: '2, Please Input' }));
  const field = screen.getByRole('dialog').querySelector('textarea') as Element;
  // Left to itself, the return key begins a new line.
  expect(fireEvent.keyDown(field, { key: 'Enter' })).toBe(true);
  send('我不知道，\n你呢？');
  unit.tap('Submit');
  screen.getByText('Your answer must include "北京"');
  expect(unit.reported).toEqual([]);
  write('1, 上海', ' 他在北京 ');
  unit.tap('Submit');
  expect(unit.reported).toEqual([
    { score: 0, answer: { answer: [['他在北京'], ['我不知道，', '你呢？']], right: [true, false] } },
  ]);
});

test('what the teacher needn’t see isn’t handed in after a change either', () => {
  const onDraftChange = vi.fn();
  const data = { answers: ['北京'], comparisons: [3] };
  const unit = openUnit('PSBX2', { data, onDraftChange });
  write('1, Please Input', '他在北京');
  unit.tap('Submit');
  write('1, 他在北京', '上海');
  write('1, 上海', '北京');
  const draft = { score: 0, answer: { answer: [['北京']], right: [true] } };
  expect(onDraftChange.mock.calls).toEqual([[null], [draft]]);
});

const mistakes = { sentences: lines('我\\e{以经|已经}看\\e{数|书 }了', '𠮷野') };

test.each([
  ['both mistakes', '以经 已经 数 书', 0.5, 0],
  ['one of them', '数 书', 0, 0],
  ['what was right, too', '以经 已经 数 书 看 读', 0, 0],
  ['with too much', '以经 已经了 数 书本', 0.5, 1],
  ['with the same, then right', '数 数 数 书 以经 已经', 0.5, 1],
])('characters are corrected: %s', (_, corrections, score, complaints) => {
  const onError = vi.fn();
  const unit = openUnit('POCX3', { data: mistakes, onError });
  for (const [, letter = '', text = ''] of `${corrections} 𠮷 吉`.matchAll(/(\S+) (\S+)/g)) {
    unit.tap(letter);
    send(text);
  }
  unit.tap('Submit');
  expect(unit.reported[0]?.score).toBe(score);
  expect(onError).toHaveBeenCalledTimes(complaints);
});

test('a correction is taken back, and one that was not sent never counted', () => {
  const unit = openUnit('POCX3', { data: mistakes, accepts: true });
  unit.tap('数');
  send('书');
  unit.tap('看');
  send('读');
  unit.tap('读', '我');
  fireEvent.keyUp(window, { key: 'Escape' });
  confirm(unit);
  expect(unit.reported).toEqual([{ score: 0, answer: [[{ id: '0-3', userText: '书', isRight: true }], []] }]);
  // What was missed is told.
  screen.getByText('已经');
});

test('a reason stays when it is no longer asked for, and only what is expected is marked', () => {
  const data = {
    questionType: 0,
    questionCount: 2,
    questions: lines('他很忙。', '她也很忙。'),
    answers: ['right'],
  };
  const unit = openUnit('PSCX1', { data, accepts: true });
  const explain = (reason: string) => {
    fireEvent.click(screen.getByText('Please Input'));
    send(reason);
  };
  unit.tap('B: Wrong');
  explain(' ');
  unit.tap('A: Right');
  unit.tapLast('B: Wrong');
  explain('他说的。');
  unit.tap('Submit');
  expect(unit.reported).toEqual([
    {
      score: null,
      answer: [
        { answer: true, reason: ' ' },
        { answer: false, reason: '他说的。' },
      ],
    },
  ]);
  expect(screen.getAllByRole('img').map((sign) => sign.getAttribute('aria-label'))).toEqual(['Right']);
});

test.each([
  ['PSBX2', 0, true],
  ['PSBX2', 1, false],
  ['POBX2', 0, false],
] as const)(
  '%s in mode %i: once answered, what a teacher would have answered shows: %s',
  (code, mode, isShown) => {
    const data = { answers: ['茶'], referenceAnswers: [{ text: '我喝茶。' }] };
    openUnit(code, { data, mode, isAnswered: true });
    expect(screen.queryByText('我喝茶。') !== null).toBe(isShown);
  },
);
