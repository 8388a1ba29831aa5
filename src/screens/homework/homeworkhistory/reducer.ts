import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { UnitSettings } from '#/screens/course/units/types';
import { historyViewer } from '#/services/homework/steps';
import { defineScreen } from '#/store/defineScreen';
import { type AnsweredUnit, readAnswered } from './answeredUnit';
import { HomeworkHistoryApi } from './HomeworkHistoryApi';

const PAGE = {
  pageIndex: 0,
  settings: { pinyinVisible: false, translationVisible: false, answerVisible: false } as UnitSettings,
  /** A spoken exercise itself is shown in place of how it went. */
  topicVisibility: false,
};
const INITIAL_STATE = {
  ...PAGE,
  units: null as AnsweredUnit[] | null,
  /** The replies that the student has seen during this visit. They count from the moment this is sent. */
  replied: [] as string[],
};

export const homeworkHistory = defineScreen(
  NamespaceRegistry.screens.homework.homeworkhistory,
  INITIAL_STATE,
  {
    steps: {
      loadScreenView: {
        call: HomeworkHistoryApi.loadScreenView,
        start: () => INITIAL_STATE,
        success: (_, { userHomeworkDetails }) => ({
          units: userHomeworkDetails.units.map(readAnswered),
        }),
      },
      replyUnit: {
        as: historyViewer.replyUnit,
        call: HomeworkHistoryApi.replyUnit,
        start: ({ replied }, { unit }) => ({ replied: [...replied, unit.userHomeworkUnitId] }),
        failure: ({ replied }, _, { unit }) => ({
          replied: replied.filter((id) => id !== unit.userHomeworkUnitId),
        }),
      },
    },
    changes: {
      setPageIndex: (_, { pageIndex }: { pageIndex: number }) => ({ ...PAGE, pageIndex }),
      updateSettings: (_, { settings }: { settings: UnitSettings }) => ({ settings }),
      toggleTopicVisibility: (_, { val }: { val: boolean }) => ({ topicVisibility: val }),
    },
  },
);
