import { memo, type ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { splitStyle } from '#/common/styles/splitStyle';
import { isDeepEqual } from '#/common/utils/values';
import { isTwoWordsSame } from '#/common/utils/words';
import { SpokenLine } from './SpokenLine';
import { shareOut, useReadAlong } from './useReadAlong';
import { JUSTIFIED, WordFlow } from './WordFlow';
import { type WordLook, WordView } from './WordView';

type Props = WordLook & {
  data: SentenceData;
  /** Of the box. The words take its colour and font. */
  style?: StyleProp<TextStyle>;
  wordStyle?: StyleProp<TextStyle>;
  /** How words of different heights stand beside each other. */
  align?: ViewStyle['alignItems'];
  /** How long a voice needs for the sentence, in milliseconds: its characters take `progressColor` meanwhile. */
  duration?: number;
  onDurationEnd?: () => void;
  /** Called in place of the dictionary. */
  onWordPress?: (word: WordData) => void;
  /** Words that the caller draws, wherever they stand. One for which it has nothing is drawn like the others. */
  overriddenWords?: {
    words: WordData[];
    renderOverriddenWord: (word: WordData, index: number) => ReactNode;
  };
};

/** A sentence as its marks lay it out: to one side, indented, or as a line of a dialogue. */
export const SentenceView = memo(
  ({
    data,
    style,
    wordStyle,
    align,
    duration,
    onDurationEnd,
    onWordPress,
    overriddenWords,
    ...look
  }: Props) => {
    const { words, sentenceCommand, sentenceCommandSetting } = data;
    const progress = shareOut(useReadAlong(words, duration, onDurationEnd), words);
    const { text, box } = splitStyle(style);
    // In a list the sentence takes the height that it needs.
    const { childStyleList, textAlign, flex, ...marks } = SentenceMarkup.GetSentenceStyleBySentenceCommand(
      sentenceCommand,
      sentenceCommandSetting,
    );
    const content = (
      <WordFlow
        words={words}
        pinyinVisible={look.pinyinVisible}
        align={align}
        style={[marks, JUSTIFIED[textAlign ?? ''], box]}
      >
        {(word, place) => {
          const isListed = overriddenWords?.words.some((listed) => isTwoWordsSame(listed, word));
          const own = isListed ? overriddenWords?.renderOverriddenWord(word, place) : undefined;
          if (own !== undefined) return own;
          return (
            <WordView
              {...look}
              data={word}
              style={[place === 0 && childStyleList?.[0]?.styleObj, text, wordStyle]}
              charProgress={progress[place]}
              onPress={onWordPress}
            />
          );
        }}
      </WordFlow>
    );
    const role = SentenceMarkup.GetDialogRole(sentenceCommand, sentenceCommandSetting);
    return role ? <SpokenLine role={role}>{content}</SpokenLine> : content;
  },
  isDeepEqual,
);
