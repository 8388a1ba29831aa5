/** Pinyin on its way to a character. */
const LETTER = /[a-zü' ]/i;

/** As much of a typed text as a field takes. Letters that are still to become characters don't count. */
export function cutTyped(text: string, limit: number): string {
  let count = 0;
  return [...text].filter((char) => LETTER.test(char) || ++count <= limit).join('');
}
