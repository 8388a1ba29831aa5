/** As `scripts/pinyin/buildDictionary.mjs` writes it. */
export type Dictionary = Record<'characters' | 'words', Record<string, string>>;

type Word = {
  text: string;
  /** The higher, the less often it is written. That of several words in a row is their sum. */
  rarity: number;
  /** The syllables after the first, unless its characters are read as usual. */
  further?: string[];
};

/** What may be meant by the first `length` of the typed letters. */
export type Candidate = { text: string; length: number };

/** So many words are offered that go on beyond what is typed. */
const FURTHER = 60;
/** So many words are looked at for each syllable that is only begun. */
const FEW = 30;
/** How much rarer a word counts for each of its syllables that isn't typed to the end. */
const AHEAD = 6;
/** How much rarer words count that only stand beside each other. */
const JOINT = 4;

/** Finds the Chinese for pinyin that is typed without tones. */
export class PinyinReader {
  private syllables: string[];
  private beginnings = new Set<string>();
  private usualReadings = new Map<string, string>();
  private words = new Map<string, Word[]>();

  constructor(private dictionary: Dictionary) {
    this.syllables = Object.keys(dictionary.words);
    for (const syllable of this.syllables)
      for (let end = 1; end <= syllable.length; end++) this.beginnings.add(syllable.slice(0, end));
    for (const [syllable, characters] of Object.entries(dictionary.characters))
      for (const character of characters) this.usualReadings.set(character, syllable);
  }

  /** The likeliest first, be it a word or a sentence; then what stands for fewer and fewer of the letters. */
  find(typed: string): Candidate[] {
    const letters = typed.toLowerCase().replaceAll('ü', 'v');
    const isReadable = this.readablePlaces(letters);
    if (!isReadable[0]) return this.find(typed.slice(0, -1));

    const found: (Candidate & { rarity: number; unfinished?: number })[] = [];
    /** The likeliest words up to each place among the letters. */
    const ways: { text: string; rarity: number }[] = [{ text: '', rarity: -JOINT }];
    for (let start = 0; start < letters.length; start++) {
      const way = ways[start];
      if (!way) continue;
      for (const { text, rarity, end, unfinished } of this.wordsAt(letters, start)) {
        if (!isReadable[end]) continue;
        if (start === 0) found.push({ text, length: end, rarity, unfinished });
        const total = way.rarity + JOINT + rarity;
        if (total < (ways[end]?.rarity ?? Infinity)) ways[end] = { text: way.text + text, rarity: total };
      }
    }
    ways.forEach((way, length) => {
      if (length > 0 && !this.cutsSyllable(letters, length)) found.push({ ...way, length });
    });

    const seen = new Set<string>();
    let further = 0;
    return found
      .sort((a, b) => b.length - a.length || a.rarity - b.rarity)
      .filter(({ text }) => !seen.has(text) && seen.add(text))
      .filter(({ unfinished }) => !unfinished || ++further <= FURTHER);
  }

  /** From which places on the letters are syllables, of which the last may be unfinished. */
  private readablePlaces(letters: string): boolean[] {
    const isReadable: boolean[] = [];
    isReadable[letters.length] = true;
    for (let place = letters.length - 1; place >= 0; place--)
      isReadable[place] =
        (letters[place] === "'" && isReadable[place + 1]) ||
        this.beginnings.has(letters.slice(place)) ||
        this.syllables.some(
          (syllable) => isReadable[place + syllable.length] && letters.startsWith(syllable, place),
        );
    return isReadable;
  }

  /** Whether a syllable may go on beyond this place: "xues" doesn't end in front of "heng". */
  private cutsSyllable(letters: string, place: number) {
    return this.syllables.some((syllable) => {
      const start = letters.lastIndexOf(syllable, place - 1);
      return start >= 0 && start + syllable.length > place;
    });
  }

  /** What the letters from `start` on may mean or begin, and where among the letters it ends. */
  private wordsAt(letters: string, start: number) {
    const rest = letters.slice(start);
    const found: { text: string; rarity: number; end: number; unfinished: number }[] = [];
    for (const first of this.syllables) {
      const isTyped = rest.startsWith(first);
      if (!isTyped && !first.startsWith(rest)) continue;
      for (const word of isTyped ? this.wordsOf(first) : this.wordsOf(first).slice(0, FEW)) {
        const place = this.place(word, first, letters, start);
        if (place) found.push({ ...place, text: word.text, rarity: word.rarity + place.unfinished * AHEAD });
      }
    }
    return found;
  }

  /** How a word lies on the letters from `start` on, if it does. An apostrophe ends a syllable: xi'an. */
  private place({ text, further }: Word, first: string, letters: string, start: number) {
    let end = start;
    for (let i = 0; i < text.length; i++) {
      const syllable = i === 0 ? first : (further?.[i - 1] ?? this.usualReadings.get(text.charAt(i)) ?? '?');
      if (letters.startsWith(syllable, end)) end += syllable.length;
      else if (syllable.startsWith(letters.slice(end)))
        return { end: letters.length, unfinished: text.length - i };
      else return;
      if (letters[end] === "'") end += 1;
    }
    return { end, unfinished: 0 };
  }

  /** The words that begin with a syllable. They are taken apart when they are first needed. */
  private wordsOf(first: string): Word[] {
    const known = this.words.get(first);
    if (known) return known;
    const words: Word[] = [];
    let rarity = 0;
    for (const entry of this.dictionary.words[first]?.split(' ') ?? []) {
      const end = entry.search(/[a-z]/);
      if (entry <= '99') rarity = Number(entry);
      else if (end < 0) words.push({ text: entry, rarity });
      else words.push({ text: entry.slice(0, end), rarity, further: entry.slice(end).split("'") });
    }
    this.words.set(first, words);
    return words;
  }
}
