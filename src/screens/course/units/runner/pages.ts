import type { Callbacks } from '#/common/callbacks';
import type { CourseUnit, CourseUnitResult, StudyTask } from '#/services/study/types';
import type { UnitResult } from '../types';

// Exercises that are done page by page. A composite one has several pages, and moves from one to the next by itself.

export const PAGES_STATE = {
  units: null as CourseUnit[] | null,
  /** Which of them is on screen. */
  startIndex: 0,
  /** The page on screen, counted over all exercises. */
  pageIndex: 0,
  /** When it was shown. */
  startOn: 0,
  /** Which exercise of a composite one has been answered last. */
  childUnitIndex: undefined as number | undefined,
  showFooter: false,
  /** One for each page that the student has gone on from, in order. */
  unitResults: [] as CourseUnitResult[],
  /** What has been reported of the page on screen since. */
  unitResult: null as Partial<CourseUnitResult> | null,
  /** The page on screen has its place among the results: it is the last one, and wasn't taken. */
  isRecorded: false,
};
export type PagesState = typeof PAGES_STATE;

export const countPages = (units: CourseUnit[]) => units.reduce((sum, { count }) => sum + count, 0);

export const unitOnScreen = ({ units, startIndex }: PagesState) => units?.[startIndex];

/** The slice as the first exercise is shown; nothing changes where there is none. */
export const openPages = (units: CourseUnit[] | undefined, startIndex = 0): Partial<PagesState> =>
  units?.[startIndex]
    ? {
        ...PAGES_STATE,
        units,
        startIndex,
        pageIndex: countPages(units.slice(0, startIndex)),
        startOn: Date.now(),
      }
    : {};

/** The load of a runner whose opener has passed all there is. */
export const openAtOnce = {
  call: (_: Pick<StudyTask, 'units' | 'startIndex'>, onSuccess: Callbacks[0]) => onSuccess({}),
  start: (_: PagesState, { units, startIndex }: Pick<StudyTask, 'units' | 'startIndex'>) =>
    openPages(units, startIndex),
};

const isUnitDone = (state: PagesState) =>
  state.childUnitIndex === undefined || state.childUnitIndex === (unitOnScreen(state)?.count ?? 1) - 1;

/** Whether nothing follows. An exercise may have fewer pages than it says. */
export const isLastPage = (state: PagesState) => {
  const { units, startIndex, pageIndex } = state;
  return pageIndex === countPages(units ?? []) - 1 || (isUnitDone(state) && !units?.[startIndex + 1]);
};

/** The results with that of the page on screen. */
export function recordPage(state: PagesState): CourseUnitResult[] {
  const { unitResults, unitResult, isRecorded, childUnitIndex, startOn } = state;
  const before = isRecorded ? unitResults.slice(0, -1) : unitResults;
  const known = isRecorded ? unitResults.at(-1) : undefined;
  const id = unitOnScreen(state)?.id ?? '';
  return [...before, { ...known, ...unitResult, id, childUnitIndex, startOn, endOn: Date.now() }];
}

const turnPage = (state: PagesState): Partial<PagesState> => ({
  ...(isUnitDone(state) && {
    startIndex: state.startIndex + 1,
    childUnitIndex: undefined,
    showFooter: false,
  }),
  pageIndex: state.pageIndex + 1,
  startOn: Date.now(),
  isRecorded: false,
});

/** For `changes` of a runner. */
export const pageChanges = {
  showFooter: (_: PagesState, { val }: { val: boolean }) => ({ showFooter: val }),
  /** Some exercises tell their score as a text. */
  reportUnit: ({ unitResult }: PagesState, { score, answer, childUnitIndex }: UnitResult) => ({
    unitResult: {
      ...unitResult,
      score: score === undefined || score === null ? undefined : Number(score),
      answer: answer === undefined || answer === null ? undefined : JSON.stringify(answer),
      childUnitIndex,
    },
  }),
  /** What was reported of the page on screen doesn't hold any more, and nothing has taken its place yet. */
  takeBack: () => ({ unitResult: null, showFooter: false }),
  /** The page on screen is done. After the last one of an exercise the way on is the runner's. */
  endPage: (state: PagesState, { childUnitIndex }: Pick<UnitResult, 'childUnitIndex'>) => ({
    childUnitIndex,
    showFooter: state.showFooter || isUnitDone({ ...state, childUnitIndex }),
  }),
  /** Records the page on screen and shows the next one, if there is any. */
  completeUnit: (state: PagesState): Partial<PagesState> => ({
    unitResults: recordPage(state),
    unitResult: null,
    isRecorded: true,
    ...(!isLastPage(state) && turnPage(state)),
  }),
};
