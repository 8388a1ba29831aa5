// Makes the dictionary of the input method anew: node scripts/pinyin/buildDictionary.mjs
// Its source, @pinyin-pro/data (ISC licence), is far too large to be one of the app's packages.
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pinyin } from 'pinyin-pro';

const WORDS = 30_000;
/** Newspapers, from which the frequencies come, write less often what a learner says every day. */
const EVERYDAY = 10;
/** A character that is mostly read otherwise. */
const RARE_READING = 0.02;

const folder = mkdtempSync(join(tmpdir(), 'pinyin-'));
const run = (command, ...args) => execFileSync(command, args, { cwd: folder, encoding: 'utf8' }).trim();
run('tar', 'xzf', run('npm', 'pack', '--silent', '@pinyin-pro/data@1.3.1'));
/** Each word with its pinyin and its frequency. */
const source = JSON.parse(readFileSync(join(folder, 'package/json/complete.json'), 'utf8'));
rmSync(folder, { recursive: true });

const everyday = new Set(
  readFileSync(new URL('everydayWords.txt', import.meta.url), 'utf8')
    .trim()
    .split(/\s+/),
);
for (const word of everyday) source[word] ??= [pinyin(word), word.length === 1 ? 1e-8 : 1e-9];
source.嗯 = ['èn', 1e-9];

/** Pinyin as it is typed: without tones, and v for ü. */
const plain = (syllable) =>
  syllable
    .replace(/[üǖǘǚǜ]/g, 'v')
    .normalize('NFD')
    .replace(/\p{M}/gu, '');

/** The characters of simplified Chinese in daily use are those of the national standard GB 2312. */
const inUse = new Set(
  Array.from({ length: 72 * 94 }, (_, i) =>
    new TextDecoder('gb18030').decode(new Uint8Array([0xb0 + Math.floor(i / 94), 0xa1 + (i % 94)])),
  ),
);

const entries = [];
for (const [word, [reading, frequency]] of Object.entries(source)) {
  const syllables = reading.split(' ').map(plain);
  const characters = [...word];
  if (syllables.length !== characters.length || !characters.every((character) => inUse.has(character)))
    continue;
  const weight = frequency * (everyday.has(word) ? EVERYDAY : 1);
  if (characters.length > 1) {
    entries.push({ word, syllables, weight });
    // 哪儿 is written nǎr in every textbook.
    if (everyday.has(word) && /.儿$/.test(word) && !/[女]儿/.test(word))
      entries.push({ word, syllables: [...syllables.slice(0, -1), 'r'], weight });
    continue;
  }
  const readings = new Set([syllables[0], ...pinyin(word, { type: 'array', multiple: true }).map(plain)]);
  for (const syllable of readings)
    entries.push({
      word,
      syllables: [syllable],
      weight: syllable === syllables[0] ? weight : weight * RARE_READING,
    });
}

const total = entries.reduce((sum, { weight }) => sum + weight, 0);
const kept = entries
  .sort((a, b) => b.weight - a.weight)
  .filter(
    (
      (count) =>
      ({ word }) =>
        word.length === 1 || everyday.has(word) || ++count <= WORDS
    )(0),
  );

/** By syllable: the characters that are mostly read so. */
const characters = {};
const usual = new Map();
for (const { word, syllables } of kept) {
  if (word.length > 1 || usual.has(word)) continue;
  usual.set(word, syllables[0]);
  characters[syllables[0]] = (characters[syllables[0]] ?? '') + word;
}

/**
 * By first syllable: words, the most frequent first. A number tells how rare the words after it are. Pinyin stands
 * behind a word only where its further characters aren't read as usual.
 */
const words = {};
const rarity = {};
for (const { word, syllables, weight } of kept) {
  const [first, ...rest] = syllables;
  const own = Math.round(-5 * Math.log10(weight / total));
  const isUsual = rest.every((syllable, i) => usual.get(word[i + 1]) === syllable);
  words[first] ??= [];
  if (rarity[first] !== own) words[first].push(own);
  rarity[first] = own;
  words[first].push(isUsual ? word : word + rest.join("'"));
}

const sorted = (record, write) =>
  Object.fromEntries(
    Object.keys(record)
      .sort()
      .map((syllable) => [syllable, write(record[syllable])]),
  );
writeFileSync(
  new URL('../../src/components/typing/dictionary.json', import.meta.url),
  `${JSON.stringify({ characters: sorted(characters, String), words: sorted(words, (all) => all.join(' ')) }, null, 2)}\n`,
);
