import { Pressable, type StyleProp, type TextStyle, View } from 'react-native';

import { isPunctuation } from '#/common/utils/words';
import { ScalableText } from '#/components/ui/ScalableText';
import { locale } from '#/platform/locale';
import { textSize } from '#/platform/textSize';
import { letterLooks } from './letterLooks';
import { PinyinText } from './PinyinText';
import { TypoIcon, typoNameOf } from './typo/TypoIcon';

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
  /** Drawn as the font "typo" has it, if it does. */
  isTypo?: boolean;
};

/** A character with its syllable above. */
export function CharPinyinCell({
  data,
  style,
  syllableStyle,
  onPress,
  charVisible = true,
  pinyinVisible = true,
  isTypo = false,
}: Props) {
  const { cell, pinyin, character } = letterLooks(style, syllableStyle);
  const typo = isTypo ? typoNameOf(data.char) : undefined;
  const texts = (
    <>
      {pinyinVisible && (
        <PinyinText
          // Who hears the character needn't hear it twice.
          aria-hidden={charVisible}
          data={isPunctuation(data.char) ? '' : data.pinyin}
          char={data.char}
          style={pinyin}
        />
      )}
      {charVisible &&
        (typo ? (
          <TypoIcon name={typo} allowFontScaling style={[character, textSize.follow]} />
        ) : (
          <ScalableText style={character}>{data.char}</ScalableText>
        ))}
    </>
  );
  if (!onPress)
    return (
      <View ref={locale.inChinese} style={cell}>
        {texts}
      </View>
    );
  return (
    <Pressable ref={locale.inChinese} style={cell} onPress={() => onPress(data)}>
      {texts}
    </Pressable>
  );
}
