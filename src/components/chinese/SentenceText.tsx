import { StyleSheet, type TextStyle, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { SentenceData } from '#/common/sentence/types';
import { ScalableText } from '#/components/ui/ScalableText';
import type { TextProps } from '#/components/ui/Text';
import { texts } from './colors';

type Props = TextProps & Pick<SentenceData, 'sentenceCommand' | 'sentenceCommandSetting'>;

/** A plain text that stands where its sentence stands: a translation, mostly. */
export function SentenceText({ sentenceCommand = 1, sentenceCommandSetting, style, ...props }: Props) {
  const { childStyleList, flex, ...marks } = SentenceMarkup.GetSentenceStyleBySentenceCommand(
    sentenceCommand,
    sentenceCommandSetting,
  );
  const text = <ScalableText {...props} style={[marks as TextStyle, texts.beside, style]} />;
  const isSpoken = SentenceMarkup.GetDialogRole(sentenceCommand, sentenceCommandSetting);
  // The space around it doesn't grow with the text.
  return isSpoken ? <View style={styles.belowBubble}>{text}</View> : text;
}

const styles = StyleSheet.create({
  // Beside the sign of who speaks, and close to what it belongs to.
  belowBubble: { alignSelf: 'stretch', marginTop: -6, marginHorizontal: 46 },
});
