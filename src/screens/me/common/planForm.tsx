import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { type Day, noonOf, today } from '#/common/utils/days';
import { DateField } from '#/components/form/DateField';
import { FieldWithProblem, SubmitButton } from '#/components/form/Form';
import type { Rule } from '#/components/form/formRules';
import { RadioGroup } from '#/components/ui/RadioGroup';
import { Text } from '#/components/ui/Text';

type Field<Value> = { name: string; value: Value | undefined; onChange: (value: Value) => void };

/** What is chosen in the form for a plan. */
export function usePlanForm<Values extends object>() {
  const [values, setValues] = useState<Partial<Values>>({});
  return {
    values: values as Values,
    field: <Name extends keyof Values & string>(name: Name): Field<NonNullable<Values[Name]>> => ({
      name,
      value: values[name] as NonNullable<Values[Name]> | undefined,
      onChange: (value) => setValues((before) => ({ ...before, [name]: value })),
    }),
  };
}

/** A plan isn't one without these. Each has the text that says so. */
export const required = <Values extends object, Text extends string>(
  texts: {
    [Name in keyof Values]?: Text;
  },
) =>
  Object.entries<Text>(texts as Record<string, Text>).map(
    ([name, text]): Rule<Values, Text> => [
      text,
      (values) => [undefined, ''].includes(values[name as keyof Values] as undefined),
      name,
    ],
  );

type QuestionProps = { name: string; label: string; children: ReactNode };

/** A white block of the form: what it asks for, the answer, and what is wrong with that. */
export const Question = ({ name, label, children }: QuestionProps) => (
  <FieldWithProblem name={name} style={styles.block}>
    <Text look="strong">{label}</Text>
    {children}
  </FieldWithProblem>
);

type ChoiceProps<Text> = Field<number> & {
  t: (key: Text) => string;
  label: Text;
  /** The values with the names of their texts. */
  options: readonly (readonly [value: number, text: Text])[];
  columns?: number;
};

export const Choice = <Text extends string>({
  t,
  name,
  label,
  options,
  columns = 2,
  ...group
}: ChoiceProps<Text>) => (
  <Question name={name} label={t(label)}>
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

/** Each of the tables has them. */
type TimeTexts =
  (typeof starts)[number][1] | 'startTime' | 'dayStartsAndNextWeekStarts' | 'deadline' | 'selectDate';
type TimeProps = { t: (key: TimeTexts) => string; start: Field<number>; deadline: Field<Day> };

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

/**
 * The service takes a moment, which has to be on the same day in UTC as here. Noon is, but for places such as New Zealand in
 * summer: there UTC's day begins later.
 */
export const momentOf = (deadline: Day | undefined) =>
  deadline && new Date(Math.max(noonOf(deadline).getTime(), Date.parse(deadline))).toISOString();

export const SavePlan = ({ t }: { t: (key: 'save') => string }) => (
  <SubmitButton title={t('save')} style={styles.save} />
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
