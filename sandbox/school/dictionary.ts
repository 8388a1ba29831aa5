import type { DictionaryLetterEntry, DictionaryWordEntry } from '../../src/services/dictionary/entries';
import { record } from '../service';
import { LETTERS, RELATED, WORDS } from './glossary';
import { HOMEWORKS } from './lessons';
import type { Sentence, Word } from './text';

/** A word that has no entry before somebody asks the service to make one. */
const LATER = '再见';
/** A name has none at all. */
const UNKNOWN = '小明';

const listRecords = (content: unknown): Record<string, unknown>[] =>
  typeof content === 'object' && content !== null
    ? [record(content), ...Object.values(content).flatMap(listRecords)]
    : [];

const readLessons = () => {
  const records = listRecords(HOMEWORKS);
  const words = records.filter(({ chars, words }) => Array.isArray(chars) && !words) as Word[];
  // Some exercises have words without pinyin: another one tells it.
  const hasPinyin = ({ syllables = [] }: Word) => /[a-z]/.test(syllables.join(''));
  const sentences = records.filter(
    ({ words, chars, translation }) => words && chars && translation,
  ) as Sentence[];
  return {
    words: new Map(
      [...words.filter((word) => !hasPinyin(word)), ...words.filter(hasPinyin)].map((word) => [
        word.chars.join(''),
        word,
      ]),
    ),
    examples: new Map(sentences.map(({ chars, translation }) => [chars.join(''), translation.en])),
  };
};
let read: ReturnType<typeof readLessons> | undefined;
const lessons = () => {
  read ??= readLessons();
  return read;
};

/** The shortest whole sentences of the lessons that have it. */
const examplesOf = (text: string) =>
  [...lessons().examples]
    .filter(([zh]) => zh.includes(text) && /[。！？]$/.test(zh))
    .sort(([one], [other]) => one.length - other.length)
    .slice(0, 3)
    .map(([zh, en]) => ({ zh, en }));

const toFile = (entry: DictionaryWordEntry | DictionaryLetterEntry) => Buffer.from(JSON.stringify(entry));

/** The dictionary has every word of the lessons. */
export const describeWord = (text: string) => {
  const word = lessons().words.get(text);
  if (!word || text === UNKNOWN) return null;
  return toFile({
    chars: word.chars,
    syllables: word.syllables,
    translation: WORDS[text] ?? word.translation?.en ?? '',
    synonym: [],
    antonym: [],
    ...RELATED[text],
    sentences: examplesOf(text),
  });
};

const describeLetter = (char: string) => {
  const definitions: DictionaryLetterEntry['definitions'] = [];
  for (const line of LETTERS.split('\n').filter((each) => each.startsWith(`${char} `))) {
    const [head = '', en = '', zh = ''] = line.split(' | ');
    const [, pinyin = '', ...kind] = head.split(' ');
    const explanation = {
      characteristic: { en: kind.slice(0, -1).join(' '), zh: kind.at(-1) ?? '' },
      semantics: [{ meaning: { en, zh } }],
    };
    const known = definitions.find((definition) => definition.pinyin === pinyin);
    if (known) known.explanations.push(explanation);
    else definitions.push({ pinyin, explanations: [explanation] });
  }
  return definitions.length > 0 ? toFile({ definitions, sentences: examplesOf(char) }) : null;
};

/**
 * The entry at an address below the dictionary's folder: "letter/4F60/4F60.json" or "word/data/4F60/4F60-597D.json",
 * which also lies beside the folders.
 */
export const readEntry = (path: string) => {
  const [, kind, folder, codes = ''] = /^(letter|word\/data)\/(?:([^/]+)\/)?([^/]+)\.json$/.exec(path) ?? [];
  const text = String.fromCharCode(...codes.split('-').map((code) => Number.parseInt(code, 16)));
  if (folder !== undefined && folder !== codes.split('-')[0]) return null;
  if (kind === 'letter') return folder ? describeLetter(text) : null;
  return text === LATER ? null : describeWord(text);
};
