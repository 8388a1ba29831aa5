import { getLocales } from 'expo-localization';

import type { Locale } from './types';

export const locale = {
  languages: () => getLocales().flatMap(({ languageCode }) => languageCode ?? []),
  country: () => getLocales()[0]?.regionCode ?? null,
  declare: (_language) => {},
  inChinese: () => {},
} satisfies Locale;
