/** A day or a short name that no line breaks apart. Only the time behind a day may have a line of its own. */
export const unbroken = (text: string | null | undefined) =>
  (text ?? '')
    .replace(/ (?!\d+:)/g, '\u00a0')
    .replace(/[-\p{Script=Han}](?=\S)|\S(?=\p{Script=Han})/gu, '$&\u2060');
