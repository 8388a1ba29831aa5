import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { splitStyle } from '#/common/styles/splitStyle';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { isPunctuation } from '#/common/utils/words';
import { ScalableText } from '#/components/ui/ScalableText';
import { colors } from './colors';
import { PinyinText } from './PinyinText';

/** A character and its syllable, such as "ni3". */
export type Letter = { char: string; pinyin: string };

type Props = {
  data: Letter;
  /** Colour and font are those of both texts; the rest is the cell's own. */
  style?: StyleProp<TextStyle>;
  syllableStyle?: StyleProp<TextStyle>;
  onPress?: (letter: Letter) => void;
  charVisible?: boolean;
  pinyinVisible?: boolean;
};

/**
 * The forms of the characters that are learnt here, whatever the language of the app. The browser asks for it. Not on a
 * box around them: all that stands in it would be drawn with it again.
 */
export const simplified = { lang: 'zh-Hans' };

/** Larger characters need less room between their lines. */
const lineHeight = (fontSize: number) => Math.round(fontSize * (fontSize < 24 ? 1.36 : 1.12));

/** A character with its syllable above. */
export function CharPinyinCell({
  data,
  style,
  syllableStyle,
  onPress,
  charVisible = true,
  pinyinVisible = true,
}: Props) {
  const { text, box } = splitStyle(style);
  const { fontSize = 17, lineHeight: line, ...look } = text;
  const small = fontSize * 0.618;
  const texts = (
    <>
      {pinyinVisible && (
        <PinyinText
          // Who hears the character needn't hear it twice.
          aria-hidden={charVisible}
          data={isPunctuation(data.char) ? '' : data.pinyin}
          style={[
            styles.pinyin,
            look,
            { fontSize: small, lineHeight: Math.round(small * 1.3) },
            syllableStyle,
          ]}
        />
      )}
      {charVisible && (
        <ScalableText
          {...simplified}
          style={[styles.character, look, { fontSize, lineHeight: line ?? lineHeight(fontSize) }]}
        >
          {data.char}
        </ScalableText>
      )}
    </>
  );
  if (!onPress) return <View style={[styles.cell, box]}>{texts}</View>;
  return (
    <Pressable style={[styles.cell, box]} onPress={() => onPress(data)}>
      {texts}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center' },
  pinyin: { marginHorizontal: 1, color: colors.pinyin, textAlign: 'center' },
  character: { ...UnitStyles.itemDefColor, marginHorizontal: 1 },
});
