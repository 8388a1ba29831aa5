import type { TextsByLanguage } from './language';

const CHINESE_PUNCTUATION = '·￥。？！，、；：“”（）…《》『』【】—．〈〉〔〕「」‘’–';
const PUNCTUATION = `${CHINESE_PUNCTUATION}.?!,;:"()-#$%&'*+/<=>@[\\]^_\`{|}~ `;
const WORDS = /[\p{L}\p{N}][\p{L}\p{M}\p{N}]*/gu;
const LATIN = /\p{Script=Latin}[\p{Script=Latin}\p{M}\p{N}]*/gu;

type Sentence = {
  chars?: string[];
  syllables?: string[];
  translation?: TextsByLanguage | null;
};

/** The texts of several sentences, each on its own line. */
export function extractFieldsFromSentences(sentences: Sentence[]) {
  const translations: Record<string, string[]> = {};
  for (const { translation } of sentences) {
    for (const [language, text] of Object.entries(translation ?? {})) {
      if (text) translations[language] = [...(translations[language] ?? []), text];
    }
  }
  return {
    chars: sentences.map(({ chars }) => chars?.join('') ?? '').join('\n'),
    syllables: sentences.map(({ syllables }) => syllables?.join('') ?? '').join('\n'),
    translation: Object.fromEntries(
      Object.entries(translations).map(([language, texts]) => [language, texts.join('\n').trim()]),
    ) as Record<string, string>,
  };
}

/** The pieces of a text between whatever is neither letter nor digit, as in 因为⋯⋯所以⋯⋯ or 对～来说. */
export function getWords(text: string): string[] {
  return text.match(WORDS) ?? [];
}

/** For single characters. The empty text counts as punctuation: there is nothing to answer in it. */
export function isPunctuation(text: string): boolean {
  return PUNCTUATION.includes(text);
}

type Phrase = string | { chars: string[] };

/** Whether a typed answer holds every phrase; one that is required twice must stand there twice. */
export function phrasesInAnswer(
  phrases: string | Phrase[],
  answer: string,
  reportMissing?: (phrase: string) => void,
): boolean {
  const parts = [phrases].flat().flatMap((phrase) => {
    const text = typeof phrase === 'string' ? phrase : phrase.chars.join('');
    // Beside Chinese, letters stand for what the student puts there: A比B, S+把+O.
    const asked = /\p{Script=Han}/u.test(text) ? text.replace(LATIN, ' ') : text;
    return getWords(asked).map((part) => ({ part, text }));
  });
  const findMissing = (inOrder: typeof parts) => {
    let rest = answer;
    return inOrder.find(({ part }) => {
      const isMissing = !rest.includes(part);
      rest = rest.replace(part, '');
      return isMissing;
    });
  };
  const missing = findMissing(parts);
  // A short part may have been cut out of a longer one.
  if (!missing || !findMissing([...parts].sort((a, b) => b.part.length - a.part.length))) return true;
  reportMissing?.(missing.text);
  return false;
}

type Word = { chars?: string[] } | null | undefined;

export function isTwoWordsSame(first: Word, second: Word): boolean {
  return Boolean(first?.chars && second?.chars) && String(first?.chars) === String(second?.chars);
}

/** Where a text occurs in another, from left to right and without overlap. */
export function getIndicesOf(search: string, text: string, isCaseSensitive = false): number[] {
  if (!search) return [];
  if (!isCaseSensitive) return getIndicesOf(search.toLowerCase(), text.toLowerCase(), true);
  const indices: number[] = [];
  for (let at = text.indexOf(search); at >= 0; at = text.indexOf(search, at + search.length))
    indices.push(at);
  return indices;
}
