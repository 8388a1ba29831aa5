import { Fragment, memo, type ReactElement, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { WordData } from '#/common/sentence/types';
import { splitStyle } from '#/common/styles/splitStyle';
import { isDeepEqual } from '#/common/utils/values';
import { isPunctuation } from '#/common/utils/words';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Touchable } from '#/components/ui/Touchable';
import { BottomPopExplanationInstance } from './BottomPopExplanationInstance';
import { CharPinyinCell, type Letter } from './CharPinyinCell';
import { LookUp } from './LookUp';
import { groupWords } from './WordFlow';
import { WordSign } from './WordSign';

/** Characters that the caller draws, wherever they stand with the same syllable. */
export type OverriddenLetters<Listed extends Letter = Letter> = {
  letters: Listed[];
  renderOverriddenLetter: (letter: Listed, index: number) => ReactNode;
};

/** What a sentence hands on to each of its words. */
export type WordLook = {
  letterStyle?: StyleProp<TextStyle>;
  syllableStyle?: StyleProp<TextStyle>;
  /** The colour of what has been read. */
  progressColor?: string;
  charVisible?: boolean;
  pinyinVisible?: boolean;
  overriddenLetters?: OverriddenLetters;
  /** Called before the dictionary opens. */
  onPressing?: () => void;
  /** Called for a character, in place of what a press on the word does. */
  onLetterPress?: (letter: Letter) => void;
};

type Props = WordLook & {
  data: WordData;
  /** Of the box. The characters take its colour and font. */
  style?: StyleProp<TextStyle>;
  /** How many characters have been read. */
  charProgress?: number;
  /** Called in place of the dictionary. */
  onPress?: (word: WordData) => void;
  /** The sign of a right or a wrong word. */
  iconKind?: 'yes' | 'no';
};

/** A longer word breaks by itself: it may not fit into a line. */
const LONG = 4;

/** Where a long word breaks, marks stay with their letters, as between words. But a row such as "______" may break. */
function keepTogether(letters: Letter[], cells: ReactElement[]) {
  const isRow = (i: number) => [1, 2, 3].every((back) => letters[i - back]?.char === letters[i]?.char);
  const groups = groupWords(
    letters.map(({ char }, i) => ({ chars: char === ' ' ? [] : [isRow(i) ? '□' : char] })),
  );
  return groups.map(([first = 0, ...others]) =>
    others.length === 0 ? (
      cells[first]
    ) : (
      <View key={first} style={styles.together}>
        {cells.slice(first, first + 1 + others.length)}
      </View>
    ),
  );
}

/** A word with its pinyin. Its parent may be drawn as often as it likes: the same word rests. */
export const WordView = memo(
  ({
    data,
    style,
    letterStyle,
    syllableStyle,
    charProgress = 0,
    progressColor,
    charVisible,
    pinyinVisible,
    overriddenLetters,
    onPressing,
    onPress,
    onLetterPress,
    iconKind,
  }: Props) => {
    // Inside an answer it is the answer that is pressed.
    const hasPress = useContext(LookUp) || onPress || onLetterPress;
    const isCovered = useContext(Covered) || !hasPress;
    const marks = SentenceMarkup.GetWordStyleBySentenceCommand(data.command);
    if (marks.display === 'none') return null;
    const { text, box } = splitStyle(style);
    const letters = [...data.chars].map((char, i) => ({ char, pinyin: data.syllables?.[i] ?? '' }));

    const press = () => {
      if (onPress) return onPress(data);
      onPressing?.();
      BottomPopExplanationInstance.handleWordExplanationSheet(data);
    };
    const pressLetter = (letter: Letter) => {
      if (isPunctuation(letter.char)) return;
      if (onLetterPress) onLetterPress(letter);
      else press();
    };
    const isTypo = Boolean(SentenceMarkup.EnumHasFlag(data.command, TEXT_MARK_TYPE.TYPO));
    const hasMarks = letters.some(({ char }) => isPunctuation(char));
    const isOnlyMarks = letters.every(({ char }) => isPunctuation(char));
    // The word's own box does for all letters, unless they differ.
    const isPressedByLetter = !isCovered && !isTypo && !isOnlyMarks && (onLetterPress || hasMarks);

    const look = [styles.word, SentenceMarkup.GetWordContainerStyleBySentenceCommand(data.command), box];
    const cells = letters.map((letter, i) => {
      const own = overriddenLetters?.letters.find(
        ({ char, pinyin }) => char === letter.char && pinyin === letter.pinyin,
      );
      if (own) return <Fragment key={i}>{overriddenLetters?.renderOverriddenLetter(own, i)}</Fragment>;
      const read = i < charProgress && progressColor ? { color: progressColor } : undefined;
      return (
        <CharPinyinCell
          key={i}
          data={letter}
          style={[marks, text, letterStyle, read]}
          syllableStyle={[syllableStyle, read]}
          charVisible={isTypo || charVisible}
          pinyinVisible={pinyinVisible}
          isTypo={isTypo}
          onPress={isPressedByLetter ? pressLetter : undefined}
        />
      );
    });
    const isLong = letters.length > LONG;
    const content = (
      <>
        {isLong && hasMarks ? keepTogether(letters, cells) : cells}
        {iconKind && !isTypo && <WordSign kind={iconKind} />}
      </>
    );
    const long = isLong && styles.long;
    if (isCovered || isOnlyMarks) return <View style={[look, long]}>{content}</View>;
    return (
      <Touchable accessibilityLabel={[...data.chars].join('')} style={[look, long]} onPress={press}>
        {content}
      </Touchable>
    );
  },
  isDeepEqual,
);

const styles = StyleSheet.create({
  word: { flexDirection: 'row', marginVertical: 4 },
  long: { flexWrap: 'wrap', flexShrink: 1 },
  together: { flexDirection: 'row' },
});
