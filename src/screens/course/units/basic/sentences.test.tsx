import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import type { UnitMode } from '#/screens/course/units/types';
import { openUnit } from '../../../../../test/openUnit';
import { openFalseGaps } from '../shared/openFalseGaps';

const word = (text: string, ...syllables: string[]) => ({ chars: [...text], syllables });

test('D1: pinyin and translation follow the switches; done at each end, whichever button plays', () => {
  const data = { words: [word('茶', 'cha2')], translation: { en: 'Tea.' }, audioPath: '~/fs/1.mp3' };
  const unit = openUnit('D1', { data, accepts: true });
  const aids = () => ['chá', 'Tea.'].map((text) => screen.queryByText(text) !== null);
  expect(aids()).toEqual([false, false]);
  unit.change({ settings: { pinyinVisible: true, translationVisible: true } });
  expect(aids()).toEqual([true, true]);

  for (const button of [0, 1]) {
    fireEvent.click(screen.getAllByRole('button', { name: 'Play' })[button] as HTMLElement);
    unit.sounds.end();
  }
  expect([unit.reported, unit.completed]).toEqual([[{}], [undefined, undefined]]);
});

test('D1 and G1: in a test words are neither explained nor drawn as if they were', () => {
  const sentence = { words: [word('你好'), word('茶')], audioPath: '~/fs/1.mp3' };
  for (const open of [
    (mode: UnitMode) => openUnit('D1', { data: sentence, mode }),
    (mode: UnitMode) => openUnit('G1', { data: { sentences: [sentence] }, mode }),
  ]) {
    const practice = open(0);
    practice.tap('你好');
    practice.unmount();
    const test = open(1);
    expect(() => test.tap('你好')).toThrow('There is no "你好" to press.');
    const [long, short] = ['你', '茶'].map((char) => getComputedStyle(screen.getByText(char)).color);
    expect(long).toBe(short);
    test.unmount();
  }
});

test.each([
  ['D3', ['我', '喝', '茶'], 1],
  ['D4', ['我', '喝', '鱼'], 0],
] as const)('%s: %j scores %d; the bank has more words than there are slots', (code, texts, score) => {
  const sentence = { words: ['我', '喝', '茶'].map((text) => word(text)), audioPath: '~/fs/1.mp3' };
  const unit = openUnit(code, { data: { sentence, otherChoices: [word('鱼')] }, accepts: true });
  unit.tap(...texts);
  expect(unit.reported).toEqual([{ score, answer: texts.map((text) => word(text)) }]);
});

test('E1: done at each end of a sound; only the subject itself is red', () => {
  const example = (audioPath: string, ...words: ReturnType<typeof word>[]) => ({ words, audioPath });
  const unit = openUnit('E1', {
    data: {
      subject: word('好', 'hao3'),
      examples: [
        example('~/fs/1.mp3', word('你好', 'ni3', 'hao3')),
        example('~/fs/2.mp3', word('好学', 'hao4', 'xue2')),
      ],
    },
    accepts: true,
  });
  const [first, second] = screen.getAllByRole('button', { name: 'Play' }) as [HTMLElement, HTMLElement];
  fireEvent.click(first);
  fireEvent.click(second);
  unit.sounds.end();
  fireEvent.click(second);
  unit.sounds.end();
  expect(unit.sounds.started).toEqual(['1.mp3', '2.mp3', '2.mp3']);
  expect([unit.reported, unit.completed]).toEqual([[{}], [undefined, undefined]]);

  const colors = screen.getAllByText('好').map((element) => getComputedStyle(element).color);
  expect(colors.map((color) => color === 'rgb(255, 0, 0)')).toEqual([false, true, false]);
});

test('E1: a card without examples is done once it is read', () => {
  // The service writes null for what there isn't.
  const unit = openUnit('E1', { data: { subject: word('好', 'hao3'), examples: null as never } });
  expect(unit.reported).toEqual([{}]);
});

test('E2: equal words are interchangeable, and each slot is given a tile of its own', () => {
  const words = ['我', '是', '我'].map((text) => word(text));
  const stored = { score: 1, answer: words };
  const unit = openUnit('E2', { data: { words }, result: stored });
  const shown = screen.getAllByText('我').filter((element) => !element.closest('[aria-hidden=true]'));
  expect(shown).toHaveLength(2);
  unit.tap('是', '是'); // out of its slot, and back from the bank
  expect(unit.reported).toEqual([stored]);
});

/** A blank, a line break and a sign without width are words of their own. */
const spaced = ['我', '叫', ' ', '大山', '\n', '\u200b'].map((text) => word(text));
const sentence = { words: spaced };

test.each([
  ['D3', { sentence, otherChoices: [word('　')] }, spaced],
  ['E2', sentence, spaced],
  ['F1', { sentences: [{ words: [word('你好')] }, sentence] }, [spaced]],
  ['I2', { words: spaced, answers: spaced, choices: spaced }, spaced],
  ['POEA2', { sentence }, spaced],
] as const)('%s: what nobody sees need not be placed, and once was', (code, data, answer) => {
  const unit = openUnit(code, { data: data as never, accepts: true });
  unit.tap('我', '叫', '大山');
  expect(unit.reported).toMatchObject([{ score: 1 }]);
  unit.unmount();
  openUnit(code, { data: data as never, mode: 2, result: { score: 1, answer } });
  expect(screen.getAllByRole('img').map((sign) => sign.ariaLabel)).toEqual(['Right']);
});

test('E2: 我 in the place of 我们 is wrong', () => {
  const unit = openUnit('E2', { data: { words: [word('我们'), word('我')] }, accepts: true });
  unit.tap('我', '我们');
  expect(unit.reported).toMatchObject([{ score: 0, answer: [{ chars: ['我'] }, { chars: ['我', '们'] }] }]);
  expect(screen.getAllByRole('img', { name: 'Wrong' })).toHaveLength(2);
});

test.each([
  [1, 0],
  [2, 1],
  [5, 1],
  [6, 2],
  [7, 2],
  [8, 3],
  [12, 3],
])('E3: %i words have %i false gaps, none beside the phrase', (count, gaps) => {
  const words = [...'一二三四五六七八九十百千'].slice(0, count).map((text) => word(text));
  for (const [i, phrase] of words.entries()) {
    const layout = openFalseGaps(words, i);
    const place = layout.indexOf(phrase);
    expect(layout.filter((entry) => entry === null)).toHaveLength(gaps);
    expect([layout[place - 1], layout[place + 1]]).not.toContain(null);
  }
});

test('E3: a restored answer keeps its gaps', () => {
  const words = ['我', '喝', '茶'].map((text) => word(text));
  const answer = { answerArray: [null, ...words], selectedIndex: 0 };
  const unit = openUnit('E3', {
    data: { phrase: word('茶'), sentence: { words } },
    mode: 2,
    result: { score: 0, answer },
  });
  const chosen = () => screen.getAllByRole('radio').map((gap) => gap.getAttribute('aria-checked'));
  expect(chosen()).toEqual(['true', 'false']);
  unit.change({ settings: { answerVisible: true } });
  expect(chosen()).toEqual(['false', 'true']);
});
