import { media, recording, type Texts, word } from './text';

/** A word with its picture and recording, for the exercises that show words. */
export const card = (text: string, translation: Texts, picture: string) => {
  const it = word(text);
  return { ...it, translation, audioPath: recording(it.syllables), imagePath: media(picture) };
};

export const apple = card('苹果 ping2 guo3', { en: 'apple' }, '苹果.png');
export const tea = card('茶 cha2', { en: 'tea' }, 'tea.png');
export const fish = card('鱼 yu2', { en: 'fish' }, 'fish.png');
export const book = card('书 shu1', { en: 'book' }, 'book.png');

export const tile = (syllable: string) => ({ syllable });

/** A word in pinyin alone, with its recording: `inPinyin('ping2 guo3')`. */
export const inPinyin = (text: string) => {
  const syllables = text.split(' ');
  return { syllables: syllables.map(tile), audioPath: recording(syllables) };
};
