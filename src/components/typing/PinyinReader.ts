/** As `scripts/pinyin/buildDictionary.mjs` writes it. */
export type Dictionary = Record<'characters' | 'words', Record<string, string>> & { neighbours: string[] };

type Word = {
  text: string;
  /** The higher, the less often it is written. */
  rarity: number;
  /** The syllables after the first, unless its characters are read as usual. */
  further?: string[];
};

/** What may be meant by `length` of the typed letters, from `start` on. */
export type Candidate = { text: string; start: number; length: number };
/** The rarity of several words in a row is their sum. */
type Found = Omit<Candidate, 'start'> & {
  rarity: number;
  unfinished?: number;
  /** Its last word goes on beyond what is typed. */
  goesOn?: boolean;
  /** The beginning that stays as it was typed. */
  latin?: string;
  hasName?: boolean;
};

/** A word that the first `length` letters from some place on may mean. */
type Placed = { text: string; rarity: number; length: number; unfinished: number; isName?: boolean };

/** Behind a letter an iPhone writes ’ for a typed '. */
const TYPED = /(([a-zü]’|[a-zü,.?!:;"'()\\^_]) *)+$/i;
/** So far back words are looked at: a key takes no longer at the end of a long English text. */
const FAR = 60;
/** What at the end of a text may mean Chinese, be there blanks between its words or none. */
export const typedAtEnd = (text: string) =>
  TYPED.exec(text.slice(text.lastIndexOf(' ', text.length - FAR) + 1))?.[0] ?? '';

/** What is written for the marks of a Latin keyboard. */
const MARKS: Record<string, string[]> = {
  ',': ['，', '、'],
  '.': ['。'],
  '...': ['……'],
  '?': ['？'],
  '!': ['！'],
  ':': ['：'],
  ';': ['；'],
  '"': ['“', '”'],
  "'": ['‘', '’'],
  '(': ['（'],
  ')': ['）'],
  '\\': ['、'],
  '^': ['……', '…'],
  _: ['——'],
};
/** Around a sentence, where nothing else stands. */
const BEGIN = '，';
const END = '。';

/** How rare a mark counts. */
const COMMON = 10;

/** So many words are offered that go on beyond what is typed. */
const FURTHER = 60;
/** So many words are looked at for each syllable that is only begun. */
const FEW = 30;
/** How much rarer a word counts for each of its syllables that isn't typed to the end. */
const AHEAD = 6;
/** How much rarer words count that only stand beside each other. */
const JOINT = 6;
/** So many beginnings of a sentence are kept in mind: the next word may show that the likeliest wasn't meant. */
const OPEN = 4;
/** So much rarer a sentence may be that is offered beside the likeliest. */
const CLOSE = 8;
/** How rare a Latin name counts that stands before Chinese, and each of its letters: "Lisahenmang" is Lisa很忙. */
const NAME = 10;
const LETTER = 7;
/** The same for each letter behind a capital where a sentence goes on: there it is rarely by chance. */
const SMALL_LETTER = 6;
/** The longest word that calls for others behind it. */
const LONGEST = 4;
/** How rare each character may be where words with blanks between them are pinyin. English is rarer: "like cha" is 立刻茶. */
const LIKELY = 13;
/** So many such meanings come before those of the last word alone. */
const MOST = 6;
/** Neither a name alone nor words that stay apart. */
const CHINESE = /^[^ ]*[^ -~][^ ]*$/;
/** A name behind other words of its sentence, whose first word has a capital anyway. */
const NAME_WITHIN = /[\p{Script=Han}，][a-z]/iu;

/** What a mark may stand for behind a text, the likeliest first. A quotation that has begun ends next. */
function meaningsOf(mark: string, before: string): string[] {
  const meanings = MARKS[mark] ?? [];
  const [first = '', second = ''] = meanings;
  const isBegun = /["']/.test(mark) && before.lastIndexOf(first) > before.lastIndexOf(second);
  return isBegun ? [second, first] : meanings;
}

const byRarity = (one: Found, other: Found) => one.rarity - other.rarity;
/** Behind Latin letters the ways tell where Chinese may begin. */
const isSameWay = (one: Found, other: Found) =>
  one.latin === undefined ? one.text === other.text : one.latin === other.latin;

/** The likeliest beginnings of a sentence, each once. */
const likeliest = (ways: Found[]) =>
  ways
    .sort(byRarity)
    .filter((way, place) => ways.findIndex((other) => isSameWay(way, other)) === place)
    .slice(0, OPEN);

/** As the dictionary writes pinyin. */
const plain = (typed: string) =>
  typed
    .toLowerCase()
    .replaceAll('ü', 'v')
    .replaceAll('’', "'")
    .replace(/([ln])ue/g, '$1ve');

/** Which words may be names, by their places. Without blanks nobody knows where they end. */
function namesIn(typed: string) {
  const names: Placed[] = [];
  if (typed.includes(' '))
    for (const { 0: word, index } of typed.matchAll(/\b[A-Z][a-zA-Z]+ */g)) {
      const text = word.trimEnd();
      const rarity = index > 0 ? (text.length - 1) * SMALL_LETTER : NAME + text.length * LETTER;
      names[index] = { text, rarity, length: word.length, unfinished: 0, isName: true };
    }
  return names;
}

/** Finds the Chinese for pinyin that is typed without tones, and for marks. */
export class PinyinReader {
  private syllables: string[];
  private beginnings = new Set<string>();
  private usualReadings = new Map<string, string>();
  private words = new Map<string, Word[]>();
  /** What letters may mean or begin. The last ones are read alone and behind others. */
  private lookedUp = new Map<string, Placed[]>();
  /** The words that often stand behind a word. */
  private neighbours = new Map<string, Set<string>[]>();

  constructor(private dictionary: Dictionary) {
    this.syllables = [...Object.keys(dictionary.words), ...Object.keys(MARKS)];
    for (const syllable of this.syllables)
      for (let end = 1; end <= syllable.length; end++) this.beginnings.add(syllable.slice(0, end));
    for (const [syllable, characters] of Object.entries(dictionary.characters))
      for (const character of characters) this.usualReadings.set(character, syllable);
    for (const [mark, texts] of Object.entries(MARKS))
      this.words.set(
        mark,
        texts.map((text) => ({ text, rarity: COMMON, further: [] })),
      );
    for (const line of dictionary.neighbours) {
      const [lefts = [], rights] = line.split(' | ').map((side) => side.split(' '));
      const those = new Set(rights);
      for (const left of lefts) this.neighbours.set(left, [...(this.neighbours.get(left) ?? []), those]);
    }
  }

  /**
   * What stands before the letters tells, too: 再 or 在, 坐 or 做. Words with blanks between them may be English, so all that
   * the last one means alone is offered. What it means with those before it comes first if that is likely; else the first
   * three of these meanings come second.
   */
  find(typed: string, before = ''): Candidate[] {
    this.lookedUp.clear();
    const letters = typed.trimEnd();
    const from = (start: number, found: Found[]) =>
      found.map(({ text, length }) => {
        // The blanks at the end go with the choice.
        const end = start + length === letters.length ? typed.length : start + length;
        return { text, start, length: end - start };
      });
    const last = letters.lastIndexOf(' ') + 1;
    const word = letters.slice(last);
    const alone = from(last, this.findWord(word, before + letters.slice(0, last)));
    const isReadable = this.readablePlaces(plain(letters), namesIn(letters));
    const start = [...letters.matchAll(/[^ ]+/g)].find(({ index }) => isReadable[index])?.index ?? last;
    if (start === last) return alone;

    // A name at the end is complete as it is: "wo jiao David".
    const end = this.readablePlaces(plain(word))[0] ? letters.length : last;
    const together = this.read(letters.slice(start, end), before + letters.slice(0, start)).filter(
      ({ text }) => CHINESE.test(text),
    );
    const whole = together.filter(({ length }) => start + length === end);
    const withName = whole.filter(({ text }) => /[a-z]/i.test(text));
    const likely = whole.filter(
      (one) => !one.goesOn && !withName.includes(one) && one.rarity <= LIKELY * one.text.length,
    );
    // Only who writes knows whether it is Anna or 安娜. Beijing is rather 北京.
    const [first] = likely;
    const named = whole
      .slice(0, 2)
      .find(({ text, rarity }) => first && rarity < first.rarity + CLOSE && NAME_WITHIN.test(text));
    if (named) likely.splice(1, 0, named);
    const inOrder = [
      ...from(start, likely.slice(0, MOST)),
      ...alone.slice(0, 1),
      ...from(start, [...whole.slice(0, 3), ...withName.slice(0, 1)]),
      ...alone.slice(1),
      ...from(start, together),
    ];
    const seen = new Set<string>();
    return inOrder.filter(({ text }) => !seen.has(text) && seen.add(text));
  }

  /** The likeliest first, be it a word or a sentence; then what stands for fewer and fewer of the letters. */
  private findWord(typed: string, before: string): Found[] {
    const found = this.read(typed, before);
    const ways = this.readBehindLatin(typed, before);
    const [first] = ways;
    if (!first) return found;
    const hasCapital = /^[A-Z]/.test(typed);
    const isLikelier = ({ length, rarity }: Found) => length === typed.length && rarity <= first.rarity;
    // Without a capital it is rather a slip of the finger.
    const place = hasCapital ? found.filter(isLikelier).length : 1;
    // A phone writes a capital at the beginning of each sentence: it takes no longer than need be.
    const mixed = hasCapital && place > 0 ? ways : [...ways, ...this.othersBehind(first, typed, before)];
    const count = place === 0 ? mixed.length : hasCapital ? ways.length : 1;
    const inOrder = [
      ...found.slice(0, place),
      ...mixed.slice(0, count),
      ...found.slice(place),
      ...mixed.slice(count),
    ];
    return [...new Map(inOrder.map((candidate) => [candidate.text, candidate])).values()];
  }

  /**
   * Chinese behind a beginning that stays Latin, because of its capital or because it is no pinyin: David是. Where it may
   * end in several places, this is the best reading of each.
   */
  private readBehindLatin(typed: string, before: string): Found[] {
    const letters = plain(typed);
    const isReadable = this.readablePlaces(letters);
    if (isReadable[0] && !/^[A-Z]/.test(typed)) return [];
    // A further name has a capital of its own: "WohePeter" begins with 我和.
    const [first] = /^[A-Z][a-z]+(?=[A-Z])/.exec(typed) ?? [];
    const end = first && this.isPinyin(first) ? first.length : letters.length;
    const begun: Found[] = [];
    for (let length = 1; length <= end && /[a-z]/i.test(typed.charAt(length - 1)); length++)
      if (isReadable[length] && /[aeiouv]/.test(letters.slice(length))) {
        const latin = typed.slice(0, length);
        begun.push({ text: latin, latin, length, rarity: NAME + length * LETTER });
      }
    return this.follow(begun, letters, isReadable, before)
      .filter(({ length }) => length === letters.length)
      .sort(byRarity);
  }

  /** What else may stand behind the same Latin beginning. */
  private othersBehind({ latin = '' }: Found, typed: string, before: string): Found[] {
    return this.read(typed.slice(latin.length), before + latin).map(({ text, length, rarity }) => ({
      text: latin + text,
      length: latin.length + length,
      rarity,
    }));
  }

  private read(typed: string, before: string): Found[] {
    const letters = plain(typed);
    const names = namesIn(typed);
    const isReadable = this.readablePlaces(letters, names);
    const found: Found[] = [];
    // A mark may also end what stays Latin: "KTV。"
    if (/[a-zü].$/i.test(typed))
      for (const mark of meaningsOf(typed.slice(-1), before))
        found.push({ text: typed.slice(0, -1) + mark, length: typed.length, rarity: Infinity });
    if (!isReadable[0]) return [...found, ...this.read(typed.slice(0, -1), before)];
    found.push(...this.follow([{ text: '', length: 0, rarity: -JOINT }], letters, isReadable, before, names));

    const seen = new Set<string>();
    let further = 0;
    return found
      .sort((a, b) => b.length - a.length || a.rarity - b.rarity)
      .filter(({ text }) => !seen.has(text) && seen.add(text))
      .filter(({ unfinished }) => !unfinished || ++further <= FURTHER);
  }

  /** What the letters may mean behind these beginnings. */
  private follow(
    begun: Found[],
    letters: string,
    isReadable: boolean[],
    before: string,
    names: Placed[] = [],
  ): Found[] {
    const found: Found[] = [];
    /** The likeliest words up to each place among the letters. */
    const ways: Found[][] = Array.from({ length: letters.length + 1 }, () => []);
    /** The same with a name among them. A word with a capital can be read either way: "Ben qu xuexiao". */
    const named = ways.map((): Found[] => []);
    for (const way of begun) ways[way.length] = [way];
    for (let start = 0; start < letters.length; start++) {
      const here = [...(ways[start] as Found[]), ...(named[start] as Found[])];
      if (here.length === 0) continue;
      const words = this.wordsFor(letters.slice(start))
        .concat(names[start] ?? [])
        .filter(({ length }) => isReadable[start + length]);
      for (const way of here) {
        const neighbours = this.neighboursOf(BEGIN + before + way.text);
        const marks = meaningsOf(letters.charAt(start), before + way.text);
        for (const { text, rarity, length, unfinished, isName } of words) {
          const end = start + length;
          const choice = marks.indexOf(text);
          // Who wants another mark picks it while it is the last.
          if (choice > 0 && end < letters.length) continue;
          const isNeighbour = neighbours.some((some) => some.has(text));
          const own = (isNeighbour ? rarity / 2 : rarity) + unfinished * AHEAD + Math.max(choice, 0);
          const goesOn = unfinished > 0;
          if (start === 0) found.push({ text, length: end, rarity: own, unfinished, goesOn });
          const isLast =
            (end === letters.length || letters.charAt(end) in MARKS) &&
            this.neighbours.get(text)?.some((some) => some.has(END));
          const total = way.rarity + own + (isLast ? 0 : JOINT);
          const hasName = isName || way.hasName;
          const those = hasName ? named : ways;
          const there = those[end] as Found[];
          if (total < (there[OPEN - 1]?.rarity ?? Infinity))
            those[end] = likeliest([
              ...there,
              { ...way, text: way.text + text, length: end, rarity: total, goesOn, hasName },
            ]);
        }
      }
    }
    for (const [way, ...others] of [...ways.slice(1), ...named.slice(1)]) {
      if (!way || this.cutsSyllable(letters, way.length)) continue;
      found.push(way);
      // Only who writes knows whether it is 他 or 她.
      if (way.length === letters.length)
        found.push(...others.filter(({ rarity }) => rarity < way.rarity + CLOSE));
    }
    return found;
  }

  /** What often stands behind the last word of a text, whichever that is. The 3 of "ni3" is a tone and no number. */
  private neighboursOf(text: string) {
    const found: Set<string>[] = [];
    if (/[a-zü]\d/i.test(text.slice(-2))) return found;
    for (let length = 1; length <= LONGEST; length++)
      if (length <= text.length) found.push(...(this.neighbours.get(text.slice(-length)) ?? []));
    return found;
  }

  /** Whether the letters are syllables that are typed to the end. */
  private isPinyin = (typed: string) => this.readablePlaces(`${plain(typed)}.`)[0] === true;

  /** From which places on the letters are syllables, of which the last may be unfinished. */
  private readablePlaces(letters: string, names: Placed[] = []): boolean[] {
    const isReadable: boolean[] = [];
    isReadable[letters.length] = true;
    for (let place = letters.length - 1; place >= 0; place--) {
      const name = names[place];
      isReadable[place] =
        (letters[place] === ' ' && isReadable[place + 1]) ||
        (name && isReadable[place + name.length]) ||
        this.beginnings.has(letters.slice(place)) ||
        this.syllables.some(
          (syllable) => isReadable[place + syllable.length] && letters.startsWith(syllable, place),
        );
    }
    return isReadable;
  }

  /** Whether a syllable may go on beyond this place: "xues" doesn't end in front of "heng". */
  private cutsSyllable(letters: string, place: number) {
    return this.syllables.some((syllable) => {
      const start = letters.lastIndexOf(syllable, place - 1);
      return start >= 0 && start + syllable.length > place;
    });
  }

  private wordsFor(letters: string) {
    const known = this.lookedUp.get(letters);
    if (known) return known;
    const found: Placed[] = [];
    for (const first of this.syllables) {
      const isTyped = letters.startsWith(first);
      if (!isTyped && (first in MARKS || !first.startsWith(letters))) continue;
      for (const word of isTyped ? this.wordsOf(first) : this.wordsOf(first).slice(0, FEW)) {
        const place = this.place(word, first, letters);
        if (place) found.push({ ...place, text: word.text, rarity: word.rarity });
      }
    }
    this.lookedUp.set(letters, found);
    return found;
  }

  /** How a word lies on the letters, if it does. An apostrophe ends a syllable, as blanks do: xi'an. */
  private place({ text, further }: Word, first: string, letters: string) {
    let length = 0;
    const count = further ? further.length + 1 : text.length;
    for (let i = 0; i < count; i++) {
      const syllable = i === 0 ? first : (further?.[i - 1] ?? this.usualReadings.get(text.charAt(i)) ?? '?');
      if (letters.startsWith(syllable, length)) length += syllable.length;
      else if (syllable.startsWith(letters.slice(length)))
        return { length: letters.length, unfinished: count - i };
      else return;
      if (letters[length] === "'" && first !== "'") length += 1;
      while (letters[length] === ' ') length += 1;
    }
    return { length, unfinished: 0 };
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
