import { StyleSheet, type TextStyle, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData } from '#/common/sentence/types';
import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { WordView } from '#/components/chinese/WordView';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import { textSize } from '#/platform/textSize';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.units.base.recordingview');

/** How a student is helped to make up his lines: with keywords, or not at all. */
export const FROM_KEYWORDS = 1;
const FREELY = 2;

/** The line for one's own words is so high where it doesn't fit behind the text: else it would underline that. */
const ROW = 24;

/** The words that the student is to use, each once. */
export function listKeywords(sentences: SentenceData[]) {
  const words = sentences
    .flatMap((sentence) => sentence.words)
    .filter(({ command }) => SentenceMarkup.EnumHasFlag(command, TEXT_MARK_TYPE.KEYWORD));
  return [...new Map(words.map((word) => [word.chars.join(''), word])).values()];
}

type Props = {
  sentences?: SentenceData[];
  practiceType: number | undefined;
  textStyle: TextStyle;
  /** The keywords stand out. */
  isCurrent: boolean;
};

/** What the student is to say, as far as he is told. */
export function SpeakingPrompt({ sentences = [], practiceType = 0, textStyle, isCurrent }: Props) {
  const minHeight = ROW * textSize.useScale();
  if (![FROM_KEYWORDS, FREELY].includes(practiceType)) return null;
  const keywords = practiceType === FROM_KEYWORDS ? listKeywords(sentences) : [];
  const style = [textStyle, isCurrent && dialogUnitStyles.keywords];
  return (
    <ReadonlyCover readonly style={styles.prompt}>
      <ScalableText style={textStyle}>{t(keywords.length > 0 ? 'keywords' : 'make sentences')}</ScalableText>
      {keywords.map((word) => (
        <View key={word.chars.join('')} style={styles.keyword}>
          <ScalableText style={style}>(</ScalableText>
          <WordView data={{ ...word, command: 0 }} pinyinVisible={false} style={style} />
          <ScalableText style={style}>)</ScalableText>
        </View>
      ))}
      {keywords.length === 0 && (
        <View style={[styles.blank, { minHeight, borderBottomColor: textStyle.color }]} />
      )}
    </ReadonlyCover>
  );
}

const styles = StyleSheet.create({
  prompt: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  keyword: { flexDirection: 'row', alignItems: 'center' },
  blank: { width: 60, alignSelf: 'stretch', borderBottomWidth: 1 },
});
