import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';

/** A word with all that an exercise may show or play of it. */
export type WordCard = WordData & { audioPath: string; imagePath?: string };

/** The word that is asked for, to read and to hear. */
export const AskedWord = ({ of: word, style }: { of: WordCard; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.asked, style]}>
    <Speaker path={word.audioPath} />
    <WordView data={word} style={UnitStyles.onlyWordFontSize} />
  </View>
);

const styles = StyleSheet.create({
  asked: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 15 },
});
