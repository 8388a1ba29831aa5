import type { TextStyle, ViewStyle } from 'react-native';

import { SENTENCE_MARK_TYPE, TEXT_MARK_TYPE } from '#/common/Constants';
import { AppColors } from '#/common/theme';
import { EnumHasFlag } from './marks';
import type { SentenceCommandSetting } from './types';

const MARK_COLOR = '#1785af';

export type SentenceStyle = ViewStyle & {
  textAlign?: TextStyle['textAlign'];
  /** Styles for single words of the sentence. */
  childStyleList?: { applyTo: 'first'; applyToIndex: number; styleObj: Pick<ViewStyle, 'paddingLeft'> }[];
};

const BUBBLES: Record<'a' | 'b', ViewStyle> = {
  a: { backgroundColor: '#f2f2f2', alignSelf: 'flex-start' },
  b: { backgroundColor: '#ffdfd5', alignSelf: 'flex-end' },
};

const SENTENCE_STYLES: [bits: number, style: SentenceStyle][] = [
  [SENTENCE_MARK_TYPE.ALIGN_RIGHT, { textAlign: 'right', alignSelf: 'flex-end', flex: 1 }],
  [SENTENCE_MARK_TYPE.ALIGN_CENTER, { textAlign: 'center', alignSelf: 'center', flex: 1 }],
  [
    SENTENCE_MARK_TYPE.LEFT_INDENT,
    { childStyleList: [{ applyTo: 'first', applyToIndex: 0, styleObj: { paddingLeft: 38 } }] },
  ],
  [SENTENCE_MARK_TYPE.DIALOG, { padding: 10, borderRadius: 5, maxWidth: 240, flexWrap: 'wrap' }],
];

const WORD_STYLES: [bits: number, style: TextStyle][] = [
  [TEXT_MARK_TYPE.BOLD, { fontWeight: 'bold' }],
  [TEXT_MARK_TYPE.HIGHLIGHT, { color: MARK_COLOR }],
  [TEXT_MARK_TYPE.SKIP, { color: 'transparent', width: 0, display: 'none' }],
  [TEXT_MARK_TYPE.KEYWORD, { color: MARK_COLOR }],
];

/** The same marks within a running text, where a line belongs to the characters: there are no boxes around them. */
const RUN_STYLES: [bits: number, style: TextStyle][] = [
  [TEXT_MARK_TYPE.BOLD, { fontWeight: 'bold' }],
  [TEXT_MARK_TYPE.HIGHLIGHT, { color: MARK_COLOR }],
  [TEXT_MARK_TYPE.UNDERLINE, { textDecorationLine: 'underline' }],
  [TEXT_MARK_TYPE.KEYWORD, { color: MARK_COLOR, textDecorationLine: 'underline' }],
];

/** The styles of all marks that the bits hold, later ones over earlier ones. */
const mergeStyles = <Style extends object>(bits: unknown, styles: [number, Style][]): Style =>
  Object.assign({}, ...styles.filter(([bit]) => EnumHasFlag(bits, bit)).map(([, style]) => style));

/** The setting of a sentence, which callers hold as a record or as its JSON text. */
export function ParseSetting(setting: unknown): SentenceCommandSetting | null {
  if (typeof setting === 'string' && setting) {
    try {
      return JSON.parse(setting);
    } catch {
      return null;
    }
  }
  return typeof setting === 'object' && !Array.isArray(setting) ? setting : null;
}

/** Who speaks a line of a dialogue, "a" on the left or "b" on the right. All else has no speaker. */
export function GetDialogRole(bits: unknown, setting?: unknown): 'a' | 'b' | undefined {
  const role = EnumHasFlag(bits, SENTENCE_MARK_TYPE.DIALOG) && ParseSetting(setting)?.role;
  const letter = String(role).toLowerCase();
  return letter === 'a' || letter === 'b' ? letter : undefined;
}

export function GetSentenceStyleBySentenceCommand(bits: unknown, setting?: unknown): SentenceStyle {
  const role = GetDialogRole(bits, setting);
  return { ...mergeStyles(bits, SENTENCE_STYLES), ...(role && BUBBLES[role]) };
}

/** The style of a word's characters. */
export const GetWordStyleBySentenceCommand = (bits: unknown): TextStyle => mergeStyles(bits, WORD_STYLES);

export const GetRunStyle = (bits: unknown): TextStyle => mergeStyles(bits, RUN_STYLES);

/** The style of the box around a word: its line below. */
export function GetWordContainerStyleBySentenceCommand(bits: unknown): ViewStyle {
  const underlined = EnumHasFlag(bits, TEXT_MARK_TYPE.UNDERLINE);
  const keyword = EnumHasFlag(bits, TEXT_MARK_TYPE.KEYWORD);
  if (!underlined && !keyword) return {};
  const coloured = keyword || EnumHasFlag(bits, TEXT_MARK_TYPE.HIGHLIGHT);
  return { borderBottomWidth: 1, borderBottomColor: coloured ? MARK_COLOR : AppColors.textPrimary };
}
