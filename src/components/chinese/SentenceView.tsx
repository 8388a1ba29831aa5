import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { readAlong } from '#/common/sentence/readAlong';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { splitStyle } from '#/common/styles/splitStyle';
import { isDeepEqual } from '#/common/utils/values';
import { isTwoWordsSame } from '#/common/utils/words';
import { SpokenLine } from './SpokenLine';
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
  /** Words that the caller draws, wherever they stand. */
  overriddenWords?: {
    words: WordData[];
    renderOverriddenWord: (word: WordData, index: number) => ReactNode;
  };
};

/** How many characters have been read. Other words or another `duration` begin anew. */
function useReadAlong(words: WordData[], duration: number, onEnd?: () => void) {
  const [count, setCount] = useState(0);
  const latest = useRef(onEnd);
  latest.current = onEnd;
  useEffect(() => {
    const characters = words.reduce((sum, { chars }) => sum + chars.length, 0);
    return readAlong(characters, duration, setCount, () => latest.current?.());
  }, [words, duration]);
  return count;
}

/** A sentence as its marks lay it out: to one side, indented, or as a line of a dialogue. */
export const SentenceView = memo(
  ({
    data,
    style,
    wordStyle,
    align,
    duration = 0,
    onDurationEnd,
    onWordPress,
    overriddenWords,
    ...look
  }: Props) => {
    const { words, sentenceCommand, sentenceCommandSetting } = data;
    const read = useReadAlong(words, duration, onDurationEnd);
    const { text, box } = splitStyle(style);
    // In a list the sentence takes the height that it needs.
    const { childStyleList, textAlign, flex, ...marks } = SentenceMarkup.GetSentenceStyleBySentenceCommand(
      sentenceCommand,
      sentenceCommandSetting,
    );
    /** How many characters stand before each word. */
    const starts: number[] = [];
    words.reduce((sum, { chars }) => starts.push(sum) && sum + chars.length, 0);
    const content = (
      <WordFlow
        words={words}
        pinyinVisible={look.pinyinVisible}
        align={align}
        style={[marks, JUSTIFIED[textAlign ?? ''], box]}
      >
        {(word, place) => {
          if (overriddenWords?.words.some((listed) => isTwoWordsSame(listed, word)))
            return overriddenWords.renderOverriddenWord(word, place);
          return (
            <WordView
              {...look}
              data={word}
              style={[place === 0 && childStyleList?.[0]?.styleObj, text, wordStyle]}
              // The same number before and after: a word rests while others are read.
              charProgress={Math.min(Math.max(read - (starts[place] ?? 0), 0), word.chars.length)}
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
