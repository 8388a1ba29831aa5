import { fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { keyValueStore } from '#/platform/keyValueStore';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { LanguageScreen } from './LanguageScreen';

const KEY = 'LANGUAGE_SETTING';
const SAVE = '/mobile/me/language/save';

beforeEach(async () => {
  await keyValueStore.removeItem(KEY);
  await i18n.changeLanguage('en');
});

test('the app speaks a language once the service has taken it, and remembers it', async () => {
  let answer: () => unknown = () => {
    throw new Refusal(5, 'Not today.');
  };
  const { getByText, settle } = await openScreen(LanguageScreen, { answers: { [SAVE]: () => answer() } });
  const press = async (text: string) => {
    fireEvent.click(getByText(text));
    await settle();
  };
  await press('简体中文');
  await press('Save');
  getByText('Failed to save language settings. Reason: Not today. Code:5');
  expect([i18n.language, await keyValueStore.getItem(KEY)]).toEqual(['en', null]);

  answer = () => null;
  await press('Save');
  getByText('设置成功!');
  expect([i18n.language, await keyValueStore.getItem(KEY)]).toEqual(['zh', '"zh"']);
});

test('what can’t be read counts as the language of the app; before that nothing is saved', async () => {
  await i18n.changeLanguage('fr');
  let fail = (_: Error) => {};
  vi.spyOn(keyValueStore, 'getItem').mockReturnValue(
    new Promise((_, reject) => {
      fail = reject;
    }),
  );
  const { getByText, settle, calls } = await openScreen(LanguageScreen, { answers: { [SAVE]: null } });
  fireEvent.click(getByText('Save'));
  fail(new Error('locked'));
  await settle();
  fireEvent.click(getByText('Save'));
  await settle();
  expect(calls).toEqual([{ path: SAVE, fields: { code: 'fr' } }]);
});
