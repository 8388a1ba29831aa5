import { late } from '#/common/late';

const dictionary = late(() => import('./pronunciation'));

function consult() {
  if (!dictionary.here) throw new Error('Pinyin is asked for before it is ready.');
  return dictionary.here;
}

/** How Chinese is pronounced. */
export const pinyin = {
  /** To be awaited before anything else is asked: the dictionary is half a megabyte, and comes after the start. */
  ready: dictionary.fetch,
  readings: (character: string) => consult().readings(character),
  syllables: (text: string) => consult().syllables(text),
};
