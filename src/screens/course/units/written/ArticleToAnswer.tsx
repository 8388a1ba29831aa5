import { StyleSheet } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { Picture } from '../shared/Picture';
import { Sentence } from '../shared/sentences';

export type Article = {
  sentences?: SentenceData[];
  imagePath?: string | null;
  /** How the text sounds. */
  audioPath?: string;
};

/** A short text that asks for an answer, perhaps with a picture. */
export const ArticleToAnswer = ({ sentences = [], imagePath }: Article) => (
  <>
    {sentences.map((sentence, i) => (
      <Sentence key={i} data={sentence} hasPlainTranslation />
    ))}
    <Picture path={imagePath} resizeMode="contain" style={styles.picture} />
  </>
);

const styles = StyleSheet.create({
  picture: { ...StyleSheet.flatten(UnitStyles.onlyImageSize), alignSelf: 'center' },
});
