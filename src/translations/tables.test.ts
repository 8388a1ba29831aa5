import { expect, test } from 'vitest';

import { en } from './en/tables';
import { th } from './th/tables';
import { zh } from './zh/tables';

type Tables = Record<string, Record<string, string>>;
const texts = (tables: Tables) =>
  Object.entries(tables).flatMap(([namespace, table]) =>
    Object.entries(table).map(([key, text]) => ({ name: `${namespace}:${key}`, text })),
  );
const placeholders = (text: string) => (text.match(/{{.*?}}/g) ?? []).sort().join(' ');

// The speaking plan's address field is English only; the Chinese offers of three days name their number themselves.
const knownDifferences = [
  'screens.parlova.plan:enter',
  'screens.offline.offlineDownloadHomework:download3Day',
  'screens.offline.offlineDownloadHomework:download3DayNote',
];

test('English and Chinese have the same keys with the same placeholders', () => {
  const chinese = new Map(texts(zh).map(({ name, text }) => [name, text]));
  const different = texts(en).filter(
    ({ name, text }) => !chinese.has(name) || placeholders(text) !== placeholders(chinese.get(name) ?? ''),
  );
  expect(different.map(({ name }) => name).sort()).toEqual([...knownDifferences].sort());
  const english = new Set(texts(en).map(({ name }) => name));
  expect([...chinese.keys()].filter((name) => !english.has(name))).toEqual([]);
});

test('no text is unwritten, and none that a Thai phone shows is empty', () => {
  const unwritten = [en, zh, th].flatMap(texts).filter(({ text }) => text === 'TODO');
  expect(unwritten).toEqual([]);
  expect(texts(th).filter(({ text }) => !text)).toEqual([]);
});
