import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { BottomPopExplanationInstance } from '#/components/chinese/BottomPopExplanationInstance';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { pressRecord, speak } from '../../../../../test/allowMicrophone';
import { answerInSheet } from '../../../../../test/answerInSheet';
import { openUnit } from '../../../../../test/openUnit';

const word = (text: string) => ({ chars: [...text] });
const sentence = (text: string, en = '') => ({ words: text.split(' ').map(word), translation: { en } });

test('POEA4: phrases follow their sentence in brackets, also one that stands in it', () => {
  const unit = openUnit('POEA4', {
    data: {
      sourceSentence: sentence('我 喝 茶 。', 'I drink tea.'),
      phrases: ['喝', '水', '吧'].map(word),
      targetSentence: sentence('喝 水 吧'),
    },
    settings: { translationVisible: true },
  });
  expect(unit.container.textContent).toMatch(/^我喝茶。（喝\.\.\.水\.\.\.吧）I drink tea\./);
});

test.each([
  ['POEA2', '一一'],
  ['POEA3', '三二二'],
  ['POEA4', '三（四...五）二二'],
  ['POEB1', '四五一一'],
  ['POEB2', '一一'],
  ['POEB3', '三二二'],
  ['POEB4', '三二二'],
] as const)('%s takes of its content what belongs to the code', (code, text) => {
  const unit = openUnit(code, {
    data: {
      sentence: sentence('一'),
      targetSentence: sentence('二'),
      sourceSentence: sentence('三'),
      phrases: ['四', '五'].map(word),
    },
    settings: { answerVisible: true },
  });
  expect(unit.container.textContent).toBe(text);
});

test('POEA2: either of two equal words may come first; a tap on a slot clears all marks', () => {
  const { words } = sentence('他 说 他 忙');
  const unit = openUnit('POEA2', { data: { sentence: { words } }, accepts: true });
  unit.tapLast('他');
  unit.tap('说');
  unit.tapLast('他');
  unit.tap('忙');
  expect(unit.reported).toEqual([{ score: 1, answer: words }]);
  expect(screen.getAllByRole('img', { name: 'Right' })).toHaveLength(1);
  unit.tap('说');
  expect(screen.queryByRole('img')).toBe(null);
});

const pairs = (first: string, second: string, joiner?: string) => ({
  firstPhrases: first.split(' ').map(word),
  secondPhrases: second.split(' ').map(word),
  ...(joiner && { phrase: word(joiner) }),
});
const signs = () => screen.queryAllByRole('img').map((sign) => sign.getAttribute('aria-label'));

test('POEA5: one wrong pair makes the answer wrong; right ones stay, others are taken apart and joined anew', () => {
  const unit = openUnit('POEA5', { data: pairs('我 你 他', '茶 鱼 书', '要'), accepts: true });
  unit.tap('我', '你', '鱼', '茶', '我', '他', '书');
  expect(unit.reported).toEqual([{ score: 1, answer: { right: ['你要鱼', '我要茶', '他要书'], wrong: [] } }]);

  unit.unmount();
  const other = openUnit('POEA5', { data: pairs('我 你 他', '茶 鱼 书', '要'), accepts: true });
  other.tap('我', '茶', '你', '书', '他', '鱼');
  const wrong = [
    ['你', '书', 'wrong'],
    ['他', '鱼', 'wrong'],
  ];
  expect(other.reported).toEqual([{ score: 0, answer: { right: ['我要茶'], wrong } }]);
  expect(signs()).toEqual(['Right', 'Wrong', 'Wrong']);
  other.tap('你要书', '他要鱼', '你', '鱼', '他', '书');
  expect(signs()).toEqual(['Right', 'Right', 'Right']);
  expect([other.reported.length, other.completed.length]).toEqual([1, 2]);
});

test('POEA5: in a test a right pair can be taken apart like any other', () => {
  const unit = openUnit('POEA5', { data: pairs('我 你', '茶 鱼'), mode: 1 });
  unit.tap('我', '茶', '你', '鱼');
  unit.tap('我茶', '你鱼', '我', '鱼', '你', '茶');
  expect(unit.reported).toMatchObject([
    { score: 1, answer: { right: ['我茶', '你鱼'], wrong: [] } },
    { score: 0, answer: { right: [] } },
  ]);
});

test('POEA6: every phrase of the longer column can be reached, and equal first phrases are one as good as the other', () => {
  const unit = openUnit('POEA6', { data: pairs('喝 喝  看', '茶 水 鱼 书') });
  unit.tap('看', '书');
  for (const left of ['茶', '水', '鱼']) screen.getByRole('radio', { name: left });
  unit.tapLast('喝');
  unit.tap('茶', '喝', '水');
  expect(unit.reported).toMatchObject([{ score: 1 }]);
  expect(screen.queryByRole('radio')).toBe(null);
});

test('POEA6: after an earlier answer the matching starts over at the first phrase', () => {
  const wrong = [
    ['喝', '书', 'wrong'],
    ['看', '茶', 'wrong'],
  ];
  const unit = openUnit('POEA6', {
    data: pairs('喝 看', '茶 书'),
    result: { score: 0, answer: { right: [], wrong } },
  });
  unit.tap('喝书');
  expect(screen.getAllByRole('radio')).toHaveLength(4);
  unit.tap('看', '书', '喝', '茶');
  expect(unit.reported).toEqual([{ score: 1, answer: { right: ['看书', '喝茶'], wrong: [] } }]);
});

test('POEA7: pairs are judged once all is written; what was written stays with its pair', () => {
  // Chinese words are offered for pinyin and for English ones, too.
  PYIMEManager.enableIME(true);
  const unit = openUnit('POEA7', { data: pairs('女 老 小', '人 师 明'), accepts: true });
  unit.tap('老', '明', '女', '人', '小', '师');
  const write = (kind: string, text: string) => {
    fireEvent.click(screen.getAllByText(`Please input ${kind}`)[0] as HTMLElement);
    const field = screen.getByRole('textbox');
    fireEvent.focus(field);
    fireEvent.change(field, { target: { value: text } });
    fireEvent.keyDown(field, { key: 'Enter' });
  };
  for (const pinyin of ['lao3 ming2', 'nv3 ren2', 'xiao3 shi1']) write('Pinyin', pinyin);
  for (const meaning of ['old', 'woman']) write('translation', meaning);
  expect(unit.reported).toEqual([]);
  write('translation', 'small');
  const wrong = [
    ['老', '明', 'wrong', 'lao3 ming2', 'old'],
    ['小', '师', 'wrong', 'xiao3 shi1', 'small'],
  ];
  expect(unit.reported).toEqual([{ score: 0, answer: { right: [['女人', 'nv3 ren2', 'woman']], wrong } }]);
  expect(unit.container.textContent).toMatch(/nǚ rén女人woman.*lǎo míng.*老明old.*xiǎo shī.*小师small/);
});

test('POEA7: who puts the last text away sees no pair judged before he goes on', () => {
  const onDraftChange = vi.fn();
  const unit = openUnit('POEA7', { data: pairs('女 老', '人 师'), onDraftChange });
  unit.tap('老', '人', '女', '师');
  for (const text of ['a', 'b']) answerInSheet(/Pinyin/, text, 'leave');
  for (const text of ['c', 'd']) answerInSheet(/translation/, text, 'leave');
  expect(onDraftChange).toHaveBeenLastCalledWith(expect.objectContaining({ score: 0 }));
  expect(signs()).toEqual([]);
  unit.change({ reportResultDone: true });
  expect(signs()).toEqual(['Wrong', 'Wrong']);
  expect(unit.reported).toEqual([]);
});

/** 茶 is missing twice. */
const cloze = {
  article: { sentences: ['我 喝 茶 。', '你 买 鱼 ， 也 买 茶 。'].map((text) => sentence(text)) },
  choices: ['鱼', '茶', '书'].map(word),
  answers: [1, 0, 1],
};
const filled = (...texts: string[]) =>
  texts.map((text) => (text ? { chars: [...text], syllables: [...text].map(() => '') } : {}));

test('POCA1: a gap is left after a question, and makes the answer wrong; then only the text opens the dictionary', () => {
  vi.useFakeTimers();
  const lookUp = vi.spyOn(BottomPopExplanationInstance, 'handleWordExplanationSheet').mockReturnValue();
  const unit = openUnit('POCA1', { data: cloze, accepts: true });
  unit.tap('茶', '鱼');
  unit.tapLast('鱼'); // out of the text
  unit.tap('Submit', 'OK');
  expect(unit.reported).toEqual([]);
  act(() => vi.advanceTimersByTime(500));
  expect(unit.reported).toEqual([{ score: 0, files: [], answer: filled('茶', '', '') }]);
  expect(signs()).toEqual(['Right']);

  expect(screen.getAllByText('鱼')).toHaveLength(2); // in the bank, and below its blank
  unit.tap('书');
  expect(screen.queryByText('Submit')).toBe(null);
  expect(screen.getAllByText('书')).toHaveLength(1);
  unit.tap('喝');
  expect(lookUp).toHaveBeenCalledOnce();
});

test('POCA1: a missing word that stands in the text once more than it is expected can be read there', () => {
  const unit = openUnit('POCA1', { data: { ...cloze, answers: [1, 0] }, accepts: true });
  expect(screen.getAllByRole('button', { name: 'Gap' })).toHaveLength(2);
  unit.tap('茶', '鱼', 'Submit');
  expect(unit.reported).toEqual([{ score: 1, files: [], answer: filled('茶', '鱼') }]);
  expect(signs()).toEqual(['Right', 'Right']);
});

test('POCA1: each gap is where the expected word stands next; one that the text lacks has none', () => {
  const article = { sentences: [sentence('我 喝 水 ， 我 喝 茶 。')] };
  const choices = ['我', '书', '茶'].map(word);
  const unit = openUnit('POCA1', { data: { article, choices, answers: [0, 1, 2] } });
  expect(unit.getAllByText('我')).toHaveLength(2); // in the bank, and before 喝茶
  unit.tap('我', '茶', 'Submit');
  expect(unit.reported).toEqual([{ score: 1, files: [], answer: filled('我', '茶') }]);
});

test('POCA1: in a test no blank is current after an answer: one tap chooses it, the next one fills it', () => {
  vi.useFakeTimers();
  const unit = openUnit('POCA1', { data: cloze, mode: 1 });
  unit.tap('茶', '鱼', 'Submit', 'OK');
  act(() => vi.advanceTimersByTime(500));
  unit.tap('茶');
  const inBankAndText = () => screen.getAllByText('茶').length;
  expect(inBankAndText()).toBe(2);
  unit.tap('茶');
  expect(inBankAndText()).toBe(3);
  unit.tap('Submit');
  expect(unit.reported.map(({ score }) => score)).toEqual([0, 1]);
});

test.each([
  ['a recording', ['茶', '鱼', '茶']],
  ['words', ['茶']],
])('POCA2: who submits without %s is told what is missing, and isn’t asked', (_, words) => {
  const unit = openUnit('POCA2', { data: cloze });
  unit.tap(...words, 'Submit');
  expect(screen.getByText(/read the text aloud/)).toBeTruthy();
  expect(screen.queryByText('OK')).toBeNull();
});

test.each([
  ['words first', ['茶', '鱼', '茶', 'Submit'], []],
  ['recording first', ['茶', '鱼'], ['茶', 'Submit']],
])('POCA2 is reported with words and recording: %s', async (_, before, after) => {
  const unit = openUnit('POCA2', { data: cloze, accepts: true });
  unit.tap(...before);
  expect(unit.reported).toEqual([]);
  await speak();
  if (after.length > 0) expect(unit.reported).toEqual([]);
  unit.tap(...after);
  expect(unit.reported).toEqual([{ score: 1, files: unit.recorded, answer: filled('茶', '鱼', '茶') }]);
});

test('POCA2: a word that is taken out while one speaks belongs to the answer still', async () => {
  const unit = openUnit('POCA2', { data: cloze, accepts: true });
  unit.tap('茶', '鱼');
  await speak();
  await pressRecord();
  unit.tap('茶', 'Submit');
  unit.tapLast('鱼');
  fireEvent.click(screen.getByText(/^click wave to /i));
  await vi.waitFor(() => expect(unit.recorded).toHaveLength(2));
  await screen.findByLabelText('Record');
  expect(unit.reported).toEqual([]);
});
