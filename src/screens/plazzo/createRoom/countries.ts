import { plainDigits } from '#/common/utils/digits';
import { countryName } from '#/platform/countryNames';
import { pinyin } from '#/platform/pinyin';
import type { Country } from '#/services/rooms/RoomApi';

export type CountryEntry = Country & { countryName: string };
/** The countries whose names begin with the same letter. */
export type CountrySection = { title: string; data: CountryEntry[] };

const withoutToneMarks = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '');

/** By what people look for a country. */
const keys: Record<string, (country: CountryEntry) => string> = {
  en: ({ countryName: name }) => name,
  zh: ({ countryName: name }) => withoutToneMarks(pinyin.syllables(name).join(' ')),
};

/** In plain character order: phones don't agree on any other. */
const by =
  <Item>(key: (item: Item) => string) =>
  (one: Item, other: Item) =>
    key(one) < key(other) ? -1 : Number(key(one) > key(other));

export const groupCountries = (countries: Country[], language: string): CountrySection[] => {
  const keyOf = keys[language] ?? (({ countryCode }) => countryCode);
  const entries = countries
    .map((country) => ({ ...country, countryName: countryName(country.countryCode, language) }))
    .map((country) => ({ country, key: keyOf(country) }))
    .sort(by(({ key }) => key));
  const sections = new Map<string, CountryEntry[]>();
  for (const { country, key } of entries) {
    const title = key.charAt(0).toUpperCase();
    sections.set(title, [...(sections.get(title) ?? []), country]);
  }
  return [...sections].map(([title, data]) => ({ title, data })).sort(by(({ title }) => title));
};

/** The countries that are meant by a part of the name, or by what one dials, be it 44, +44 or 0044. */
export const searchCountries = (sections: CountrySection[], text: string): CountrySection[] => {
  const sought = plainDigits(text.toLowerCase())
    .replace(/^\s*([+＋]|00)/, '')
    .trim();
  return sections
    .map(({ title, data }) => ({
      title,
      data: data.filter(
        ({ countryName: name, isoCode }) => name.toLowerCase().includes(sought) || isoCode === sought,
      ),
    }))
    .filter(({ data }) => data.length > 0);
};
