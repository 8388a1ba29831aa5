import { TEXT_MARK_TYPE } from '../../src/common/Constants';

/** Texts by language. */
export type Texts = { en: string; zh?: string };

export type Word = {
  chars: string[];
  /** One for each character, with the tone as a number; a mark stands for itself. */
  syllables: string[];
  translation?: Texts;
};

export type Sentence = {
  words: Word[];
  chars: string[];
  syllables: string[];
  translation: Texts;
  /** Where the recording lies; see `media`. */
  audioPath: string;
  sentenceCommand: 1;
};

/** Stands in a lesson for the folder of the unit that uses the file. */
export const UNIT_FOLDER = '@';

/** A picture or recording of `school/media`, which is packed with each unit that names it. */
export const media = (name: string) => `${UNIT_FOLDER}/${name}`;

const isSpoken = (syllable: string) => /^[a-z]+\d?$/.test(syllable);

/** The recording of some syllables: `ni3-hao3.mp3`. `makeMedia.mjs` makes those that are missing. */
export const recording = (syllables: string[]) => media(`${syllables.filter(isSpoken).join('-')}.mp3`);

/** A word from its characters and syllables: `word('你好 ni3 hao3', { en: 'hello' })`. */
export const word = (text: string, translation?: Texts): Word => {
  const [chars = '', ...syllables] = text.trim().split(/\s+/);
  return {
    chars: [...chars],
    syllables: syllables.length > 0 ? syllables : [...chars],
    ...(translation && { translation }),
  };
};

/** A sentence that is only read, never heard. */
export const written = (text: string, en: string) => ({
  words: text.split('|').map((part) => word(part)),
  translation: { en },
});

/** A character that was written wrong, and the right one: `misspelt('查|茶 cha2 | cha2')`. */
export const misspelt = (text: string) => ({ ...word(text), command: TEXT_MARK_TYPE.MISSPELT });

/** A sentence from its words: `sentence('我 wo3 | 喝 he1 | 茶 cha2 | 。', 'I drink tea.')`. */
export const sentence = (text: string, en: string): Sentence => {
  const { words, translation } = written(text, en);
  const syllables = words.flatMap((each) => each.syllables);
  return {
    words,
    chars: words.flatMap((each) => each.chars),
    syllables,
    translation,
    audioPath: recording(syllables),
    sentenceCommand: 1,
  };
};
