import { type ComponentProps, memo } from 'react';
import { StyleSheet } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { isDeepEqual } from '#/common/utils/values';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordBlank } from './WordBlank';

export type Gap = Omit<ComponentProps<typeof WordBlank>, 'onPress'> & { blank: number };

type Props = {
  data: SentenceData;
  /** What stands in place of a word, by the word's place. */
  gaps: (Gap | undefined)[];
  onPress: (blank: number) => void;
};

/** A sentence in which words are missing. It is drawn anew only when something changes in it. */
export const ClozeSentence = memo(
  ({ data, gaps, onPress }: Props) => (
    <SentenceView
      data={data}
      pinyinVisible={false}
      // What stands below a wrong word leaves the line where it is.
      align="flex-start"
      wordStyle={styles.word}
      overriddenWords={{
        words: data.words.filter((_, place) => gaps[place]),
        renderOverriddenWord(_, place) {
          const gap = gaps[place];
          if (!gap) return undefined;
          const { blank, ...look } = gap;
          return <WordBlank {...look} onPress={() => onPress(blank)} />;
        },
      }}
    />
  ),
  isDeepEqual,
);

// Lines are equally high, with and without a blank.
const styles = StyleSheet.create({ word: { marginVertical: 8.5 } });
