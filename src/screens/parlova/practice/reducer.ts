import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { UnitSettings } from '#/screens/course/units/types';
import { defineScreen } from '#/store/defineScreen';
import { PlanPracticeApi, type PlanUnit, type Practice, type Report } from './PlanPracticeApi';

export const STUDY = 0;
export const REVIEW = 1;

const SETTINGS: UnitSettings = {
  pinyinVisible: false,
  translationVisible: false,
  answerVisible: false,
  useLocalFilePath: false,
};

type State = {
  units: PlanUnit[];
  plan: Practice['plan'] | null;
  pageIndex: number | null;
  totalUnitCount: number;
  startOn: number | null;
  /** The latest result, as it is reported. */
  unitResult: Report | null;
  showFooter: boolean;
  showPracticeResult: boolean;
  isReporting: boolean;
  /** The service hasn't got the latest result: the student sends it again by going on. */
  isUnsent: boolean;
  settings: UnitSettings;
};
const INITIAL_STATE: State = {
  units: [],
  plan: null,
  pageIndex: null,
  totalUnitCount: 0,
  startOn: null,
  unitResult: null,
  showFooter: false,
  showPracticeResult: false,
  isReporting: false,
  isUnsent: false,
  settings: SETTINGS,
};

const AT_FIRST = { showFooter: false, showPracticeResult: false, isReporting: false, isUnsent: false };

/** Where a practice begins, and how many exercises it has. */
function rangeOf({ plan, units }: Practice, type: number) {
  if (type === REVIEW) return { pageIndex: 0, totalUnitCount: units.length };
  const { currentUnitIndex = 0, periodStartUnitIndex = 0, periodEndUnitIndex = -1 } = plan;
  return {
    pageIndex: currentUnitIndex - periodStartUnitIndex,
    totalUnitCount: periodEndUnitIndex - periodStartUnitIndex + 1,
  };
}

export const planPractice = defineScreen(NamespaceRegistry.screens.parlova.practice, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: PlanPracticeApi.loadScreenView,
      success: ({ settings }, practice, { type }) => ({
        ...AT_FIRST,
        ...rangeOf(practice, type),
        plan: practice.plan,
        units: practice.units,
        startOn: Date.now(),
        unitResult: null,
        settings: { ...settings, useLocalFilePath: practice.useLocalFilePath ?? false },
      }),
    },
    updateUnitResult: {
      call: PlanPracticeApi.updateUnitResult,
      start: () => ({ isReporting: true, isUnsent: false }),
      success: () => ({ isReporting: false }),
      failure: () => ({ isReporting: false, isUnsent: true }),
    },
    reviewUnit: { call: PlanPracticeApi.reviewUnit },
    restart: {
      call: PlanPracticeApi.restart,
      // A word is spoken again at once: what has come of that meanwhile stays.
      success: ({ unitResult }, _, { undone }) =>
        unitResult === undone ? { showFooter: false, showPracticeResult: false, isUnsent: false } : {},
    },
    complete: { call: PlanPracticeApi.complete },
  },
  changes: {
    reportResult: (_, { report }: { report: Report }) => ({ unitResult: report }),
    nextUnit: ({ pageIndex, settings: { useLocalFilePath } }) => ({
      ...AT_FIRST,
      pageIndex: (pageIndex ?? 0) + 1,
      startOn: Date.now(),
      settings: { ...SETTINGS, useLocalFilePath },
    }),
    showFooter: (_, { val }: { val: boolean }) => ({ showFooter: val }),
    showPracticeResult: (_, { val }: { val: boolean }) => ({ showPracticeResult: val }),
    updateSettings: (_, { settings }: { settings: UnitSettings }) => ({ settings }),
  },
});
