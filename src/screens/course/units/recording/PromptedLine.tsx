import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData } from '#/common/sentence/types';
import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { WordView } from '#/components/chinese/WordView';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { WaveformIcon } from './WaveformIcon';

const t = textsOf('screens.course.units.base.recordingview');

const FROM_KEYWORDS = 1;
const FREELY = 2;

/** The words that the student is to use, each once. */
function listKeywords(sentences: SentenceData[]) {
  const words = sentences
    .flatMap((sentence) => sentence.words)
    .filter(({ command }) => SentenceMarkup.EnumHasFlag(command, TEXT_MARK_TYPE.KEYWORD));
  return [...new Map(words.map((word) => [word.chars.join(''), word])).values()];
}

type Props = {
  paragraph: ComponentProps<typeof KaraokeParagraph> & { textStyle: { color: string } };
  practiceType: number;
  isCurrent: boolean;
  isRecorded: boolean;
};

/** A line that the student makes up. What it could be he sees only if he asks for it. */
export function PromptedLine({ paragraph, practiceType, isCurrent, isRecorded }: Props) {
  const [isShown, setShown] = useState(false);
  const { data, textStyle, duration } = paragraph;
  const color = { color: textStyle.color };
  if (isRecorded) return <WaveformIcon width={120} height={30} {...color} />;
  const keywords = practiceType === FROM_KEYWORDS ? listKeywords(data.sentences ?? []) : [];
  return (
    <>
      {[FROM_KEYWORDS, FREELY].includes(practiceType) && (
        <ReadonlyCover readonly style={styles.prompt}>
          <ScalableText style={textStyle}>
            {t(keywords.length > 0 ? 'keywords' : 'make sentences')}
          </ScalableText>
          {keywords.map((word) => {
            const style = [textStyle, isCurrent && dialogUnitStyles.keywords];
            return (
              <View key={word.chars.join('')} style={styles.keyword}>
                <ScalableText style={style}>(</ScalableText>
                <WordView data={{ ...word, command: 0 }} pinyinVisible={false} style={style} />
                <ScalableText style={style}>)</ScalableText>
              </View>
            );
          })}
          {keywords.length === 0 && <View style={[styles.blank, { borderBottomColor: textStyle.color }]} />}
        </ReadonlyCover>
      )}
      {(isShown || Boolean(duration)) && (
        <KaraokeParagraph
          {...paragraph}
          textStyle={{ ...textStyle, ...(isCurrent && { color: colors.suggestion }) }}
        />
      )}
      <Touchable style={styles.toggle} onPress={() => setShown(!isShown)}>
        <Icon name={isShown ? 'eye-off' : 'eye'} size={20} {...color} />
        <ScalableText style={color}>{t(isShown ? 'hideAll' : 'showAll')}</ScalableText>
      </Touchable>
    </>
  );
}

const styles = StyleSheet.create({
  prompt: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  keyword: { flexDirection: 'row', alignItems: 'center' },
  blank: { width: 60, alignSelf: 'stretch', borderBottomWidth: 1 },
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 5, minHeight: 32 },
});
