import { memo } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { translateChinese } from '#/common/utils/language';
import { isDeepEqual } from '#/common/utils/values';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { SentenceText } from './SentenceText';
import { shareOut, useReadAlong } from './useReadAlong';
import { WordFlow } from './WordFlow';
import { WordView } from './WordView';

type Props = {
  data: { sentences?: SentenceData[] };
  /** How long a voice needs for the first sentence, in milliseconds: its characters take `progressColor` meanwhile. */
  duration?: number;
  progressColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: TextStyle;
  pinyinStyle?: StyleProp<TextStyle>;
  /** One of the sentences looks different. */
  specificSentenceStyle?: { index: number; style: TextStyle };
  /** The first line begins two characters later. */
  textIndent?: boolean;
  pinyinVisible?: boolean;
  translationVisible?: boolean;
  translationStyle?: StyleProp<TextStyle>;
  /** Called before the dictionary opens. */
  onLetterPress?: () => void;
  /** No word opens the dictionary. */
  disableExplanation?: boolean;
};

/** Sentences that follow each other in one paragraph, which can be read along. */
export const KaraokeParagraph = memo(
  ({
    data: { sentences = [] },
    duration,
    progressColor,
    style,
    textStyle = {},
    pinyinStyle,
    specificSentenceStyle,
    textIndent = false,
    pinyinVisible = true,
    translationVisible = false,
    translationStyle,
    onLetterPress,
    disableExplanation = false,
  }: Props) => {
    const read = useReadAlong(sentences[0]?.words, duration);
    if (sentences.length === 0) return null;
    const words = sentences.flatMap((sentence) => sentence.words);
    const specific = sentences[specificSentenceStyle?.index ?? -1]?.words;
    const progress = shareOut(read, words);
    const { fontSize = 17 } = textStyle;
    const indent = textIndent && { marginLeft: 2 * (fontSize + 2) };
    return (
      <ReadonlyCover readonly={disableExplanation} style={style}>
        <WordFlow words={words} pinyinVisible={pinyinVisible}>
          {(word, place) => (
            <WordView
              data={word}
              style={[
                textStyle,
                specific?.includes(word) && specificSentenceStyle?.style,
                place === 0 && indent,
              ]}
              syllableStyle={pinyinStyle}
              pinyinVisible={pinyinVisible}
              charProgress={progress[place]}
              progressColor={progressColor}
              onPressing={onLetterPress}
            />
          )}
        </WordFlow>
        {translationVisible && (
          <View style={indent}>
            <SentenceText style={translationStyle}>
              {sentences.map(({ translation }) => translateChinese(translation)).join(' ')}
            </SentenceText>
          </View>
        )}
      </ReadonlyCover>
    );
  },
  isDeepEqual,
);
