import { getLocales } from 'expo-localization';

import { system } from '#/platform/system';
import type { Locale } from './types';

/**
 * The first of an iPhone's languages that has Chinese characters gives them their forms. Only where that isn't simplified
 * Chinese the font is named: in the named one a ’ in English words is as wide as a character.
 */
function chineseFont() {
  const first = getLocales().find(({ languageCode }) => /^(zh|yue|ja|ko)$/.test(languageCode ?? ''));
  const isOther = system.os === 'ios' && !!first && first.languageScriptCode !== 'Hans';
  return isOther ? { fontFamily: 'PingFang SC' } : undefined;
}

export const locale = {
  languages: () => getLocales().flatMap(({ languageCode }) => languageCode ?? []),
  country: () => getLocales()[0]?.regionCode ?? null,
  declare: (_language) => {},
  inChinese: () => {},
  chineseFont: chineseFont(),
} satisfies Locale;
