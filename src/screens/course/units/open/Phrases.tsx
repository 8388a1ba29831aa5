import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { phrasesInAnswer } from '#/common/utils/words';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { Word } from '../shared/sentences';

const t = textsOf('screens.course.units.psab4unit');

/** Whether an answer uses all of them. If not, the learner is told which one is missing. */
export const usesPhrases = (phrases: WordData[], answer: string) =>
  phrasesInAnswer(phrases, answer, (phrase) =>
    ToastHelper.danger({ text: t('phraseNotInAnswer', { phrase }), duration: 5000, untilTyping: true }),
  );

/** The phrases that an answer has to use. */
export const Phrases = ({ of: phrases }: { of: WordData[] }) => (
  <View style={styles.phrases}>
    {phrases.map((phrase, i) => (
      <View key={i} style={styles.phrase}>
        <Word data={phrase} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  phrases: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginVertical: 15 },
  phrase: {
    flexShrink: 1,
    alignItems: 'center',
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: colors.phrase,
  },
});
