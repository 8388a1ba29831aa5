import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  vi.doUnmock('#/platform/locale');
  vi.resetModules();
});

const silent = () => {
  throw new Error('no languages');
};

test.each([
  {
    name: 'the first language of the device',
    languages: () => ['zh', 'en'],
    stored: null,
    start: 'zh',
    end: 'zh',
  },
  { name: 'a language without tables', languages: () => ['fr'], stored: null, start: 'fr', end: 'fr' },
  { name: 'a device that names none', languages: () => [], stored: '""', start: 'en', end: 'en' },
  { name: 'a device that fails', languages: silent, stored: 'no JSON', start: 'en', end: 'en' },
  { name: 'the language chosen earlier', languages: () => ['en'], stored: '"zh"', start: 'en', end: 'zh' },
])(
  'starts with $name',
  async ({ languages, stored, start, end }) => {
    vi.resetModules();
    vi.doMock('#/platform/locale', () => ({ locale: { languages, declare: () => {} } }));
    const { keyValueStore } = await import('#/platform/keyValueStore');
    if (stored === null) await keyValueStore.removeItem('LANGUAGE_SETTING');
    else await keyValueStore.setItem('LANGUAGE_SETTING', stored);
    const load = vi.spyOn(keyValueStore, 'getItem');

    const { i18n, t } = await import('.');
    expect(i18n.language).toBe(start);
    await load.mock.results[0]?.value;
    await new Promise((done) => setTimeout(done));
    expect(i18n.language).toBe(end);
    expect(t('navigation.navigators.norvik.mainNavigator:home')).toBe(end === 'zh' ? '首页' : 'Home');
  },
  30_000, // the first one reads every table in
);
