import { expect, test } from 'vitest';

import { pinyin } from '#/platform/pinyin';
import { groupCountries, searchCountries } from './countries';

await pinyin.ready();

const countries = ['USA', 'ALA', 'CHN', 'ESP', 'XXX', 'DEU', 'FIN'].map((countryCode) => ({
  countryCode,
  isoCode: countryCode === 'FIN' || countryCode === 'ALA' ? '358' : '86',
}));
const shown = (sections: ReturnType<typeof groupCountries>) =>
  sections.map(({ title, data }) => `${title}: ${data.map(({ countryName }) => countryName).join()}`);

test.each([
  [
    'en',
    [
      'C: China',
      'F: Finland',
      'G: Germany',
      'S: Spain',
      'U: United States of America',
      'X: XXX',
      'Å: Åland Islands',
    ],
  ],
  ['zh', ['A: 奥兰', 'D: 德国', 'F: 芬兰', 'M: 美国', 'X: XXX,西班牙', 'Z: 中国']],
  [
    'th',
    [
      'A: Åland Islands',
      'C: China',
      'D: Germany',
      'E: Spain',
      'F: Finland',
      'U: United States of America',
      'X: XXX',
    ],
  ],
])('countries stand under their letters in %s', (language, expected) => {
  expect(shown(groupCountries(countries, language))).toEqual(expected);
});

test('a country is found by a part of its name, and by the whole of what one dials', () => {
  const all = groupCountries(countries, 'en');
  expect(shown(searchCountries(all, 'AN'))).toEqual(['F: Finland', 'G: Germany', 'Å: Åland Islands']);
  for (const code of ['358 ', ' + 358', '００３５８'])
    expect(shown(searchCountries(all, code))).toEqual(['F: Finland', 'Å: Åland Islands']);
  expect(searchCountries(all, '35')).toEqual([]);
});
