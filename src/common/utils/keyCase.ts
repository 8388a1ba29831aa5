type Join = (words: string[]) => string;

/** What ends a word in "clientOS", "JSONData" and "option2Text"; Chinese characters count as letters. */
const WORD_END = /\p{Ll}(?=\p{Lu})|\p{Lu}(?=\p{Lu}\p{Ll})|[\p{L}\p{M}](?=\p{N})|\p{N}(?=\p{L})/gu;
const BETWEEN_WORDS = /[^\p{L}\p{M}\p{N}]+/u;

const joinSnakeCase: Join = (words) => words.join('_').toLowerCase();

const joinUpperSnakeCase: Join = (words) => joinSnakeCase(words).toUpperCase();

const joinCamelCase: Join = ([first = '', ...others]) =>
  first.toLowerCase() +
  others.map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()).join('');

/** Keys of a long answer repeat, so each is cut only once. The limit is for records keyed by changing ids. */
const REMEMBERED_KEYS = 10_000;

function createConversion(join: Join) {
  const remembered = new Map<string, string>();

  function convertKey(key: string): string {
    let converted = remembered.get(key);
    if (converted === undefined) {
      converted = join(key.replace(WORD_END, '$& ').split(BETWEEN_WORDS).filter(Boolean));
      if (remembered.size >= REMEMBERED_KEYS) remembered.clear();
      remembered.set(key, converted);
    }
    return converted;
  }

  function convert(value: unknown): unknown {
    if (Array.isArray(value)) return value.map(convert);
    if (!isPlainObject(value)) return value;
    const copy: Record<string, unknown> = {};
    for (const key of Object.keys(value)) copy[convertKey(key)] = convert(value[key]);
    return copy;
  }

  /** Gives a copy with every key converted; the caller names the type that it expects. */
  return <Converted = unknown>(value: unknown) => convert(value) as Converted;
}

function isPlainObject(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** For what the service answers. */
export const convertSnakeCaseKeysToCamelCase = createConversion(joinCamelCase);

/** For what the service receives. */
export const convertCamelCaseKeysToSnakeCase = createConversion(joinSnakeCase);

/** For settings that the service sends. */
export const convertCamelCaseKeysToUpperSnakeCase = createConversion(joinUpperSnakeCase);
