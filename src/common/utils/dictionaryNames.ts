/** The recording of a word is named by its syllables: "nü3-lü4". */
export function buildWordAudioName(syllables: unknown): string {
  return Array.isArray(syllables) ? syllables.filter(Boolean).join('-') : '';
}

/**
 * The dictionary's files are named by character codes: "你好" is "4F60-597D". Visible ASCII characters stay as they
 * are, and the end loses the length of a separator even after one of them: the server names its files so.
 */
export function getUnicodeOfChineseChar(text: string | string[], separator: string): string {
  let name = '';
  for (const unit of (Array.isArray(text) ? text.join('') : text).split('')) {
    const code = unit.charCodeAt(0);
    name += code >= 33 && code <= 126 ? unit : code.toString(16).padStart(4, '0') + separator;
  }
  return name.slice(0, name.length - separator.length).toUpperCase();
}
