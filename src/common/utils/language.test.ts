import { afterEach, expect, test, vi } from 'vitest';

import { i18n } from '#/translations';
import { getNumberStr, getTimeZone, localizeString, translateChinese } from './language';

afterEach(() => i18n.changeLanguage('en'));

test.each([
  // language, own text, translation of Chinese
  ['en', 'hello', 'hello'],
  ['zh', '你好', 'hello'],
  ['th', 'hello', 'hello'],
])('texts while the app speaks %s', async (language, own, translation) => {
  await i18n.changeLanguage(language);
  const texts = { en: 'hello', zh: '你好', th: '' };
  expect(localizeString(texts)).toBe(own);
  expect(translateChinese(texts)).toBe(translation);
  expect(localizeString(undefined)).toBe('');
});

test('numbers in order', async () => {
  expect([1, 2, 3, 4, 11, 13, 22, 101, 112].map(getNumberStr)).toEqual([
    '1st',
    '2nd',
    '3rd',
    '4th',
    '11th',
    '13th',
    '22nd',
    '101st',
    '112th',
  ]);
  expect([0, null, 'x'].map(getNumberStr)).toEqual(['', '', '']);
  await i18n.changeLanguage('zh');
  expect(getNumberStr(2)).toBe(2);
});

test('the time zone counts eastwards', () => {
  const offset = vi.spyOn(Date.prototype, 'getTimezoneOffset');
  offset.mockReturnValue(-330);
  expect(getTimeZone()).toBe(5.5);
  offset.mockReturnValue(0);
  expect(getTimeZone()).toBe(0);
});
