// As with pinyin, the bundler runs the package and its tables when a name is first asked for.
import { getName, registerLocale } from 'i18n-iso-countries';
import english from 'i18n-iso-countries/langs/en.json';
import chinese from 'i18n-iso-countries/langs/zh.json';

for (const table of [english, chinese]) registerLocale(table);

/** The official name of a country by its three letters, which stand for themselves where there is none. */
export const countryName = (code: string, language: string) => {
  // Officially it would stand under "P" in English, where nobody looks for it.
  const select = code === 'CHN' ? 'alias' : 'official';
  return getName(code, language, { select }) ?? getName(code, 'en', { select }) ?? code;
};
