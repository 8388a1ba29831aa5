import { emojiTable } from './emojiTable';
import { notAfter } from './notAfter';

type CategoryKey = keyof typeof emojiTable;
export type EmojiCategory = {
  /** The short name of the emoji that stands for the category. */
  icon: string;
  title: string;
  /** Short names, in the order in which the picker shows them. */
  emoji: string[];
};

const HEADS: Record<CategoryKey, Omit<EmojiCategory, 'emoji'>> = {
  smileys_people: { icon: 'yum', title: 'Smileys & People' },
  animals_nature: { icon: 'hamster', title: 'Animals & Nature' },
  food_drink: { icon: 'pizza', title: 'Food & Drink' },
  activity: { icon: 'basketball', title: 'Activity' },
  travel_places: { icon: 'rocket', title: 'Travel & Places' },
  objects: { icon: 'bulb', title: 'Objects' },
  symbols: { icon: 'heartpulse', title: 'Symbols' },
  flags: { icon: 'flag_gb', title: 'Flags' },
};

const TONES = ['🏻', '🏼', '🏽', '🏾', '🏿'];
/** Where the service keeps the pictures of emoji, as its own pages see it. */
const FOLDER = '../../images/emojione/png/';
const NO_LETTERS = /[\u200d\ufe0f]/gu;

const codePoints = (characters: string) =>
  Array.from(characters, (character) => character.codePointAt(0)?.toString(16).padStart(4, '0')).join('-');
/** As the service names its pictures: without what only joins characters, or asks for their coloured form. */
const codeOf = (characters: string) => codePoints(characters.replace(NO_LETTERS, ''));

const charactersOf = new Map<string, string>();
/** By what can be typed: keyboards leave out some of the characters that ask for the coloured form. */
const codeByCharacters = new Map<string, string>();
const charactersByCode = new Map<string, string>();

function learn(characters: string) {
  const code = codeOf(characters);
  charactersByCode.set(code, characters);
  codeByCharacters.set(characters, code);
  codeByCharacters.set(characters.replaceAll('\ufe0f', ''), code);
}

function readCategory(key: CategoryKey): EmojiCategory {
  const emoji = emojiTable[key].split(' ').map((entry) => {
    const [name = '', signs = ''] = entry.split(':');
    const characters = signs.replace(/\*$/, '');
    charactersOf.set(name, characters);
    learn(characters);
    if (signs !== characters) {
      const [first = '', ...others] = characters.replaceAll('\ufe0f', '');
      for (const tone of TONES) learn(first + tone + others.join(''));
    }
    return name;
  });
  return { ...HEADS[key], emoji };
}

const emojiOneData = Object.fromEntries(
  (Object.keys(emojiTable) as CategoryKey[]).map((key) => [key, readCategory(key)]),
) as Record<CategoryKey, EmojiCategory>;

/** The longest first, else a family would be taken for its father. One that is part of an unknown whole is left alone. */
const known = [...codeByCharacters.keys()]
  .sort((a, b) => b.length - a.length)
  .map((characters) => characters.replace('*', '\\*'))
  .join('|');
/** Few characters begin an emoji. Where none does, a phone need not try all of them: a long text in Chinese takes time. */
const firsts = new Set([...codeByCharacters.keys()].map((characters) => Array.from(characters)[0]));
const EMOJI = `(?=[${[...firsts].join('')}])${notAfter('\\u200d')}(?:${known})(?![\\u200d\\ufe0f\\u{1f3fb}-\\u{1f3ff}])`;
const TYPED = new RegExp(
  `<object[^>]*>.*?</object>|<span[^>]*>.*?</span>|<(?:object|embed|svg|img|div|span|p|a)[^>]*>|${EMOJI}`,
  'giu',
);
const BETWEEN = new RegExp(`(${EMOJI})`, 'u');

const bare = (shortName: string) => shortName.replace(/^:|:$/g, '');
const find = (shortName: string) => {
  const name = bare(shortName);
  return charactersOf.get(name) ?? charactersOf.get(name.replace(/^flag_/, ''));
};

/** Between the emoji of the keyboard and the pictures as which they travel in messages. */
export const EmojiHelper = {
  emojiOneData,

  /** The code points of an emoji, as the service names its picture; empty for an unknown name. */
  getUnitCodeFromShortName(shortName: string) {
    const characters = find(shortName);
    return characters ? codeOf(characters) : '';
  },

  getUnicodeCharFromShortName: (shortName: string) => find(shortName) ?? `:${bare(shortName)}:`,

  getServerImagePathFromShortName: (shortName: string) =>
    `${FOLDER}${EmojiHelper.getUnitCodeFromShortName(shortName)}.png`,

  /** A text that is an emoji as a whole becomes its picture; any other stays as it is. */
  convertUnicodeCharToServerImageObj(text: string) {
    const code = codeByCharacters.get(text);
    return code ? `<img alt="${text}" class="emojioneemoji" src="${FOLDER}${code}.png">` : text;
  },

  /** What was typed, with a picture in the place of each emoji. */
  convertMessageToSendServerFormat: (text: string) =>
    text.replace(TYPED, EmojiHelper.convertUnicodeCharToServerImageObj),

  getUnicodeFromEmojioneHtml: (source: string) =>
    source.replace(/..\/..\/images\/emojione\/png\/(.*).png/gi, '$1'),

  /** The emoji that a picture of a message shows, if it shows one. */
  readPicture: (source = '') =>
    charactersByCode.get(EmojiHelper.getUnicodeFromEmojioneHtml(source).toLowerCase()),

  /** The text cut into emoji, which stand at the odd places, and what lies between them. */
  split: (text: string) => text.split(BETWEEN),
};

const LAST =
  /(?:[\u{1f1e6}-\u{1f1ff}]{2}|(?:.[\ufe0f\u20e3\u{1f3fb}-\u{1f3ff}]*\u200d)*.[\ufe0f\u20e3\u{1f3fb}-\u{1f3ff}]*)$/su;

/** Takes away the last character as people count them: a family, a flag or a toned hand is one. */
export const withoutLastCharacter = (text: string) => text.replace(LAST, '');
