import { StyleSheet, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('screens.homework.resultviews.poka1resultview');
const tUnit = textsOf('screens.course.unit');

/** The white ground of what stands on a green line. */
export const pill = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  gap: AppSizes.paddingXs,
  minHeight: 30,
  paddingHorizontal: AppSizes.paddingSml,
  borderRadius: 8,
  backgroundColor: AppColors.cardBackground,
} satisfies ViewStyle;

type Props = { disabled: boolean; onPress: () => void };

/** Lets a line be said once more. */
export const AgainButton = (props: Props) => (
  <Touchable {...props} hitSlop={7} style={pill}>
    <Icon name="mic" size={18} color={colors.speakAgain} />
    <ScalableText look="body" style={styles.text}>
      {t('singleRerecording')}
    </ScalableText>
  </Touchable>
);

/** Has a recording judged once more, when that has failed. */
export const JudgeButton = (props: Props) => (
  <Touchable {...props} accessibilityLabel={tUnit('judgeAgain')} style={styles.judge}>
    <Icon name="refresh" size={26} color={colors.speakAgain} />
  </Touchable>
);

const styles = StyleSheet.create({
  text: { color: colors.speakAgain },
  judge: { width: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
});
