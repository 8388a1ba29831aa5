import type { Day } from '#/common/utils/days';
import { Form } from '#/components/form/Form';
import type { TextKey, Translation } from '#/translations/keys';
import { Choice, PlanTime, required, SavePlan, usePlanForm } from '../common/planForm';

const times = ([3, 4, 5, 6, 7] as const).map((value) => [value, `${value}Times`] as const);
const minutes = [
  [20, '20Minutes'],
  [40, '40Minutes'],
  [60, '70Minutes'],
] as const;

export type StudyPlanForm = { weekly: number; everyTime: number; startTime: number; deadline?: Day };

const rules = required<StudyPlanForm, TextKey<'screens.me.addStudyPlan'>>({
  weekly: 'weeklyRequired',
  everyTime: 'everyWeekRequired',
  startTime: 'startTimeRequired',
});

type Props = {
  t: Translation<'screens.me.addStudyPlan'>['t'];
  isSaving: boolean;
  onSave: (form: StudyPlanForm) => void;
};

export function AddStudyPlanForm({ t, isSaving, onSave }: Props) {
  const { values, field } = usePlanForm<StudyPlanForm>();
  return (
    <Form t={t} values={values} rules={rules} isSending={isSaving} onSubmit={onSave}>
      <Choice t={t} label="weekly" options={times} {...field('weekly')} />
      <Choice t={t} label="everyTime" options={minutes} {...field('everyTime')} />
      <PlanTime t={t} start={field('startTime')} deadline={field('deadline')} />
      <SavePlan t={t} />
    </Form>
  );
}
