import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { ReportPage } from '#/components/ui/ReportPage';
import { ScalableText } from '#/components/ui/ScalableText';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import type { ReportParams } from '#/navigation/params';
import { textsOf } from '#/translations/textsOf';
import { AccuracyDisc } from '../common/AccuracyDisc';

const { homework, offline: offlineScreens } = NamespaceRegistry.screens;
const t = textsOf('screens.homework.homeworkcomplete');

/** What a review ends with. */
const REVIEW = 2;

/** What follows the last exercise: the study report of a homework, or a word after a review. */
export function HomeworkCompleteScreen({ navigation }: { navigation: Navigation }) {
  const report = NavigationService.getNavParams<'screens.homework.homeworkcomplete'>({ navigation });
  const isReview = report.type === REVIEW;
  const leave = () => {
    NavigationService.goBack();
    if (report.offline) NavigationService.navigateToPage(null, offlineScreens.homeworkList);
    else if (isReview) NavigationService.navigateToPage(null, homework.default);
    else NavigationService.navigateToPage(null, homework.newlist, { activeTab: 0 });
  };
  return (
    <ReportPage title={isReview ? undefined : t('studyReport')} onClose={leave}>
      {isReview ? <ReviewDone /> : <Report {...report} />}
      <Button title={t('complete')} onPress={leave} />
    </ReportPage>
  );
}

function ReviewDone() {
  // On a small phone the button stays in reach.
  const room = Math.max(20, Math.min(100, (useWindowDimensions().height - 500) / 2));
  return (
    <View style={[styles.review, { gap: room, paddingTop: room - AppSizes.padding }]}>
      <ReviewDonePicture size={150} />
      <ScalableText look="body" style={styles.reviewText}>
        {t('reviewDone')}
      </ScalableText>
    </View>
  );
}

/** What waits for the network has no figures yet; of what a teacher judges there will be others. */
function Report({ name, offline, totalUnitCount, subjectiveUnitCount, avgScore }: ReportParams) {
  const hasFigures = !offline && !subjectiveUnitCount;
  const message = [t('congratulations'), subjectiveUnitCount ? t('payAttention') : ''].join(' ').trim();
  return (
    <>
      <View style={styles.summary}>
        <View style={styles.homework}>
          <ScalableText look="large">{name}</ScalableText>
          {hasFigures && (
            <ScalableText look="note">{`${t('totalUnitCount')} ${totalUnitCount ?? ''}`}</ScalableText>
          )}
        </View>
        {hasFigures && typeof avgScore === 'number' && (
          <AccuracyDisc measure="small" score={avgScore} label={t('accuracy')} />
        )}
      </View>
      <Svg width="100%" height={1}>
        <Line x2="100%" stroke={AppColors.border} strokeWidth={2} strokeDasharray="4 3" />
      </Svg>
      <ScalableText look="body" style={styles.message}>
        {offline ? t('inRequesting') : message}
      </ScalableText>
    </>
  );
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'flex-start', gap: AppSizes.paddingSml },
  homework: { flex: 1, gap: AppSizes.paddingXs },
  message: { marginBottom: AppSizes.paddingSml },
  review: { alignItems: 'center' },
  reviewText: { textAlign: 'center' },
});
