import { StyleSheet } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import type { Day } from '#/common/utils/days';
import { Form } from '#/components/form/Form';
import { TextInput } from '#/components/ui/TextInput';
import type { TextKey, Translation } from '#/translations/keys';
import { CYCLES, type RewardCycle } from '../common/cycles';
import { Choice, PlanTime, Question, required, SavePlan, usePlanForm } from '../common/planForm';

const cycles = CYCLES.map((text, value) => [value, text] as const);

export type RewardPlanForm = {
  rewardCycle: RewardCycle;
  startTimeFlag: number;
  deadline?: Day;
  prize: string;
};

const rules = required<RewardPlanForm, TextKey<'screens.me.setRewardPlan'>>({
  rewardCycle: 'assessmentCycleRequired',
  startTimeFlag: 'startTimeRequired',
  prize: 'prizeRequired',
});

type Props = {
  t: Translation<'screens.me.setRewardPlan'>['t'];
  isSaving: boolean;
  onSave: (form: RewardPlanForm) => void;
};

export function SetRewardPlanForm({ t, isSaving, onSave }: Props) {
  const { values, field } = usePlanForm<RewardPlanForm>();
  const prize = field('prize');
  return (
    <Form t={t} values={values} rules={rules} isSending={isSaving} onSubmit={onSave}>
      <Choice t={t} label="assessmentCycle" options={cycles} {...field('rewardCycle')} />
      <PlanTime t={t} start={field('startTimeFlag')} deadline={field('deadline')} />
      <Question name={prize.name} label={t('prize')}>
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
      <SavePlan t={t} />
    </Form>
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
