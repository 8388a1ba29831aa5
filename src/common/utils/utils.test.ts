import { expect, test } from 'vitest';

import { PASSWORD_REGEX } from '#/common/Constants';
import { randomizeArray } from './lists';
import { getAvatarStr, getFullName } from './users';
import { isDeepEqual, isNullOrEmpty, isNumeric, removeSepcialUnicode } from './values';
import { isVersionNewerThan } from './versions';

test.each([
  ['2.0.10', '2.0.9', true],
  ['2.1', '2.0.9', true],
  ['2.0.4.1', '2.0.4', true],
  ['2.0', '2.0.0', false],
  ['2.0.4', '2.0.4', false],
  ['1.9', '2.0', false],
  ['2.0', '', false],
])('version %s is newer than %s: %s', (a, b, expected) => {
  expect(isVersionNewerThan(a, b)).toBe(expected);
});

test('empty and numeric values', () => {
  expect([null, undefined, '', [], {}, new Map(), 5, true].filter((value) => !isNullOrEmpty(value))).toEqual(
    [],
  );
  expect(['a', [0], { a: 0 }, new Map([[1, 1]])].filter(isNullOrEmpty)).toEqual([]);
  expect([12, '12', '1.5e3', '-1', '12px', '', null, '你'].filter(isNumeric)).toEqual([
    12,
    '12',
    '1.5e3',
    '-1',
  ]);
});

test('an answer loses control characters at every depth and keeps its line breaks', () => {
  const answer = { texts: ['a\u0000b\tc\u00a0d\u0085', 'e|f\r\ng'], score: 1, none: null };
  expect(removeSepcialUnicode(answer)).toEqual({ texts: ['abcd', 'e|f\r\ng'], score: 1, none: null });
});

test('compares by content', () => {
  expect(isDeepEqual({ a: [1, { b: null }] }, { a: [1, { b: null }] })).toBe(true);
  expect(isDeepEqual({ a: undefined }, { b: undefined })).toBe(false);
  expect(isDeepEqual([], {})).toBe(false);
});

test.each([
  ['ann lee smith', 'AL'],
  ['张三', '张'],
  [' ann  lee', 'A'],
  [null, ''],
])('the initials of %j', (name, initials) => {
  expect(getAvatarStr(name)).toBe(initials);
});

test.each([
  ['Mia', 'Berg', 'Mia Berg'],
  ['Mia', undefined, 'Mia'],
  ['俊', '王', '王俊'],
  ['俊', 'Tan', '俊 Tan'],
])('%s with the last name %s is written "%s"', (firstName, lastName, name) => {
  expect(getFullName({ firstName, lastName })).toBe(name);
});

test.each([
  ['12345678', false],
  ['abcdefg1', true],
  ['abcdef1', false],
  ['密码密码 a1!', true],
])('the password %s is allowed: %s', (password, expected) => {
  expect(PASSWORD_REGEX.test(password)).toBe(expected);
});

test('shuffles a copy without losing members', () => {
  const list = Object.freeze([1, 2, 2, 3]);
  expect(randomizeArray(list).sort()).toEqual(list);
});
