import { isRecord } from '#/common/utils/values';

/**
 * Copies the content of an exercise as all that draws it relies on it. The service writes null for what there isn't:
 * such fields are left out, so that defaults hold; in a list null keeps a place, and stays. An empty line of a text is a
 * sentence without words. Characters may come as one text, and digits as numbers.
 */
export function readContent(content: unknown, isWritten = false): unknown {
  if (Array.isArray(content)) return content.map((member) => readContent(member, isWritten));
  if (isWritten && typeof content === 'number') return String(content);
  if (!isRecord(content)) return content;
  const fields = Object.entries(content).filter(([, member]) => member !== null);
  return Object.fromEntries(
    fields.map(([name, member]) => {
      const read = readContent(member, name === 'chars' || name === 'syllables');
      if (name === 'chars' && typeof read === 'string') return [name, [...read]];
      const isText = name === 'sentences' && Array.isArray(read);
      return [name, isText ? read.map(completeLine) : read];
    }),
  );
}

const completeLine = (sentence: unknown) => (isRecord(sentence) ? { words: [], ...sentence } : sentence);
