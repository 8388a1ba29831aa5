import type { Locale } from './types';

// Not the toolkit's module: it formats numbers for every language first, a quarter of the app's start.
export const locale = {
  languages: () => navigator.languages.map((tag) => new Intl.Locale(tag).language),
  country: () => new Intl.Locale(navigator.language).region ?? null,
  declare: (language) => {
    document.documentElement.lang = language;
  },
  // Not the toolkit's `lang`: it works out the direction of writing anew for every text.
  inChinese: (element) => (element as HTMLElement | null)?.setAttribute('lang', 'zh-Hans'),
  chineseFont: undefined,
} satisfies Locale as Locale;
