import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { type Range, StatsApi, type StudyDay } from './StatsApi';

/** The days belong to the range: sorted into another one they would tell of weeks without study. */
type State = { data?: { range: Range; days: StudyDay[] } };
const INITIAL_STATE: State = {};

const load = {
  call: StatsApi.loadScreenView,
  success: (_: State, { userLearnedUnitList: days }: { userLearnedUnitList: StudyDay[] }, range: Range) => ({
    data: { range, days },
  }),
};

export const stats = defineScreen(NamespaceRegistry.screens.me.stats, INITIAL_STATE, {
  steps: { loadScreenView: load, refreshScreen: load },
});
