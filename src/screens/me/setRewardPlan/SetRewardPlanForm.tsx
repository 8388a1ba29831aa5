import { StyleSheet } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import type { Day } from '#/common/utils/days';
import { TextInput } from '#/components/ui/TextInput';
import { CYCLES, type RewardCycle } from '../common/cycles';
import { Choice, PlanTime, Question, SavePlan, usePlanForm } from '../common/planForm';

const cycles = CYCLES.map((text, value) => [value, text] as const);

export type RewardPlanForm = {
  rewardCycle: RewardCycle;
  startTimeFlag: number;
  deadline?: Day;
  prize: string;
};

type Props = { t: (key: string) => string; isSaving: boolean; onSave: (form: RewardPlanForm) => void };

export function SetRewardPlanForm({ t, isSaving, onSave }: Props) {
  const { field, submit } = usePlanForm<RewardPlanForm>(t, {
    rewardCycle: 'assessmentCycleRequired',
    startTimeFlag: 'startTimeRequired',
    prize: 'prizeRequired',
  });
  const prize = field('prize');
  return (
    <>
      <Choice t={t} label="assessmentCycle" options={cycles} {...field('rewardCycle')} />
      <PlanTime t={t} start={field('startTimeFlag')} deadline={field('deadline')} />
      <Question label={t('prize')} problem={prize.problem} onLayout={prize.onLayout}>
        <TextInput
          multiline
          placeholder={t('enterPrize')}
          placeholderTextColor={AppColors.placeholder}
          accessibilityLabel={t('prize')}
          value={prize.value ?? ''}
          onChangeText={prize.onChange}
          style={styles.prize}
        />
      </Question>
      <SavePlan t={t} isSaving={isSaving} onPress={() => submit(onSave)} />
    </>
  );
}

const styles = StyleSheet.create({
  prize: {
    ...TextLooks.body,
    minHeight: 66,
    marginTop: AppSizes.paddingSml,
    padding: AppSizes.paddingSml,
    borderRadius: 8,
    textAlignVertical: 'top',
    backgroundColor: AppColors.background,
  },
});
