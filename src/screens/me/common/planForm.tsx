import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { type Day, noonOf, today } from '#/common/utils/days';
import { DateField } from '#/components/form/DateField';
import { FieldProblem } from '#/components/form/FieldProblem';
import { FormScroll } from '#/components/form/FormColumn';
import { SubmitButton } from '#/components/form/SubmitButton';
import { RadioGroup } from '#/components/ui/RadioGroup';
import { Text } from '#/components/ui/Text';

type Texts = (key: string) => string;
type Field<Value> = {
  value: Value | undefined;
  onChange: (value: Value) => void;
  problem?: string;
  /** For the block of the field. */
  onLayout?: ViewProps['onLayout'];
};

/**
 * What is chosen in the form for a plan. `required` has the texts for fields without a value. They are judged at each
 * "Save", and what is said then stays until the next one. The first of them comes into view: it may stand a page above
 * the button.
 */
export function usePlanForm<Form extends object>(t: Texts, required: { [Name in keyof Form]?: string }) {
  const [form, setForm] = useState<Partial<Form>>({});
  const [missing, setMissing] = useState<(keyof Form)[]>([]);
  const places = useRef<{ [Name in keyof Form]?: number }>({});
  const scroll = useContext(FormScroll);
  return {
    field: <Name extends keyof Form>(name: Name): Field<NonNullable<Form[Name]>> => ({
      value: form[name] as NonNullable<Form[Name]> | undefined,
      onChange: (value) => setForm((before) => ({ ...before, [name]: value })),
      problem: missing.includes(name) ? t(required[name] ?? '') : undefined,
      onLayout: ({ nativeEvent }) => {
        places.current[name] = nativeEvent.layout.y;
      },
    }),
    submit: (save: (form: Form) => void) => {
      const names = Object.keys(required) as (keyof Form)[];
      const gaps = names.filter((name) => form[name] === undefined || form[name] === '');
      setMissing(gaps);
      const [first] = gaps;
      if (first) scroll((places.current[first] ?? 0) - AppSizes.paddingSml);
      else save(form as Form);
    },
  };
}

/** A white block of the form: what it asks for, the answer, and what is wrong with that. */
export const Question = ({
  label,
  problem,
  onLayout,
  children,
}: Pick<Field<unknown>, 'problem' | 'onLayout'> & { label: string; children: ReactNode }) => (
  <View style={styles.block} onLayout={onLayout}>
    <Text look="strong">{label}</Text>
    {children}
    {problem ? <FieldProblem text={problem} /> : null}
  </View>
);

type ChoiceProps = Field<number> & {
  t: Texts;
  label: string;
  /** The values with the names of their texts. */
  options: readonly (readonly [value: number, text: string])[];
  columns?: number;
};

export const Choice = ({ t, label, options, columns = 2, problem, onLayout, ...group }: ChoiceProps) => (
  <Question label={t(label)} problem={problem} onLayout={onLayout}>
    <RadioGroup
      {...group}
      columns={columns}
      options={options.map(([value, text]) => ({ value, label: t(text) }))}
    />
  </Question>
);

const starts = [
  [0, 'startDay'],
  [1, 'startNextWeek'],
] as const;

type TimeProps = { t: Texts; start: Field<number>; deadline: Field<Day> };

/** When the plan begins, and perhaps until when it runs. */
export const PlanTime = ({ t, start, deadline }: TimeProps) => (
  <>
    <Choice t={t} label="startTime" options={starts} columns={1} {...start} />
    <Text look="note" style={styles.note}>
      {t('dayStartsAndNextWeekStarts')}
    </Text>
    <View style={[styles.block, styles.row]}>
      <Text look="strong" style={styles.label}>
        {t('deadline')}
      </Text>
      <DateField
        label={t('deadline')}
        placeholder={t('selectDate')}
        first={today()}
        day={deadline.value}
        onPick={deadline.onChange}
        color={AppColors.ground.success}
      />
    </View>
  </>
);

/** The service takes a moment. At noon it has the same day there as here. */
export const momentOf = (deadline: Day | undefined) => deadline && noonOf(deadline).toISOString();

type SaveProps = { t: Texts; isSaving: boolean; onPress: () => void };

export const SavePlan = ({ t, isSaving, onPress }: SaveProps) => (
  <SubmitButton title={t('save')} isLoading={isSaving} onPress={onPress} style={styles.save} />
);

const styles = StyleSheet.create({
  block: {
    marginBottom: AppSizes.paddingSml,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml, paddingVertical: 10 },
  label: { flex: 1 },
  note: { marginBottom: AppSizes.padding, paddingHorizontal: AppSizes.edge },
  save: { backgroundColor: AppColors.ground.success },
});
