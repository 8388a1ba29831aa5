// Makes the table of the chats' emoji anew. Run it from the project's folder: `npm pack emojione@2.1.4`, unpack its
// `package/emoji.json` (its data is under the MIT licence), then `node scripts/makeEmojiTable.mjs package/emoji.json`.
import { readFileSync, writeFileSync } from 'node:fs';

const FILE = 'src/screens/conversation/common/emojiTable.ts';

/** The service's groups by the names that the app has for them, in the order in which they are shown. */
const CATEGORIES = {
  people: 'smileys_people',
  nature: 'animals_nature',
  food: 'food_drink',
  activity: 'activity',
  travel: 'travel_places',
  objects: 'objects',
  symbols: 'symbols',
  flags: 'flags',
};

const all = JSON.parse(readFileSync(process.argv[2], 'utf8'));
const isToned = (name) => `${name}_tone1` in all;
const charactersOf = ({ unicode, unicode_alternates: whole }) =>
  String.fromCodePoint(...(whole || unicode).split('-').map((code) => Number.parseInt(code, 16)));

/** Flags go by their country alone, unless something else has that name. */
const nameOf = (name) => {
  const country = /^flag_(..)$/.exec(name)?.[1];
  return country && !(country in all) ? country : name;
};

const rows = Object.entries(CATEGORIES).map(([group, key]) => {
  const members = Object.entries(all)
    .filter(([name, { category }]) => category === group && !/_tone\d$/.test(name) && name !== 'flag_mf')
    .sort(([, a], [, b]) => a.emoji_order - b.emoji_order)
    .map(([name, emoji]) => `${nameOf(name)}:${charactersOf(emoji)}${isToned(name) ? '*' : ''}`);
  return `  ${key}:\n    '${members.join(' ')}',\n`;
});

writeFileSync(
  FILE,
  `// Made by scripts/makeEmojiTable.mjs from the data of emojione 2.1.4 (MIT licence).

/** The short name and the characters of each emoji, by category. A star: it comes in five skin tones, too. */
export const emojiTable = {
${rows.join('')}};
`,
);
