import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { AppSizes } from '#/common/theme';
import type { Letter } from '#/components/chinese/CharPinyinCell';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';
import { locale } from '#/platform/locale';
import { addresses } from '#/services/dictionary/addresses';
import type { DictionaryWordEntry } from '#/services/dictionary/entries';
import { texts } from './colors';
import { Body, Examples, type Explained, NoEntry, Section, Subject } from './parts';

type WordsProps = { title: 'synonym' | 'antonym'; of: string[] };

const Words = ({ title, of: words }: WordsProps) =>
  words.length > 0 && (
    <Section title={title}>
      <View ref={locale.inChinese} style={styles.words}>
        {words.map((word) => (
          <Body key={word} style={locale.chineseFont}>
            {word}
          </Body>
        ))}
      </View>
    </Section>
  );

const saysNothing = ({ translation, synonym, antonym, sentences }: DictionaryWordEntry) =>
  [translation, synonym, antonym, sentences].every(({ length }) => length === 0);

type Props = Explained<WordData, DictionaryWordEntry> & {
  onLetter: (letter: Letter) => void;
  onReload: () => void;
};

/** What a word means, with words like it and examples. */
export const WordExplanation = ({ origin, entry, hasFailed, onLetter, onReload }: Props) => (
  <>
    <Subject>
      <Speaker kind="entry" path={entry === undefined ? undefined : addresses.wordSound(origin, entry)} />
      <WordView data={origin} style={texts.subject} onLetterPress={onLetter} />
    </Subject>
    {entry && !saysNothing(entry) ? (
      <>
        {entry.translation !== '' && (
          <Section title="translation">
            <Body>{entry.translation}</Body>
          </Section>
        )}
        <Words title="synonym" of={entry.synonym} />
        <Words title="antonym" of={entry.antonym} />
        <Examples of={entry.sentences} word={entry.chars.join('')} />
      </>
    ) : (
      <NoEntry entry={entry === undefined ? undefined : null} hasFailed={hasFailed} onReload={onReload} />
    )}
  </>
);

const styles = StyleSheet.create({
  words: { flexDirection: 'row', flexWrap: 'wrap', columnGap: AppSizes.edge },
});
