import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { ScalableText } from '#/components/ui/ScalableText';
import { Icon } from '#/platform/icons';
import { getDeductPoints, type SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from './colors';
import { deductionOf } from './figures';

const t = textsOf('screens.homework.resultviews.poka1resultview');

/** Whether the latest attempt cost less than the one before it. */
export function compare(currAnswer: SpokenSentenceAnswer, lastAnswer: SpokenSentenceAnswer) {
  const gain = getDeductPoints(currAnswer).deductPoints - getDeductPoints(lastAnswer).deductPoints;
  return gain > 0 ? 'better' : gain < 0 ? 'worse' : 'same';
}

type Props = {
  currAnswer: SpokenSentenceAnswer;
  /** Without one there is nothing to compare with. */
  lastAnswer?: SpokenSentenceAnswer;
  /** Mistakes cost their share of these. */
  totalChars: number;
  color?: string;
};

/** What the mistakes of a line cost, and whether that was more or less before. */
export function Deduction({ currAnswer, lastAnswer, totalChars, color = colors.fault }: Props) {
  const [whole, decimal] = deductionOf(currAnswer, totalChars);
  const unit = t(getDeductPoints(currAnswer).deductPoints < -1 ? 'points' : 'point');
  const course = lastAnswer && compare(currAnswer, lastAnswer);
  return (
    <View style={styles.row}>
      <ScalableText style={[texts.figure, { color }]}>
        <ScalableText style={styles.whole}>{whole}</ScalableText>
        <ScalableText style={texts.decimal}>{`${decimal} ${unit}`}</ScalableText>
      </ScalableText>
      {course === 'better' && <Icon name="arrow-up" size={20} color={colors.better} />}
      {course === 'worse' && <Icon name="arrow-down" size={20} color={colors.fault} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingXs },
  whole: { fontWeight: '700' },
});
