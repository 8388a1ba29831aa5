/** Each vowel with the tones 1 to 4. */
const MARKED_VOWELS: Record<string, string> = {
  a: 'āáǎà',
  e: 'ēéěè',
  i: 'īíǐì',
  o: 'ōóǒò',
  u: 'ūúǔù',
  ü: 'ǖǘǚǜ',
  A: 'ĀÁǍÀ',
  E: 'ĒÉĚÈ',
  I: 'ĪÍǏÌ',
  O: 'ŌÓǑÒ',
  U: 'ŪÚǓÙ',
  Ü: 'ǕǗǙǛ',
};

/** Syllables without a vowel; they are marked only when they stand alone. */
const SYLLABIC_NASALS = new Map([
  ['n2', 'ń'],
  ['n3', 'ň'],
  ['n4', 'ǹ'],
  ['ng2', 'ńg'],
  ['ng3', 'ňg'],
  ['ng4', 'ǹg'],
  ['m2', 'ḿ'],
  ['m4', 'm\u0300'],
]);

const NUMBERED_SYLLABLE = /([A-Za-zÜü]+)([1-5])/g;

/** The mark stands on the a, e or o of a syllable, else on its last vowel. */
function findMarkedVowel(letters: string): number {
  for (const vowel of 'aAeEoO') {
    const index = letters.indexOf(vowel);
    if (index >= 0) return index;
  }
  return letters.search(/[iuüIUÜ][^iuüIUÜ]*$/);
}

function markSyllable(letters: string, tone: number): string {
  const index = findMarkedVowel(letters);
  const marked = MARKED_VOWELS[letters.charAt(index)]?.charAt(tone - 1);
  return marked ? letters.slice(0, index) + marked + letters.slice(index + 1) : letters;
}

/** Writes the tone of each numbered syllable as a mark and keeps all other text. */
export function PinyinToneMarker(text: string): string {
  if (typeof text !== 'string') throw new TypeError('Pinyin must be a text');
  return text.replace(NUMBERED_SYLLABLE, (_, letters: string, tone: string) =>
    markSyllable(letters, Number(tone)),
  );
}

/** "nv3 hai2" becomes "nǚ hái". Unit data may hold no text at all, which comes back as it is. */
export function convertToPinyin<Text extends string | null | undefined>(text: Text): Text | string {
  if (typeof text !== 'string') return text;
  return SYLLABIC_NASALS.get(text) ?? PinyinToneMarker(text.replaceAll('v', 'ü'));
}
