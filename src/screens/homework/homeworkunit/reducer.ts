import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { HomeworkOfflineProcessor as Processor } from '#/services/homework/HomeworkOfflineProcessor';
import { homeworkRunner as shared } from '#/services/homework/steps';
import type { RecordSetting, UserHomeworkUnit } from '#/services/homework/store/types';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { type HomeworkId, RunnerApi } from './RunnerApi';

/** How far the student is with a unit in this run. */
export const UnitLocalStatus = { ToDo: 0, Reset: 1, Reporting: 2, Reported: 3 } as const;
const { ToDo, Reset, Reporting, Reported } = UnitLocalStatus;

type Unit = UserHomeworkUnit & { localStatus: number; reportResultDone?: boolean };
type Settings = {
  pinyinVisible: boolean;
  translationVisible: boolean;
  answerVisible: boolean;
  useLocalFilePath: boolean;
  recording: RecordSetting;
};
export type RunnerState = {
  units: Unit[] | null;
  userHomeworkId: string | null;
  name: string | null;
  status: number | null;
  pageIndex: number | null;
  startOn: number | null;
  unitResult: UnitResult | null;
  completedUnitCount: number | null;
  endedUnitCount: number | null;
  correctUnitCount: number | null;
  totalUnitCount: number | null;
  showFooter: boolean;
  settings: Settings;
  answerIconVisible: boolean;
  recalled: boolean;
  removed?: string | boolean;
  isUnitResultReporting: boolean;
  waitingCompleteHomework: boolean;
};

const INITIAL_STATE: RunnerState = {
  units: null,
  userHomeworkId: null,
  name: null,
  status: null,
  pageIndex: null,
  startOn: null,
  unitResult: null,
  completedUnitCount: null,
  endedUnitCount: null,
  correctUnitCount: null,
  totalUnitCount: null,
  showFooter: false,
  settings: {
    pinyinVisible: false,
    translationVisible: false,
    answerVisible: false,
    useLocalFilePath: false,
    recording: { showPinYin: 1, showTranslate: 0, playExample: 0, continuousPlay: 0 },
  },
  answerIconVisible: false,
  recalled: false,
  isUnitResultReporting: false,
  waitingCompleteHomework: false,
};

const counted = (units: Unit[]) => ({
  units,
  completedUnitCount: units.filter(({ localStatus }) => localStatus >= Reporting).length,
  endedUnitCount: units.filter(({ localStatus }) => localStatus === Reported).length,
});

const change = ({ units }: RunnerState, id: string, changes: Partial<Unit>) =>
  counted((units ?? []).map((unit) => (unit.userHomeworkUnitId === id ? { ...unit, ...changes } : unit)));

/** The next unit that isn't done, from the one on screen on and then from the start; -1 when there is none. */
export function nextIndex({ units, pageIndex }: RunnerState) {
  const isOpen = ({ endOn }: Unit) => !endOn;
  const later = units?.findIndex((unit, index) => index > (pageIndex ?? -1) && isOpen(unit)) ?? -1;
  return later >= 0 ? later : (units?.findIndex(isOpen) ?? -1);
}

/** A report that went out at once and one that waits on the device change the slice alike. */
const reporting = {
  as: shared.updateUnitResult,
  start: (
    state: RunnerState,
    { userHomeworkUnitId, unitResult }: { userHomeworkUnitId: string; unitResult: UnitResult },
  ) => {
    const now = new Date();
    const unit = state.units?.find((each) => each.userHomeworkUnitId === userHomeworkUnitId);
    return {
      ...(!unit?.endOn &&
        change(state, userHomeworkUnitId, { endOn: now.toISOString(), localStatus: Reporting })),
      unitResult,
      isUnitResultReporting: true,
    };
  },
  success: (
    state: RunnerState,
    { endOn }: Partial<Unit>,
    { userHomeworkUnitId }: { userHomeworkUnitId: string },
  ) => ({
    ...change(state, userHomeworkUnitId, { endOn, localStatus: Reported, reportResultDone: true }),
    isUnitResultReporting: false,
  }),
  failure: (state: RunnerState, _: unknown, { userHomeworkUnitId }: { userHomeworkUnitId: string }) => ({
    ...change(state, userHomeworkUnitId, { endOn: null, localStatus: Reset }),
    isUnitResultReporting: false,
  }),
};

const completing = {
  as: shared.completeHomework,
  success: () => ({ waitingCompleteHomework: false }),
};

export const homeworkUnit = defineScreen(NamespaceRegistry.screens.homework.homeworkunit, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      as: shared.loadScreenView,
      call: RunnerApi.load,
      success: ({ settings }, { userHomeworkDetails, recordConfig }) => {
        const {
          userHomeworkId,
          name = null,
          status,
          correctUnitCount = 0,
          totalUnitCount,
        } = userHomeworkDetails;
        const units = userHomeworkDetails.units.map((unit) => ({
          ...unit,
          localStatus: unit.endOn ? Reported : ToDo,
        }));
        return {
          ...counted(units),
          ...{
            userHomeworkId,
            name,
            status,
            correctUnitCount,
            totalUnitCount: totalUnitCount || units.length,
          },
          pageIndex: units.findIndex(({ endOn }) => !endOn),
          startOn: Date.now(),
          settings: { ...settings, useLocalFilePath: true, recording: recordConfig ?? settings.recording },
        };
      },
    },
    nextUnit: {
      call: RunnerApi.readUnit,
      success: (state, data) => {
        const pageIndex = nextIndex(state);
        const id = state.units?.[pageIndex]?.userHomeworkUnitId ?? '';
        return {
          ...change(state, id, { data }),
          pageIndex,
          startOn: Date.now(),
          showFooter: false,
          answerIconVisible: false,
          settings: { ...state.settings, answerVisible: false },
        };
      },
    },
    updateUnitResult: { ...reporting, call: RunnerApi.report(Processor.updateUnitResult) },
    updateUnitResultImmediately: {
      ...reporting,
      call: RunnerApi.report(Processor.updateUnitResultImmediately),
    },
    completeHomework: { ...completing, call: RunnerApi.complete(Processor.completeHomework) },
    completeHomeworkImmediately: {
      ...completing,
      call: RunnerApi.complete(Processor.completeHomeworkImmediately),
    },
    startHomework: {
      as: shared.startHomework,
      call: RunnerApi.start,
      success: ({ status }) => ({ status: status || 1 }),
    },
    restart: {
      as: shared.restart,
      call: RunnerApi.restart,
      success: (state, _, { userHomeworkUnitId }) => ({
        ...change(state, userHomeworkUnitId, { endOn: null, localStatus: Reset }),
        showFooter: false,
      }),
    },
  },
  changes: {
    showFooter: (_, { val }: { val: boolean }) => ({ showFooter: val }),
    updateSettings: (_, { settings }: { settings: Settings }) => ({ settings }),
    toggleAnswerIcon: ({ answerIconVisible }) => ({ answerIconVisible: !answerIconVisible }),
    closeAlert: () => ({ recalled: false, removed: false }),
  },
  hears: {
    [NotificationActionTypes.RECEIVED_ASSIGNMENT_RECALL]: (
      { userHomeworkId },
      { data }: { data: HomeworkId },
    ) => ({
      recalled: data.userHomeworkId === userHomeworkId,
    }),
  },
});
