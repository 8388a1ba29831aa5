import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { speak } from '../../../../../test/allowMicrophone';
import { answerInSheet } from '../../../../../test/answerInSheet';
import { openUnit } from '../../../../../test/openUnit';

const tea = { words: [{ chars: ['茶'] }] };
const article = { sentences: [tea], audioPath: '~/fs/model.mp3' };

const fields = () => screen.getAllByRole<HTMLInputElement>('textbox');
const write = (...texts: string[]) => {
  for (const [i, value] of texts.entries()) {
    fireEvent.change(fields()[i] as HTMLInputElement, { target: { value } });
    fireEvent.blur(fields()[i] as HTMLInputElement);
  }
};

test('POAB3: one of the right answers will do, or all of them; a blank behind it that nobody sees is none', () => {
  const unit = openUnit('POAB3', { data: { article, answers: ['茶', '水 '] } });
  answerInSheet(/Please/, '');
  answerInSheet(/Please/, '茶 ');
  answerInSheet(/茶/, '水　');
  answerInSheet(/水/, '茶/水');
  answerInSheet(/水/, '茶水 ');
  expect(unit.reported.map(({ score, answer }) => [score, answer])).toEqual([
    [1, '茶'],
    [1, '水'],
    [1, '茶/水'],
    [0, '茶水 '],
  ]);
});

test('POAB1: text and recording are handed in together, and the own recording is heard again', async () => {
  const data = { article, answers: ['茶'] };
  const onDraftChange = vi.fn();
  const unit = openUnit('POAB1', { data, onDraftChange });
  await speak();
  expect(unit.reported).toEqual([]);
  answerInSheet(/Please/, '茶');
  await speak();
  const [first, second] = unit.recorded;
  expect(unit.reported).toEqual([
    { score: 1, answer: '茶', files: [first] },
    { score: 1, answer: '茶', files: [second] },
  ]);
  onDraftChange.mockClear();
  answerInSheet(/茶/, '', 'leave');
  expect(onDraftChange.mock.calls).toEqual([[null]]);
  unit.unmount();

  const review = openUnit('POAB1', {
    data,
    mode: 2,
    result: { score: 1, answer: '茶', files: ['~/fs/mine.mp3'] },
  });
  fireEvent.click(review.getByRole('button', { name: 'My recording' }));
  expect(review.sounds.started).toEqual(['mine.mp3']);
  expect(review.queryByRole('button', { name: 'Record' })).toBeNull();
});

test('POAB2: the answers come in any order, each as often as it is expected', () => {
  const data = { article, answers: ['x', 'y ', ' '] };
  const unit = openUnit('POAB2', { data, accepts: true });
  write('y', '');
  expect(unit.reported).toEqual([]);
  write('y', 'x');
  expect(unit.reported).toEqual([{ score: 1, answer: ['y', 'x'] }]);
  write('x', 'x');
  const signs = () => screen.getAllByRole('img').map(({ ariaLabel }) => ariaLabel);
  expect(signs()).toEqual(['Right', 'Wrong']);
  // Leaving the second field changed nothing.
  expect(unit.tries).toHaveLength(2);
  unit.unmount();
  // An earlier one, when the empty line had a field, too.
  const result = { score: 0, answer: ['?', 'y', 'x'] };
  const review = openUnit('POAB2', { data, mode: 2, result });
  expect(signs()).toEqual(['Wrong', 'Right', 'Right']);
  review.unmount();
  // Where it wasn't taken it is done again, and can be right.
  const again = openUnit('POAB2', { data, result });
  write('x', 'y');
  expect(again.reported.at(-1)).toMatchObject({ score: 1 });
});

test('an iPhone writes another apostrophe, which is as good, and stays', () => {
  const data = { article, answers: ["Xi'an"] };
  const one = openUnit('POAB3', { data });
  answerInSheet(/Please/, 'Xi’an');
  one.unmount();
  const several = openUnit('POAB2', { data });
  write('Xi’an');
  expect([...one.reported, ...several.reported]).toEqual([
    { score: 1, answer: 'Xi’an' },
    { score: 1, answer: ['Xi’an'] },
  ]);
});

test('letters that an iPhone’s Chinese keyboard still holds are handed in without its narrow blanks', () => {
  const data = { article, answers: ['tea'] };
  const one = openUnit('POAB3', { data });
  answerInSheet(/Please/, 'te\u2006a');
  one.unmount();
  const several = openUnit('POAB2', { data });
  write('te\u2006a');
  expect([...one.reported, ...several.reported]).toEqual([
    { score: 1, answer: 'tea' },
    { score: 1, answer: ['tea'] },
  ]);
});

test('PSBA6: a box takes ten characters, however they are typed', () => {
  const unit = openUnit('PSBA6', {
    data: { phrases: [{ chars: ['喝'] }, { chars: ['吃'] }] },
    result: { score: null, answer: [['茶', '水']] },
  });
  expect(fields().map(({ value }) => value)).toEqual(['茶水', '']);
  write('一二三四五六七八九shi', '鱼');
  write('一二三四五六七八九十十');
  expect(unit.reported.at(-1)).toEqual({ score: null, answer: ['一二三四五六七八九十', '鱼'] });
});

test('PSDA1: where nobody keeps drafts, a text is handed in also when the sheet is just put away, an empty one is kept', () => {
  const unit = openUnit('PSDA1', { data: {}, result: { score: null, answer: '茶' } });
  answerInSheet(/茶/, '水', 'leave');
  answerInSheet(/水/, '');
  expect(unit.reported).toEqual([{ score: null, answer: '水' }]);
  screen.getByText('Please Input');
});

test.each([
  ['PSDA1', /Please/],
  ['PSAR1', /Click to answer/],
] as const)('%s: who puts the sheet away to read the question again can write on', (code, field) => {
  const onDraftChange = vi.fn();
  const unit = openUnit(code, { data: {}, onDraftChange });
  answerInSheet(field, '水', 'leave');
  answerInSheet(/水/, '', 'leave');
  expect(onDraftChange.mock.calls).toEqual([[{ score: null, answer: '水' }], [null]]);
  expect(unit.reported).toEqual([]);
  answerInSheet(/Please/, '水果');
  expect(unit.reported).toEqual([{ score: null, answer: '水果' }]);
});

test('PSAR1: also an empty text is sent, and what can be read of the article is shown', () => {
  const children = [
    { type: 0, fieldPayload: '{' },
    { type: 3, fieldPayload: '{}' },
    { type: 0, fieldPayload: JSON.stringify({ sentences: [tea] }) },
  ];
  const unit = openUnit('PSAR1', { data: { article: { children } } });
  screen.getByText('茶');
  answerInSheet(/Click to answer/, '', 'leave');
  expect(unit.reported).toEqual([]);
  expect(screen.queryByText('Click to answer')).toBeNull();
  answerInSheet(/Please/, '');
  expect(unit.reported).toEqual([{ score: null, answer: '' }]);
});
