import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { AppColors, AppSizes } from '#/common/theme';
import { useInputMethod } from '#/components/typing/useInputMethod';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { receiveResults } from '#/screens/course/units/runner/drafts';
import { ExerciseFrame } from '#/screens/course/units/shared/ExerciseFrame';
import type { UnitMode, UnitResult, UnitSettings } from '#/screens/course/units/types';
import { UnitView } from '#/screens/course/units/UnitView';

type Exercise = {
  lesson: string;
  type: string;
  data: { singleUnits?: unknown[] };
  childIndex?: number;
  cover?: string;
};

/** All that the sandbox has. Each item of a page counts as one. */
async function listExercises(): Promise<Exercise[]> {
  const answer = await fetch(`${AppConfig.APP_SERVICE_BASE}/sandbox/exercises`);
  const exercises: Exercise[] = await answer.json();
  return exercises.flatMap(
    (exercise) =>
      exercise.data.singleUnits?.map((_, childIndex) => ({ ...exercise, childIndex })) ?? exercise,
  );
}

const MODES = ['Practice', 'Test', 'Review'];
const AIDS = { pinyinVisible: 'Pinyin', translationVisible: 'Translation', answerVisible: 'Answer' } as const;

type SwitchProps = { title: string; isOn: boolean; disabled?: boolean; onPress: () => void };

const Switch = ({ isOn, ...props }: SwitchProps) => (
  <Button small aria-pressed={isOn} kind={isOn ? 'primary' : 'light'} {...props} />
);

/** An exercise between the switches of a runner, and what it tells. */
function Bench({ exercise: { type, data, childIndex, cover } }: { exercise: Exercise }) {
  useInputMethod();
  const [settings, setSettings] = useState<UnitSettings>({});
  const [isTaken, setTaken] = useState(false);
  const [draft, setDraft] = useState<UnitResult | null>(null);
  const [earlier, setEarlier] = useState<UnitResult>();
  // An exercise reads its mode and its earlier answer only when it opens.
  const [opened, setOpened] = useState<{ run: number; mode: UnitMode; result?: UnitResult }>({
    run: 0,
    mode: 0,
  });
  const [told, setTold] = useState<string[]>([]);

  const tell =
    (name: string) =>
    (...values: unknown[]) =>
      setTold((lines) => [[name, ...values.map((value) => JSON.stringify(value))].join(' '), ...lines]);
  const reopen = (mode: UnitMode, result?: UnitResult) => {
    setOpened({ run: opened.run + 1, mode, result });
    setTaken(false);
    setDraft(null);
  };
  const report = (result: UnitResult) => {
    setEarlier(JSON.parse(JSON.stringify(result)));
    setTaken(opened.mode === 0);
    setDraft(null);
    tell('report')(result);
  };
  return (
    <View style={styles.bench}>
      <View style={styles.switches}>
        {MODES.map((name, mode) => (
          <Switch
            key={name}
            title={name}
            isOn={mode === opened.mode}
            onPress={() => reopen(mode as UnitMode, mode === 2 ? earlier : opened.result)}
          />
        ))}
        <Switch
          title="Earlier answer"
          isOn={opened.result !== undefined}
          disabled={!earlier}
          onPress={() => reopen(opened.mode, opened.result ? undefined : earlier)}
        />
        {Object.entries(AIDS).map(([key, name]) => {
          const isOn = settings[key as keyof typeof AIDS] ?? false;
          return (
            <Switch
              key={key}
              title={name}
              isOn={isOn}
              onPress={() => setSettings({ ...settings, [key]: !isOn })}
            />
          );
        })}
        <Switch title="Taken" isOn={isTaken} onPress={() => setTaken(!isTaken)} />
      </View>
      <ExerciseFrame unitType={type} onContinue={draft ? () => report(draft) : undefined}>
        <UnitView
          id={String(opened.run)}
          unitType={type}
          data={data}
          childIndex={childIndex}
          cover={cover}
          mode={opened.mode}
          settings={settings}
          result={opened.result}
          reportResultDone={isTaken}
          {...receiveResults(type, { report, keep: setDraft })}
          onCompleted={tell('completed')}
          onResultGenerated={tell('generated')}
          onError={tell('error')}
          onContinue={tell('continue')}
        />
      </ExerciseFrame>
      <ScrollView style={styles.told} contentContainerStyle={told.length > 0 && styles.lines}>
        {told.map((line, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: lines are only added, at the top
          <Text key={told.length - i} look="caption" numberOfLines={3}>
            {line}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}

/** Any exercise of the sandbox, in every mode. */
export function ExercisesPage() {
  const [exercises, setExercises] = useState<Exercise[]>();
  const [open, setOpen] = useState<Exercise>();
  useEffect(() => {
    listExercises().then(setExercises, () => setExercises([]));
  }, []);
  if (open) return <Bench exercise={open} />;
  if (exercises?.length === 0) return <EmptyState text="The exercises are those of the sandbox." />;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: AppSizes.padding }}>
      {[...new Set(exercises?.map(({ lesson }) => lesson))].map((lesson) => (
        <ListGroup key={lesson} title={lesson}>
          {exercises
            ?.filter((exercise) => exercise.lesson === lesson)
            .map((exercise, i, { length }) => (
              <ListRow
                // biome-ignore lint/suspicious/noArrayIndexKey: the list doesn't change
                key={i}
                title={exercise.type}
                right={exercise.childIndex === undefined ? undefined : String(exercise.childIndex + 1)}
                last={i === length - 1}
                onPress={() => setOpen(exercise)}
              />
            ))}
        </ListGroup>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bench: { flex: 1, backgroundColor: AppColors.cardBackground },
  switches: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 5,
    padding: AppSizes.paddingSml,
    backgroundColor: AppColors.background,
  },
  lines: { padding: AppSizes.paddingSml },
  told: { flexGrow: 0, maxHeight: 120, backgroundColor: AppColors.background },
});
