import { cleanup } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { HOMEWORKS } from '../../../../sandbox/school/lessons';
import { openUnit } from '../../../../test/openUnit';
import { SingleUnitRegistry, UnitRegistry } from './registry';

const lessons = HOMEWORKS.flatMap(({ units }) => units).flatMap(({ type, data }) => {
  const items = 'singleUnits' in data ? (data.singleUnits ?? []) : [data];
  return items.map((_, childIndex) => ({ type, data, childIndex }));
});

test.each(lessons)('$type opens in every mode, with and without the answer', ({ type, ...lesson }) => {
  const settings = { pinyinVisible: true, translationVisible: true };
  // The runners of tests pass no result, the others always do.
  const nothing = { score: null, answer: null };
  for (const [mode, result] of [
    [0, nothing],
    [1, undefined],
    [2, nothing],
  ] as const) {
    const unit = openUnit(type, { ...lesson, data: lesson.data as never, mode, result, settings });
    unit.change({ reportResultDone: true });
    // Where a teacher judges there is none.
    if (!type.startsWith('PS')) unit.change({ settings: { ...settings, answerVisible: true } });
    cleanup();
  }
});

/** What is listened to, said or written freely, whatever the lists of the content hold. */
const ASKS_ALWAYS = /^([AB]1|A[234]|[CDEGH]1|I7|POBA2|PO(CA3|CB1|CC2)|POLA1|PSA[BCHR].|PSCX1|PSD..)$/;

/** Content whose author has filled in none of its lists. */
const withoutLists = (content: unknown): unknown => {
  if (Array.isArray(content)) return [];
  if (typeof content !== 'object' || content === null) return content;
  const entries = Object.entries(content).map(([name, member]) => {
    if (name === 'singleUnits') return [name, member.map(withoutLists)];
    return [name, name === 'chars' ? [] : withoutLists(member)];
  });
  return Object.fromEntries(entries);
};

const firstLessons = new Map(lessons.map(({ type, data }) => [type, data]));

test.each([...firstLessons].filter(([type]) => !ASKS_ALWAYS.test(type)))(
  '%s without anything to answer has a way on',
  (type, data) => {
    const onContinue = vi.fn();
    openUnit(type, { data: withoutLists(data) as never, onContinue }).tap('Continue');
    expect(onContinue).toHaveBeenCalledOnce();
  },
);

test('POGC1: a table with a cell that nobody could fill has a way on', () => {
  const onContinue = vi.fn();
  const rows = [[3, 2].map((type) => ({ type, data: '{"answer":0,"choices":[]}' }))];
  openUnit('POGC1', { data: { rows }, onContinue }).tap('Continue');
  expect(onContinue).toHaveBeenCalledOnce();
});

test.each(['POCA3', 'POCC1'] as const)('%s: a page without items has a way on', (code) => {
  const onContinue = vi.fn();
  for (const singleUnits of [undefined, null, []]) {
    openUnit(code, { data: { singleUnits } as never, onContinue }).tap('Continue');
    cleanup();
  }
  expect(onContinue).toHaveBeenCalledTimes(3);
});

test.each([
  ['POAB1', { article: { imagePath: '~/fs/1.png' }, answers: ['水'] }],
  ['POMX3', { tableData: [['水', '茶']] }],
  ['POGC1', { rows: [[{ type: 0, data: '{"answer":true}' }]] }],
  ['PSAB1', { article: { imagePath: '~/fs/1.png' } }],
  ['PSAC2', {}],
  ['PSAF1', { article: { tableData: [[1]] } }],
  ['PSBA2', { content: { sentences: [{ chars: '我喝\\i{茶}。' }] } }],
  ['PSCX1', { questionCount: 1 }],
  ['PSFA1', { sentences: [{ chars: '你好！' }] }],
] as const)('%s needs no more than this', (code, data) => {
  openUnit(code, { data: data as never });
});

test('every exercise stands in a lesson', () => {
  const all = { ...UnitRegistry, ...SingleUnitRegistry };
  const shown = new Set<unknown>(lessons.map(({ type }) => all[type]()));
  const missing = Object.entries(all).filter(([, find]) => !shown.has(find()));
  expect(missing.map(([code]) => code)).toEqual([]);
});

test.each(['poka1', 'constructor', 'Z9'])('an exercise of the unknown kind %s has a way on', (type) => {
  const onContinue = vi.fn();
  const unit = openUnit(type as 'E2', { data: { words: [] }, onContinue });
  unit.tap('Continue');
  expect(onContinue).toHaveBeenCalled();
});

test('an answer that no longer fits its exercise is left out, and reported', () => {
  const reported = vi.spyOn(Logger, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  const words = ['我', '喝', '茶'].map((text) => ({ chars: [text] }));
  const answer = { answerArray: 'gone', selectedIndex: 0 };
  const unit = openUnit('E3', {
    data: { phrase: { chars: ['茶'] }, sentence: { words } },
    result: { score: 0, answer },
  });
  expect(unit.getAllByRole('radio')).toHaveLength(2);
  expect(reported).toHaveBeenCalledOnce();
});
