import { isRecord } from '#/common/utils/values';

export type Example = { zh: string; en: string };

/** What the dictionary knows of a word. */
export type DictionaryWordEntry = {
  chars: string[];
  syllables: string[];
  translation: string;
  synonym: string[];
  antonym: string[];
  sentences: Example[];
};

/** One reading of a character, with what it means then. */
export type Definition = {
  /** Such as "hao3". */
  pinyin: string;
  explanations: {
    /** The part of speech. */
    characteristic: Example;
    /** On each side several meanings, separated by ";". */
    semantics: { meaning: Example }[];
  }[];
};

export type DictionaryLetterEntry = {
  definitions: Definition[];
  sentences: Example[];
};

// The files are written by hand and by machines: whatever is missing or of another kind counts as empty.

const record = (value: unknown) => (isRecord(value) ? value : {});
const text = (value: unknown) => (typeof value === 'string' ? value : '');
const list = <Member>(value: unknown, read: (member: unknown) => Member) =>
  Array.isArray(value) ? value.map(read) : [];

const example = (value: unknown): Example => {
  const { zh, en } = record(value);
  return { zh: text(zh), en: text(en) };
};

export function readWordEntry(file: unknown): DictionaryWordEntry {
  const { chars, syllables, translation, synonym, antonym, sentences } = record(file);
  return {
    chars: list(chars, text),
    syllables: list(syllables, text),
    translation: text(translation),
    synonym: list(synonym, text),
    antonym: list(antonym, text),
    sentences: list(sentences, example),
  };
}

export function readLetterEntry(file: unknown): DictionaryLetterEntry {
  const { definitions, sentences } = record(file);
  return {
    definitions: list(definitions, (definition) => {
      const { pinyin, explanations } = record(definition);
      return {
        pinyin: text(pinyin),
        explanations: list(explanations, (explanation) => {
          const { characteristic, semantics } = record(explanation);
          return {
            characteristic: example(characteristic),
            semantics: list(semantics, (each) => ({ meaning: example(record(each).meaning) })),
          };
        }),
      };
    }),
    sentences: list(sentences, example),
  };
}
