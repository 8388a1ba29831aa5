import { media, recording, word } from './text';

/** A word with its picture and recording, for the exercises that show words. */
const card = (text: string, en: string, picture: string) => {
  const it = word(text, { en });
  return { ...it, audioPath: recording(it.syllables), imagePath: media(picture) };
};

export const apple = card('苹果 ping2 guo3', 'apple', '苹果.png');
export const tea = card('茶 cha2', 'tea', 'tea.png');
export const fish = card('鱼 yu2', 'fish', 'fish.png');
export const book = card('书 shu1', 'book', 'book.png');

export const tile = (syllable: string) => ({ syllable });
