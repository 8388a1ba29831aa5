import { aidChanges } from '#/screens/course/units/runner/aids';
import type { UnitSettings } from '#/screens/course/units/types';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { saveRecordSetting } from '#/services/homework/steps';
import type { RecordSetting, UserHomework, UserHomeworkUnit } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { NotificationActionTypes } from '#/store/notification/actionTypes';

// What the slices of all runners have in common: which exercise is shown, how, and whether it is still the student's.

/** An exercise as a runner keeps it. One with `endOn` is done. */
export type RunnerUnit = UserHomeworkUnit & {
  /** A result of this run has been taken. */
  reportResultDone?: boolean;
  /** The page with its result has taken its place. */
  isResultShown?: boolean;
  /** A recording was refused that its result names. */
  lacksFile?: boolean;
  /** How often it has begun anew. */
  restarts?: number;
};

export const RUNNER_STATE = {
  units: null as RunnerUnit[] | null,
  userHomeworkId: null as string | null,
  name: null as string | null,
  status: null as number | null,
  /** -1 when no exercise is left to show. */
  pageIndex: null as number | null,
  /** When the exercise on screen was shown. */
  startOn: null as number | null,
  unitResult: null as UnitResult | null,
  /** What is handed in when the student goes on, of an exercise that leaves this to him. */
  draft: null as UnitResult | null,
  completedUnitCount: null as number | null,
  correctUnitCount: null as number | null,
  subjectiveUnitCount: null as number | null,
  totalUnitCount: null as number | null,
  showFooter: false,
  settings: {
    pinyinVisible: false,
    translationVisible: false,
    answerVisible: false,
    useLocalFilePath: false,
    recording: { showPinYin: 1, showTranslate: 0, playExample: 0, continuousPlay: 0 },
  } as UnitSettings,
  answerIconVisible: false,
  recalled: false,
  /** The homework's id, once the student has left its class. */
  removed: undefined as string | undefined,
};
export type RunnerState = typeof RUNNER_STATE;

const isOpen = ({ endOn }: RunnerUnit) => !endOn;

const counted = (units: RunnerUnit[]) => ({
  units,
  completedUnitCount: units.filter((unit) => !isOpen(unit)).length,
});

export const changeUnits = (
  { units }: Pick<RunnerState, 'units'>,
  ids: string[],
  change: (unit: RunnerUnit) => Partial<RunnerUnit>,
) =>
  counted(
    (units ?? []).map((unit) =>
      ids.includes(unit.userHomeworkUnitId) ? { ...unit, ...change(unit) } : unit,
    ),
  );

export const undone = { endOn: null, reportResultDone: false, isResultShown: false };

/**
 * Results that weren't taken. "Continue" sends the last one again while its exercise is on screen: not every exercise can
 * be answered twice. One that lacks a recording has to be done anew.
 */
export function undoUnits({ units, pageIndex }: RunnerState, ids: string[], last: UnitResult | null) {
  const shown = units?.[pageIndex ?? -1];
  const isLast = shown && !shown.lacksFile && ids.includes(shown.userHomeworkUnitId);
  return {
    ...changeUnits({ units }, ids, ({ lacksFile, restarts = 0 }) => ({
      ...undone,
      lacksFile: false,
      restarts: restarts + Number(Boolean(lacksFile)),
    })),
    showFooter: false,
    draft: isLast ? last : null,
  };
}

/** How many exercises are right, once this one has a score. */
export const countCorrect = (
  { units, correctUnitCount }: Pick<RunnerState, 'units' | 'correctUnitCount'>,
  id: string,
  score: UnitResult['score'],
) => {
  const unit = units?.find(({ userHomeworkUnitId }) => userHomeworkUnitId === id);
  const isCorrect = !!unit && Number(score ?? Number.NaN) >= OfflineDataLoader.unitPassingScore(unit);
  return (correctUnitCount ?? 0) + Number(isCorrect);
};

/** Those that aren't done, from the one behind the exercise on screen on and then from the start. */
export function listOpen({ units, pageIndex }: Pick<RunnerState, 'units' | 'pageIndex'>) {
  const next = (pageIndex ?? -1) + 1;
  return [...(units?.slice(next) ?? []), ...(units?.slice(0, next) ?? [])].filter(isOpen);
}

/** The slice after a load. The first exercise that isn't done has its content already. */
export function takeLoaded(
  { settings }: RunnerState,
  { userHomeworkId, name, status, units, ...counts }: UserHomework,
  recording?: RecordSetting | null,
) {
  const { correctUnitCount = 0, subjectiveUnitCount = 0, totalUnitCount } = counts;
  return {
    ...counted(units),
    ...{ userHomeworkId, name: name ?? null, status, correctUnitCount, subjectiveUnitCount },
    totalUnitCount: totalUnitCount || units.length,
    pageIndex: units.findIndex(isOpen),
    startOn: Date.now(),
    showFooter: false,
    unitResult: null,
    draft: null,
    // Without a network it may be empty: what is usual holds then.
    settings: { ...settings, useLocalFilePath: true, recording: { ...settings.recording, ...recording } },
  };
}

/** The slice with another exercise on screen. Only that one has its content: a homework may have a hundred. */
export const showUnit = (state: RunnerState, { userHomeworkUnitId }: RunnerUnit, data: unknown) => ({
  units: (state.units ?? []).map(({ data: _, ...unit }) =>
    unit.userHomeworkUnitId === userHomeworkUnitId ? { ...unit, data } : unit,
  ),
  pageIndex: state.units?.findIndex((unit) => unit.userHomeworkUnitId === userHomeworkUnitId) ?? -1,
  startOn: Date.now(),
  showFooter: false,
  draft: null,
  answerIconVisible: false,
  settings: { ...state.settings, answerVisible: false },
});

/** For `changes` of a runner with the slice `S`. */
export const runnerChanges = <S extends RunnerState>() => ({
  showFooter: (_: S, { val }: { val: boolean }) => ({ showFooter: val }),
  keepDraft: (_: S, { draft }: { draft: UnitResult | null }) => ({ draft }),
  ...aidChanges,
  closeAlert: (_: S) => ({ recalled: false, removed: undefined }),
});

/** For `hears` of a runner with the slice `S`. */
export const runnerHears = <S extends RunnerState>() => ({
  [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (
    { userHomeworkId }: S,
    { data }: { data: { userHomeworkId: string } },
  ) => ({ recalled: data.userHomeworkId === userHomeworkId }),
  [NotificationActionTypes.RECEIVED_REMOVE_FROM_CLASS]: (
    { userHomeworkId }: S,
    { data }: { data: string[] },
  ) => ({ removed: data.find((id) => id === userHomeworkId) }),
  [saveRecordSetting.SUCCESS]: ({ settings }: S, { data }: { data: RecordSetting }) => ({
    settings: { ...settings, recording: { ...settings.recording, ...data } },
  }),
});
