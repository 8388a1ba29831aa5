import { PixelRatio, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { splitStyle } from '#/common/styles/splitStyle';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { locale } from '#/platform/locale';
import { system } from '#/platform/system';
import { colors } from './colors';

type Looks = { cell: ViewStyle; pinyin: TextStyle; character: TextStyle };

/** Larger characters need less room between their lines. */
const lineHeightOf = (fontSize: number) => Math.round(fontSize * (fontSize < 24 ? 1.36 : 1.12));

/**
 * In a line lower than 1.4 times its size a character sits too high on an iPhone, and its top is cut off. There it has a
 * whole line, and margins take back what is more. They don't grow with the text size by themselves.
 */
function lineOf(fontSize: number, lineHeight: number): TextStyle {
  const above = Math.ceil((1.4 * fontSize - lineHeight) / 2);
  if (system.os !== 'ios' || above <= 0) return { lineHeight };
  return { lineHeight: lineHeight + 2 * above, marginVertical: -above * PixelRatio.getFontScale() };
}

function makeLooks(style: TextStyle, syllableStyle: TextStyle): Looks {
  const { text, box } = splitStyle(style);
  const { fontSize = 17, lineHeight = lineHeightOf(fontSize) } = text;
  const small = fontSize * 0.618;
  return StyleSheet.create<Looks>({
    cell: { alignItems: 'center', ...box },
    pinyin: {
      marginHorizontal: 1,
      color: colors.pinyin,
      textAlign: 'center',
      ...text,
      fontSize: small,
      lineHeight: Math.round(small * 1.3),
      ...syllableStyle,
    },
    character: {
      marginHorizontal: 1,
      ...UnitStyles.itemDefColor,
      ...locale.chineseFont,
      ...text,
      fontSize,
      ...lineOf(fontSize, lineHeight),
    },
  });
}

const known = new Map<string, Looks>();

/** What a character and its syllable look like. A page has hundreds of them in a few looks: each is worked out once. */
export function letterLooks(style: StyleProp<TextStyle>, syllableStyle: StyleProp<TextStyle>): Looks {
  const all = [StyleSheet.flatten(style) ?? {}, StyleSheet.flatten(syllableStyle) ?? {}] as const;
  // The text size may be changed while the app runs.
  const key = JSON.stringify([all, PixelRatio.getFontScale()]);
  const looks = known.get(key) ?? makeLooks(...all);
  known.set(key, looks);
  return looks;
}
