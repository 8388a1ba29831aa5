import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { splitStyle } from '#/common/styles/splitStyle';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { colors } from './colors';

type Looks = { cell: ViewStyle; pinyin: TextStyle; character: TextStyle };

/** Larger characters need less room between their lines. */
const lineHeightOf = (fontSize: number) => Math.round(fontSize * (fontSize < 24 ? 1.36 : 1.12));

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
    character: { marginHorizontal: 1, ...UnitStyles.itemDefColor, ...text, fontSize, lineHeight },
  });
}

const known = new Map<string, Looks>();

/** What a character and its syllable look like. A page has hundreds of them in a few looks: each is worked out once. */
export function letterLooks(style: StyleProp<TextStyle>, syllableStyle: StyleProp<TextStyle>): Looks {
  const all = [StyleSheet.flatten(style) ?? {}, StyleSheet.flatten(syllableStyle) ?? {}] as const;
  const key = JSON.stringify(all);
  const looks = known.get(key) ?? makeLooks(...all);
  known.set(key, looks);
  return looks;
}
