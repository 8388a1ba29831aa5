import { expect, test } from 'vitest';

import { SentenceMarkup } from './SentenceMarkup';
import type { MarkedWord } from './types';

const { raw } = String;
const plain = (text: string): MarkedWord => ({ type: 1, setting: {}, text });
const marked = (type: number, text: string | string[], setting = {}): MarkedWord => ({ type, setting, text });

test.each<[string, MarkedWord[]]>([
  [raw`abc\h{x}def`, [plain('abc'), marked(2, 'x'), plain('def')]],
  [raw`\h\b{x}`, [marked(18, 'x')]],
  [raw`\\h{x}`, [marked(2, 'x')]],
  [raw`\h\{x}`, [marked(2, 'x')]],
  [raw`\hb{x}`, [plain(raw`\hb{x}`)]],
  // An unknown letter joins the plain text before it; what follows the last mark stays by itself.
  [raw`a\x{b}c`, [plain(raw`a\x{b}`), plain('c')]],
  [raw`a\\{x}\h{y}`, [plain('ax'), marked(2, 'y')]],
  [raw`\h{abc`, [plain(raw`\h{abc`)]],
  [raw`\h{a}b{c}`, [marked(2, 'a'), plain('b{c}')]],
  [raw`\h{{x}`, [marked(2, 'x')]],
  // What stands between a backslash and the next one belongs to the letters.
  [raw`\h abc \b{x}`, [marked(16, 'x')]],
  [raw`1\2 and 3`, [plain('1'), plain(raw`\2 and 3`)]],
  // A backslash in a payload counts for the letters too, up to the next mark.
  [raw`\h{a\b}c{d}e`, [marked(18, raw`a\b`), plain('}c{d}'), plain('e')]],
  [raw`\h{a\b}c`, [marked(18, raw`a\b`), plain('c')]],
  [raw`\c{fa-star|18|red}`, [marked(64, 'fa-star|18|red', { name: 'star', size: 18, color: 'red' })]],
  [raw`\c{star}`, [marked(64, 'star', { name: 'star', size: 25 })]],
  [raw`\c{star|big}`, [marked(64, 'star|big', { name: 'star', size: Number.NaN })]],
  [raw`\n{12}`, [marked(2048, '12', { numText: '12', chnText: '12' })]],
  [raw`\n{12|十二|x}`, [marked(2048, '12', { numText: '12', chnText: '十二' })]],
  [raw`\e{x|y}`, [marked(4096, 'x', { errText: 'x', rightText: 'y' })]],
])('reads the words of %s', (text, words) => {
  expect(SentenceMarkup.ParseMarkText(text)).toEqual(words);
  expect(SentenceMarkup.ParseMarkText(text.split(''))).toEqual(words);
});

test.each([
  [raw`\i{5}`, 1, '5', ''],
  [raw`\i{5|}`, 5, '', ''],
  [raw`\i{|abc}`, 3, '', 'abc'],
  [raw`\i{}`, 4, '', ''],
  [raw`\i{12|hint}`, 12, 'hint', ''],
  [raw`\i{x|abc|hint}`, 3, 'abc', 'hint'],
  [raw`\i{ 2.5 |abc|hint}`, 2.5, 'abc', 'hint'],
  [raw`\i{1|a|b|c}`, 4, '', ''],
  [raw`\i{ab@cd}`, 4, ['ab', 'cd'], ''],
  [raw`\i{a@}`, 4, ['a', ''], ''],
  [raw`\i{@}`, 1, '@', ''],
])('reads the blank %s', (text, initialCharCount, defaultValue, placeholder) => {
  expect(SentenceMarkup.ParseMarkText(text)).toEqual([
    marked(4, '', { initialCharCount, defaultValue, placeholder }),
  ]);
});

test('blanks of the bottom sheet keep their marks and have rows, handwritten ones keep only a width', () => {
  const read = (text: string) => SentenceMarkup.ParseMarkText(text)[0];
  const sheet = (initialRowCount: number, defaultValue: string | string[]) => ({
    initialRowCount,
    defaultValue,
    placeholder: '',
  });
  expect(read(raw`\p{xyz}`)).toEqual(marked(32, 'xyz', sheet(1, 'xyz')));
  expect(read(raw`\p{2|x}`)).toEqual(marked(32, 'x', sheet(2, 'x')));
  expect(read(raw`\b\p{x@y}`)).toEqual(marked(48, ['x', 'y'], sheet(1, ['x', 'y'])));
  expect(read(raw`\i\p{x}`)?.type).toBe(4);
  const written = (initialCharCount: number) =>
    marked(8192, '', { initialCharCount, defaultValue: '', placeholder: '' });
  expect(read(raw`\b\w{3|}`)).toEqual(written(3));
  expect(read(raw`\w{abcd}`)).toEqual(written(4));
});

test.each<[string, number, { role?: string }, string]>([
  [raw`\c\r|t`, 6, {}, 't'],
  [raw`\c\c|t`, 2, {}, 't'],
  [raw`\c\d{a}|x|y`, 18, { role: 'a' }, 'x|y'],
  [raw`\d{A}\c|x`, 16, { role: 'A' }, 'x'],
  [raw`\d|t`, 16, { role: '' }, 't'],
  [raw`\d{a}{b}|x`, 16, { role: 'ab' }, 'x'],
  [raw`\c|`, 2, {}, ''],
  // Word marks that read as a prefix.
  [raw`\i{x} a|b`, 8, {}, 'b'],
  [raw`\c{star}|b`, 2, {}, 'b'],
  // No prefix.
  ...[raw`\d{a|b}|x`, raw`\x|t`, raw`\c hello|w`, raw`\|t`, raw`\i{2|ab} ok`, raw`\h{x} ok`, 'a|b', ''].map(
    (text): [string, number, object, string] => [text, 1, {}, text],
  ),
])('reads the beginning of the sentence %s', (text, type, setting, content) => {
  const words = SentenceMarkup.ParseMarkText(content);
  expect(SentenceMarkup.ParseSentence(text)).toEqual({ type, setting, content, words });
});

test('a sentence is one line, and anything but a text is an empty one', () => {
  expect(SentenceMarkup.ParseSentence('\\c\n|a\r\nb')).toMatchObject({ type: 2, content: 'a\rb' });
  for (const value of [undefined, null, 5, {}] as unknown as string[]) {
    expect(SentenceMarkup.ParseSentence(value)).toEqual({ type: 1, setting: {}, content: '', words: [] });
    expect(SentenceMarkup.GetPlainTextFromSentence(value)).toBe('');
  }
});

test.each([
  [raw`\c|a\i{5|}b`, 'a     b', 'a     b'],
  [raw`\i{ab@cd}\i{}!`, 'ab    !', 'ab    !'],
  [raw`\p{}x\p{a@b}\w{abc}`, 'xa', 'xa'],
  [raw`\n{12|十二}\n{3|}\e{他|她}`, '123他', '十二3她'],
  [raw`\n\p{7}\s{x}\h{y}`, '7xy', '7xy'],
  [raw`\i{13800138000|phone}`, 'phone', 'phone'],
])('%s is shown as "%s" and spoken as "%s"', (text, shown, spoken) => {
  expect(SentenceMarkup.GetPlainTextFromSentence(text)).toBe(shown);
  expect(SentenceMarkup.GetPlainTextFromSentenceForSpeechUse(text)).toBe(spoken);
});

test('a huge width does not fill the memory', () => {
  expect(SentenceMarkup.GetPlainTextFromSentence(raw`\i{13800138000|}`).length).toBeLessThan(10_000);
});

test('counts the blanks of a sentence and checks their answers', () => {
  const text = raw`\h{x}\i{ab@cd}\b\p{y}\i{z}`;
  expect(SentenceMarkup.GetCountOfMarkTypeFromSentence(text, 4 | 32)).toBe(3);
  expect(SentenceMarkup.GetDefaultTextFromSentence(text)).toEqual([['ab', 'cd'], 'z']);

  expect(SentenceMarkup.IsAnswerRightForInput('cd', ['ab', 'cd'])).toBe(true);
  expect(SentenceMarkup.IsAnswerRightForInput('z', 'z')).toBe(true);
  expect(SentenceMarkup.IsAnswerRightForInput('z ', 'z')).toBe(false);
  expect(SentenceMarkup.IsAnswerRightForInput('ab@cd', ['ab', 'cd'])).toBe(false);
  expect(SentenceMarkup.IsAnswerRightForInput('cd', ['ab', ' cd\u200b\n'])).toBe(true);
  expect(SentenceMarkup.IsAnswerRightForInput('', ' ')).toBe(false);
  expect(SentenceMarkup.IsAnswerRightForInput('z’', ["z'"])).toBe(true);
  expect(SentenceMarkup.IsAnswerRightForInput("z'", 'z’')).toBe(true);
  expect(SentenceMarkup.GetDefaultAnswerToShow(['ab', 'cd'])).toBe('ab');
  expect(SentenceMarkup.GetDefaultAnswerToShow([])).toBe('');
});

test.each([
  [raw`\r\c\d{a}|a\b\h{x}\\b{y}`, raw`\c\r\d{a}|a\h\b{x}\b{y}`],
  [raw`\d|\p{x@y}`, raw`\d{}|\p{x@y}`],
  [raw`\i{3|ab}\n{1|一}{x}`, raw`\i{}\n{1}{x}`],
])('writes %s back as %s', (text, written) => {
  expect(SentenceMarkup.ConvertParsedSentenceToString(SentenceMarkup.ParseSentence(text))).toBe(written);
});

test('marks give styles; the later of two wins', () => {
  const sentence = SentenceMarkup.GetSentenceStyleBySentenceCommand;
  expect(sentence(2 | 4)).toEqual({ textAlign: 'center', alignSelf: 'center', flex: 1 });
  expect(sentence(4 | 16, { role: 'B' })).toMatchObject({ textAlign: 'right', backgroundColor: '#ffdfd5' });
  expect(sentence(16, '{"role":"a"}')).toMatchObject({ alignSelf: 'flex-start', maxWidth: 240 });
  expect(sentence(16, '{role')).not.toHaveProperty('backgroundColor');
  expect(sentence(1, { role: 'a' })).toEqual({});
  expect(sentence(undefined)).toEqual({});

  expect(SentenceMarkup.GetWordStyleBySentenceCommand(16 | 128 | 256)).toMatchObject({
    fontWeight: 'bold',
    color: '#1785af',
    display: 'none',
  });
  const box = SentenceMarkup.GetWordContainerStyleBySentenceCommand;
  expect(box(8).borderBottomColor).toBe('#222222');
  expect(box(8 | 2).borderBottomColor).toBe('#1785af');
  expect(box(2)).toEqual({});
});
