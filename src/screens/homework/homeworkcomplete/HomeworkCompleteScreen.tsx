import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { Page } from '#/components/ui/Page';
import { ScalableText } from '#/components/ui/ScalableText';
import { ScrollView } from '#/components/ui/ScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { MorningPicture } from '#/images/MorningPicture';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import type { ReportParams } from '#/navigation/params';
import { Icon } from '#/platform/icons';
import { t as translate } from '#/translations';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { AccuracyDisc } from '../common/AccuracyDisc';

const { homework, offline: offlineScreens } = NamespaceRegistry.screens;
const t = textsOf('screens.homework.homeworkcomplete');

const { sky } = colors.report;
const back = () => translate('components.base.loadScreenErrorHandler:back');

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
    <Page>
      <AppHeader noShadow bottomColor={sky} androidStatusBarColor={sky} backgroundColor={sky}>
        <HeaderLeft>
          <Touchable style={styles.close} accessibilityLabel={back()} onPress={leave}>
            <View style={styles.disc}>
              <Icon name="close" size={22} color={AppColors.textWhite} />
            </View>
          </Touchable>
        </HeaderLeft>
        <HeaderBody>
          {!isReview && <HeaderTitle color={colors.report.sign}>{t('studyReport')}</HeaderTitle>}
        </HeaderBody>
        <HeaderRight />
      </AppHeader>
      <View style={styles.page}>
        <View style={styles.hills}>
          <MorningPicture height={HILLS} />
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.card}>
            {isReview ? <ReviewDone /> : <Report {...report} />}
            <Button title={t('complete')} onPress={leave} />
          </View>
        </ScrollView>
      </View>
    </Page>
  );
}

const ReviewDone = () => (
  <View style={styles.review}>
    <ReviewDonePicture size={150} />
    <ScalableText look="body" style={styles.reviewText}>
      {t('reviewDone')}
    </ScalableText>
  </View>
);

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

/** How far the sky reaches below the header, and the card up into it. */
const HILLS = 125;
const OVERLAP = 70;

const styles = StyleSheet.create({
  close: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.report.sign,
  },
  page: { flex: 1 },
  hills: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: sky },
  content: { paddingTop: HILLS - OVERLAP, paddingHorizontal: AppSizes.edge, paddingBottom: AppSizes.padding },
  card: {
    gap: AppSizes.padding,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  summary: { flexDirection: 'row', alignItems: 'flex-start', gap: AppSizes.paddingSml },
  homework: { flex: 1, gap: AppSizes.paddingXs },
  message: { marginBottom: AppSizes.paddingSml },
  review: { alignItems: 'center', gap: 100, paddingTop: 80 },
  reviewText: { textAlign: 'center' },
});
