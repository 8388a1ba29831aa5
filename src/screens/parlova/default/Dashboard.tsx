import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { unbroken } from '#/common/utils/unbroken';
import { getWeekDays } from '#/common/utils/weekDays';
import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { Bar } from '#/components/ui/Bar';
import { Card } from '#/components/ui/Card';
import { Figures } from '#/components/ui/Figures';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { colors, GRADIENTS } from '../common/colors';
import { completionOf, hoursOf } from '../common/figures';
import type { PracticePlan } from '../common/PlanApi';
import { GradientButton } from './GradientButton';
import { WeekStrip } from './WeekStrip';

type Translate = (key: string, values?: Record<string, unknown>) => string;
type Props = {
  t: Translate;
  plan: PracticePlan;
  bookTitle?: string;
  icon?: UserIcon | null;
  onStudy: () => void;
  onReview: () => void;
};

/** What the student has done and what comes next. */
export function Dashboard({ t, plan, bookTitle = '', icon, onStudy, onReview }: Props) {
  const [hasLegend, setLegend] = useState(false);
  const { completedCount = 0, numOfStudies = 0, reviewCount = 0, passingScore } = plan;
  const completion = completionOf(plan);
  const { selectedDays, numPerWeek } = getWeekDays(plan.daysInWeek ?? 0);
  const names = [0, 1, 2, 3, 4, 5, 6].map((day) => t(`day${day}`));
  const figures = [
    { value: hoursOf(plan), unit: t('hour'), name: t('studyTime') },
    { value: completedCount, unit: t('num1'), name: t('numOfStudy') },
    { value: plan.dialogCount ?? 0, unit: t('num2'), name: t('matsteredDialogues') },
    { value: plan.keywordCount ?? 0, unit: t('num3'), name: t('learnedWords') },
  ];
  // Any touch takes the legend away, before what was touched hears of it.
  const hideLegend = () => {
    if (hasLegend) setLegend(false);
    return false;
  };
  return (
    <View style={styles.content} onStartShouldSetResponderCapture={hideLegend}>
      <Figures figures={figures} />

      <Card>
        <View style={styles.row}>
          <Avatar icon={icon} />
          <View style={styles.texts}>
            <Text look="title" numberOfLines={2}>
              {bookTitle}
            </Text>
            <Text look="note">{t('progress', { completion, remain: numOfStudies - completedCount })}</Text>
          </View>
        </View>
        <Bar filled={completion / 100} color={colors.completion} />
      </Card>

      <Card>
        <View style={[styles.row, styles.above]}>
          <Touchable style={styles.legendButton} onPress={() => setLegend(true)}>
            <Text look="title" style={styles.shrinks}>
              {t('studyPlan')}
            </Text>
            <View>
              <Icon name="information-circle-outline" size={20} color={AppColors.link} />
              {hasLegend && <Legend t={t} />}
            </View>
          </Touchable>
          <GradientButton
            title={t('start')}
            colors={GRADIENTS.orange}
            style={styles.button}
            onPress={completion < 100 ? onStudy : undefined}
          />
        </View>
        <Text look="note">
          {`${t('numPerWeek', { numPerWeek })} (${selectedDays.map((day) => unbroken(names[day])).join('/\u200b')})`}
        </Text>
        <View style={styles.line} />
        <WeekStrip names={names} studyDays={selectedDays} learnedDays={plan.learnedDays} />
      </Card>

      <Card style={styles.row}>
        <View style={styles.texts}>
          <Text look="strong">{t('myReview', { passingScore })}</Text>
          <Text look="note">{t('reviewCount', { reviewCount })}</Text>
        </View>
        <GradientButton
          title={t('review')}
          colors={GRADIENTS.green}
          style={styles.button}
          onPress={reviewCount > 0 ? onReview : undefined}
        />
      </Card>
      {completion === 100 && <Text look="note">{t('tips', { bookName: bookTitle })}</Text>}
    </View>
  );
}

/** What the colours of the days mean. */
const Legend = ({ t }: { t: Translate }) => (
  <View style={styles.legend}>
    <Text look="caption" style={styles.legendText}>
      <Text style={styles.green}>{t('green')}</Text>
      {t('means finished')}
      <Text style={styles.red}>{t('red')}</Text>
      {t('means unfinished')}
      <Text style={styles.blue}>{t('blue')}</Text>
      {t('means to be finished')}
      {t('place holder means no study plan')}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: AppSizes.paddingSml },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  texts: { flex: 1, gap: 2 },
  /** The legend lies over what follows. */
  above: { zIndex: 1 },
  legendButton: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: AppSizes.touch,
    zIndex: 1,
  },
  shrinks: { flexShrink: 1 },
  legend: {
    position: 'absolute',
    left: 26,
    bottom: 0,
    /** The narrowest phones have no more room beside the icon. */
    width: 152,
    paddingHorizontal: AppSizes.paddingSml,
    paddingVertical: 8,
    borderWidth: 1.5,
    borderColor: AppColors.accent,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.night,
  },
  legendText: { color: AppColors.textWhite },
  green: { color: colors.legend.green },
  red: { color: colors.legend.red },
  blue: { color: colors.legend.blue },
  button: { width: 106, height: 44, color: AppColors.textPrimary },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: AppColors.border },
});
