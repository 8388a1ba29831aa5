import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { ChineseText } from '#/components/chinese/ChineseText';
import { Text } from '#/components/ui/Text';
import { locale } from '#/platform/locale';
import { colors } from './colors';
import { cutByKeywords } from './freeTurns';

type Props = { text: string; keywords: string[]; style?: StyleProp<TextStyle> };

/** A text in which the keywords stand out. */
export const KeywordHighlightText = ({ text, keywords, style }: Props) => (
  <ChineseText style={style}>
    {cutByKeywords(text, keywords).map(({ text, isKeyword }, place) => (
      <Text key={place} style={[locale.chineseFont, isKeyword && styles.keyword]}>
        {text}
      </Text>
    ))}
  </ChineseText>
);

const styles = StyleSheet.create({
  keyword: { color: colors.keyword, fontWeight: '600', textDecorationLine: 'underline' },
});
