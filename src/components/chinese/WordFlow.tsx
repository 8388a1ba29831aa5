import { Fragment, type ReactNode, type Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { isPunctuation } from '#/common/utils/words';
import { system } from '#/platform/system';

const OPENING = '“‘（《〈「『【〔([';
const opens = (char = '') => char !== '' && OPENING.includes(char);
const closes = (char = '') => char !== '' && isPunctuation(char) && !opens(char);

/** The places of the words that stay together: no line begins with a mark such as "，" or ends with one such as "「". */
export function groupWords(words: Pick<WordData, 'chars'>[]): number[][] {
  const groups: number[][] = [];
  let before = '';
  let isOpen = false;
  let isQuoted = false;
  for (const [place, { chars }] of words.entries()) {
    const last = groups.at(-1);
    // A straight quotation mark looks the same at both ends. It opens after a blank, a colon or another that opens, unless
    // one is open.
    const quotes: boolean = chars[0] === '"' && !isQuoted && (isOpen || /^[\s:：]?$/.test(before));
    if (last && (isOpen || (closes(chars[0]) && !quotes))) last.push(place);
    else groups.push([place]);
    if (chars.includes('"')) isQuoted = quotes && chars.lastIndexOf('"') === 0;
    before = chars.at(-1) ?? '';
    isOpen = opens(before) || (quotes && chars.length === 1);
  }
  return groups;
}

/** For the lines of a sentence that stands in the middle or at the right. */
export const JUSTIFIED: Record<string, ViewStyle> = {
  center: { justifyContent: 'center' },
  right: { justifyContent: 'flex-end' },
};

type Props = {
  ref?: Ref<View>;
  words: WordData[];
  style?: StyleProp<ViewStyle>;
  /** Syllables of neighbouring words don't touch. */
  pinyinVisible?: boolean;
  /** How words of different heights stand beside each other. */
  align?: ViewStyle['alignItems'];
  children: (word: WordData, place: number) => ReactNode;
};

/** The lines of a text, which break between its words. Each word is drawn by the caller. */
export function WordFlow({ ref, words, style, pinyinVisible = true, align = 'center', children }: Props) {
  const draw = (place: number) => (
    <Fragment key={place}>{children(words[place] as WordData, place)}</Fragment>
  );
  return (
    <View ref={ref} style={[styles.lines, pinyinVisible && styles.apart, { alignItems: align }, style]}>
      {groupWords(words).map(([first = 0, ...others], i, { length }) => {
        const isLast = i === length - 1 && !system.isBrowser;
        // In a row that breaks, phones drop the upper margins of what stands at the top of its line.
        if (others.length === 0 && align !== 'flex-start' && !isLast) return draw(first);
        return (
          <View key={first} style={[styles.group, { alignItems: align }, isLast && styles.last]}>
            {[first, ...others].map(draw)}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { flexDirection: 'row', flexWrap: 'wrap' },
  apart: { columnGap: 4 },
  group: { flexDirection: 'row', maxWidth: '100%' },
  // By rounding, phones may find a bubble that is as wide as its words too narrow for them. This is more while they measure
  // the words, with all the room that there is, than in the bubble that comes of it.
  last: { marginRight: '0.1%' },
});
