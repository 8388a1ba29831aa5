import { getLocales } from 'expo-localization';

import { system } from '#/platform/system';
import type { Locale } from './types';

export const locale = {
  languages: () => getLocales().flatMap(({ languageCode }) => languageCode ?? []),
  country: () => getLocales()[0]?.regionCode ?? null,
  declare: (_language) => {},
  inChinese: () => {},
  chineseFont: system.os === 'ios' ? { fontFamily: 'PingFang SC' } : undefined,
} satisfies Locale;
