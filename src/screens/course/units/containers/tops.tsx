import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SENTENCE_MARK_TYPE } from '#/common/Constants';
import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { SentenceView } from '#/components/chinese/SentenceView';
import { AudioPlayerBar } from '#/components/media/AudioPlayerBar';
import { AutoHeightWebView } from '#/components/ui/AutoHeightWebView';
import { autoWidthHtmlFN } from '#/components/ui/articlePage';
import { CollapsiblePanel } from '#/components/ui/CollapsiblePanel';
import { colors } from '../colors';
import { Picture } from '../shared/Picture';
import { PinyinWord, Sentence } from '../shared/sentences';
import type { UnitCode } from '../types';
import { asWritten, isMisspelt, listCorrections } from './corrections';
import type { PageArticle } from './SingleUnitContainer';

type Top = {
  shows: (article: PageArticle) => ReactNode;
  /** A line parts it from the item. */
  hasLine?: boolean;
  /** It folds when it is long. */
  folds?: boolean;
};

const recording = ({ audioPath }: PageArticle) => (
  <AudioPlayerBar url={audioPath ? buildFilePathInUnits(audioPath) : ''} />
);

const sentences = (article: PageArticle) =>
  article.sentences?.map((sentence, i) => <Sentence key={i} data={sentence} />);

const { ALIGN_CENTER, ALIGN_RIGHT } = SENTENCE_MARK_TYPE;
const toTheLeft = ({ sentenceCommand = 0, ...sentence }: SentenceData) => ({
  ...sentence,
  sentenceCommand: sentenceCommand & ~(ALIGN_CENTER | ALIGN_RIGHT),
});

const sentencesAtTheLeft = (article: PageArticle) =>
  sentences({ sentences: article.sentences?.map(toTheLeft) });

/** The translations stand at the left, wherever their sentences do. */
const sentencesWithPlainTranslations = (article: PageArticle) =>
  article.sentences?.map((sentence, i) => <Sentence key={i} data={sentence} hasPlainTranslation />);

const sentencesAndPicture = (article: PageArticle) => (
  <>
    {sentencesWithPlainTranslations(article)}
    {article.imagePath && (
      <>
        <View style={UnitStyles.dividingLine} />
        <View style={styles.picture}>
          <Picture path={article.imagePath} resizeMode="contain" style={UnitStyles.onlyImageSize} />
        </View>
      </>
    )}
  </>
);

/** What a phrase is built like, and a sentence with it. */
const example = ({ sentences }: PageArticle) => (
  <>
    {sentences?.[0] && <SentenceView data={sentences[0]} pinyinVisible={false} wordStyle={styles.part} />}
    {sentences?.[1] && <SentenceView data={sentences[1]} pinyinVisible={false} style={styles.example} />}
    <View style={styles.dashes}>
      <View style={styles.dashed} />
    </View>
  </>
);

const correctedSentences = (article: PageArticle) =>
  article.sentences?.map(({ words, translation }, i) => (
    <Sentence
      key={i}
      data={{ words: [...words, ...listCorrections(words)], translation }}
      overriddenWords={{
        words: words.filter(isMisspelt),
        renderOverriddenWord: (word) => <PinyinWord data={asWritten(word)} style={styles.misspelt} />,
      }}
    />
  ));

const htmlPage = ({ htmlContent }: PageArticle) =>
  htmlContent ? (
    <AutoHeightWebView
      source={{ html: autoWidthHtmlFN(htmlContent) }}
      maxHeight={150}
      containerStyle={styles.htmlPage}
    />
  ) : null;

/** What stands above the items of a page, by its code. All others have their title alone. */
const TOPS: Partial<Record<UnitCode, Top>> = {
  POBC1: { shows: recording },
  POCC2: { shows: recording },
  POGC1: { shows: recording },
  PSBC1: { shows: recording },
  PSDC1: { shows: recording, hasLine: false },
  PSDC2: { shows: recording },
  PSDC3: { shows: recording },

  POCB1: { shows: sentences },
  POCB2: { shows: sentences },
  PSBB1: { shows: sentencesAtTheLeft },
  PSDB1: { shows: sentences, hasLine: false },
  PSDB2: { shows: sentencesWithPlainTranslations, hasLine: false },

  POEB2: { shows: sentencesAndPicture },
  POEB3: { shows: sentencesAndPicture },
  POEB4: { shows: sentencesAndPicture },

  POCB3: { shows: correctedSentences },
  POEB1: { shows: example, hasLine: false },
  PSAH2: { shows: htmlPage, folds: false },
};

export function Top({ unitType, article }: { unitType: UnitCode; article?: PageArticle | null }) {
  const top = TOPS[unitType];
  if (!top) return null;
  const content = top.shows(article ?? {});
  if (top.folds === false) return content;
  return (
    <CollapsiblePanel hasLine={top.hasLine} keyboardShouldPersistTaps="always">
      <View>{content}</View>
    </CollapsiblePanel>
  );
}

const styles = StyleSheet.create({
  picture: {
    alignSelf: 'center',
    marginVertical: AppSizes.padding,
    ...StyleSheet.flatten(UnitStyles.onlyImageSize),
  },
  htmlPage: { marginBottom: AppSizes.paddingSml },
  part: { marginRight: 7 },
  example: { marginVertical: AppSizes.paddingSml },
  // Phones dash a whole frame only: all but its upper line is cut off.
  dashes: { height: 1, overflow: 'hidden' },
  dashed: { height: 3, borderWidth: 1, borderStyle: 'dashed', borderColor: colors.exampleLine },
  misspelt: { color: colors.wrong, borderBottomWidth: 1, borderBottomColor: colors.wrong },
});
