import { SENTENCE_MARK_TYPE, TEXT_MARK_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { isNumeric } from '#/common/utils/values';
import { readMarkLetters, SENTENCE_MARK_LETTERS, TEXT_MARK_LETTERS, UnionAllEnum } from './marks';
import type { ExpectedAnswer, MarkedWord, ParsedSentence, SentenceCommandSetting } from './types';

const { PLAIN_TEXT, INPUT, POP_INPUT, WRITE_INPUT, ICON, NUMBER, ERRORLETTER } = TEXT_MARK_TYPE;

const plainWord = (text: string): MarkedWord => ({ type: PLAIN_TEXT, setting: {}, text });

/** Reads what stands in the braces of a blank: "answer", "count|answer", "answer|placeholder" or all three. */
function ParseInputSetting(payload: string, defaultCount: number, sizedByAnswer: boolean) {
  const parts = payload.split('|');
  const first = parts[0] ?? '';
  const startsWithCount = parts.length === 3 || (parts.length === 2 && isNumeric(first));
  const [answer = '', placeholder = ''] = parts.length > 3 ? [] : startsWithCount ? parts.slice(1) : parts;
  const defaultValue: ExpectedAnswer = answer.length > 1 && answer.includes('@') ? answer.split('@') : answer;

  let count = defaultCount;
  if (startsWithCount && isNumeric(first)) count = Number(first);
  else if (sizedByAnswer)
    count = (typeof defaultValue === 'string' && defaultValue.length) || placeholder.length || defaultCount;
  return { count, defaultValue, placeholder };
}

/** How the marks with a payload of their own are read. The first one that a word has decides. */
const MARK_READERS: [bit: number, read: (payload: string, type: number) => MarkedWord][] = [
  [
    INPUT,
    (payload) => {
      const { count, ...setting } = ParseInputSetting(payload, 4, true);
      return { type: INPUT, setting: { initialCharCount: count, ...setting }, text: '' };
    },
  ],
  [
    POP_INPUT,
    (payload, type) => {
      const { count, ...setting } = ParseInputSetting(payload, 1, false);
      return { type, setting: { initialRowCount: count, ...setting }, text: setting.defaultValue };
    },
  ],
  [
    WRITE_INPUT,
    (payload) => {
      const { count } = ParseInputSetting(payload, 1, true);
      return {
        type: WRITE_INPUT,
        setting: { initialCharCount: count, defaultValue: '', placeholder: '' },
        text: '',
      };
    },
  ],
  [
    ICON,
    (payload, type) => {
      const [name = '', size, color] = payload.split('|');
      // biome-ignore lint/correctness/useParseIntRadix: a size may be written in hexadecimal, "0x12"
      const setting = { name: name.replace(/^fa-/, ''), size: size ? Number.parseInt(size) : 25, color };
      return { type, setting, text: payload };
    },
  ],
  [
    NUMBER,
    (payload, type) => {
      const [numText = '', chnText = numText] = payload.split('|');
      return { type, setting: { numText, chnText }, text: numText };
    },
  ],
  [
    ERRORLETTER,
    (payload, type) => {
      const [errText = '', rightText = errText] = payload.split('|');
      return { type, setting: { errText, rightText }, text: errText };
    },
  ],
];

function ParseMark(letters: string, payload: string): MarkedWord {
  const bits = letters.startsWith('\\') ? readMarkLetters(letters, TEXT_MARK_LETTERS) : [];
  if (bits.length === 0) return plainWord(`${letters}{${payload}}`);
  const type = UnionAllEnum(bits);
  const read = MARK_READERS.find(([bit]) => type & bit)?.[1];
  return read ? read(payload, type) : { type, setting: {}, text: payload };
}

function AppendMarkedWord(words: MarkedWord[], word: MarkedWord) {
  const last = words.at(-1);
  if (last?.type === PLAIN_TEXT && word.type === PLAIN_TEXT) last.text = `${last.text}${word.text}`;
  else words.push(word);
}

/**
 * Reads the words of a marked text. Stored texts rely on what it makes of odd mark-up, so it goes through
 * the characters one by one: a backslash starts the letters of a mark, "{" its payload, "}" ends it.
 */
export function ParseMarkText(text?: string | string[] | null): MarkedWord[] {
  const words: MarkedWord[] = [];
  const source = Array.isArray(text) ? text.join('') : text;
  if (typeof source !== 'string') return words;

  /** The run as it is written, for when it turns out not to be a mark. */
  let raw = '';
  let letters = '';
  let payload = '';
  let inLetters = false;
  let inPayload = false;
  const emit = (word: MarkedWord) => {
    AppendMarkedWord(words, word);
    raw = '';
    letters = '';
    payload = '';
  };

  for (const character of source) {
    if (character === '\\' && !inLetters) {
      if (raw && !inPayload) emit(plainWord(raw));
      // Inside a payload too: such a backslash belongs to the payload and to the letters.
      inLetters = true;
    }
    raw += character;
    if (character === '{' && inLetters) {
      inPayload = true;
      inLetters = false;
    } else if (character === '}' && inPayload) {
      inPayload = false;
      emit(ParseMark(letters, payload.replace(/^\{+/, '')));
    }
    if (inLetters) letters += character;
    if (inPayload) payload += character;
  }
  // The rest stays a word of its own, also after plain text.
  if (raw) words.push(plainWord(raw));
  return words;
}

type Prefix = { type: number; setting: SentenceCommandSetting; content: string };

/** Reads what stands before the first "|": letters as in "\c\d" and, in braces after them, the role. */
function ParseSentencePrefix(text: string): Prefix {
  const none: Prefix = { type: SENTENCE_MARK_TYPE.PLAIN_TEXT, setting: {}, content: text };
  const end = text.indexOf('|');
  if (!text.startsWith('\\') || end < 0) return none;

  const written = text.slice(0, end);
  const braces = [...written.matchAll(/\{([^}]*)(\}?)/g)];
  if (braces.some(([, , closing]) => !closing)) return none;
  const bits = readMarkLetters(written.replace(/\{.*/s, ''), SENTENCE_MARK_LETTERS);
  if (bits.length === 0) return none;

  const role = braces.map(([, inside = '']) => inside.replaceAll('{', '')).join('');
  return {
    type: UnionAllEnum(bits),
    setting: bits.includes(SENTENCE_MARK_TYPE.DIALOG) ? { role } : {},
    content: text.slice(end + 1),
  };
}

export function ParseSentence(text?: string | null): ParsedSentence {
  let line = typeof text === 'string' ? text : '';
  if (line.includes('\n')) {
    Logger.log('Only support single line');
    line = line.replaceAll('\n', '');
  }
  const prefix = ParseSentencePrefix(line);
  return { ...prefix, words: ParseMarkText(prefix.content) };
}
