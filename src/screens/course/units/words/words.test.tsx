import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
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

test('POEA6: every phrase of the longer column can be reached, and equal first phrases are one as good as the other', () => {
  const unit = openUnit('POEA6', { data: pairs('喝 喝 看', '茶 水 书 鱼') });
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
  const unit = openUnit('POEA7', { data: pairs('女 老 小', '人 师 明'), accepts: true });
  unit.tap('老', '明', '女', '人', '小', '师');
  const write = (kind: string, text: string) => {
    fireEvent.click(screen.getAllByText(`Please input ${kind}`)[0] as HTMLElement);
    fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
    act(BottomPopInputInstance.hide);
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
