import { media, recording, type Texts, word } from './text';

/** A word with its recording. */
export const recorded = (text: string) => {
  const it = word(text);
  return { ...it, audioPath: recording(it.syllables) };
};

/** The same with its picture and what it means. */
export const card = (text: string, translation: Texts, picture: string) => ({
  ...recorded(text),
  translation,
  imagePath: media(picture),
});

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
