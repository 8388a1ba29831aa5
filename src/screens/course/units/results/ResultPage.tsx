import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { BackButton, HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { EveningSkyPicture } from '#/images/EveningSkyPicture';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { WayOn } from '../shared/ContinueFooter';
import { texts } from './colors';
import { gradeOf } from './figures';

const t = textsOf('screens.homework.resultviews.poka1resultview');

type Props = {
  title?: string;
  /** Of what was to be said; without it there is no score. */
  percent?: number;
  /** The student speaks: nothing leads away. */
  isBusy?: boolean;
  onClose?: () => void;
  onContinue?: () => void;
  /** Leads from the score to those of others. */
  onRanking?: () => void;
  /** Over all but the way out. */
  overlay?: ReactNode;
  children: ReactNode;
};

/** Leads on to the next exercise. */
export const NextButton = ({ disabled, onPress }: { disabled?: boolean; onPress: () => void }) => (
  <WayOn title={t('next')} disabled={disabled} onPress={() => onPress()} />
);

/** The result of a spoken exercise under the evening sky. */
export const ResultPage = ({
  title = t('practiceResult'),
  percent,
  isBusy,
  onClose,
  onContinue,
  onRanking,
  overlay,
  children,
}: Props) => (
  <View style={styles.page}>
    <View>
      <EveningSkyPicture />
      <AppHeader
        transparent
        bottomColor="transparent"
        androidStatusBarColor="transparent"
        iosBarStyle="light-content"
      >
        <HeaderLeft>
          {onClose && (
            <BackButton closes color={AppColors.textWhite} disabled={isBusy} onPress={() => onClose()} />
          )}
        </HeaderLeft>
        <HeaderBody>
          <HeaderTitle color={AppColors.textWhite}>{title}</HeaderTitle>
        </HeaderBody>
        <HeaderRight />
      </AppHeader>
      {percent !== undefined && (
        <Score percent={percent}>
          {onRanking && (
            <Touchable disabled={isBusy} hitSlop={12} style={styles.ranking} onPress={() => onRanking()}>
              <ScalableText look="note" style={styles.way}>
                {t('viewRankList')}
              </ScalableText>
              <Icon name="chevron-forward" size={14} color={AppColors.textWhite} />
            </Touchable>
          )}
        </Score>
      )}
    </View>
    <View style={styles.rest}>
      <View style={styles.rest}>{children}</View>
      {onContinue && <NextButton disabled={isBusy} onPress={onContinue} />}
      {overlay}
    </View>
  </View>
);

function Score({ percent, children }: { percent: number; children: ReactNode }) {
  const { text, color, scoreColor } = gradeOf(percent);
  return (
    <View style={styles.score}>
      <ScalableText style={[texts.score, { color: scoreColor }]}>
        <ScalableText style={styles.percent}>{percent}</ScalableText>
        {t('scores')}
      </ScalableText>
      <ScalableText style={[texts.grade, { color }]}>{text}</ScalableText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  // With the moon in full.
  score: { alignItems: 'center', paddingTop: AppSizes.edge, paddingBottom: 30 },
  percent: { fontWeight: '700' },
  ranking: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingXs,
    marginTop: AppSizes.paddingXs,
  },
  way: { color: AppColors.textWhite },
  rest: { flex: 1 },
});
