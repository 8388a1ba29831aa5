import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import type { ResultViewProps } from '#/screens/course/units/results/types';
import type { RunnerProps } from '#/screens/course/units/types';
import { homeTab } from '#/screens/homework/default/reducer';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { i18n } from '#/translations';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { ReviewUnitScreen } from './ReviewUnitScreen';

/** What is on screen: an exercise, or the page with its result. */
let exercise: Required<RunnerProps>;
let result: Required<ResultViewProps> & { mode: number };
vi.mock('#/screens/course/units/UnitView', () => ({
  UnitView: (props: typeof exercise) => {
    exercise = props;
    return `Exercise ${props.unitId}`;
  },
}));
vi.mock('../runner/resultViews', () => ({
  resultViewOf: (unitType: string) =>
    unitType === 'POKA1'
      ? (props: typeof result) => {
          result = props;
          return 'Result';
        }
      : undefined,
}));

const LOAD = '/mobile/homework/review/loadscreenview';
const REVIEW = '/mobile/homework/review/reviewunit';
const PACKAGE = '/mobile/homework/unit/zipanddownloadhomeworkdata';
const spoken = { unitType: 'POKA1' };

async function open(units: object[], answers: Answers = {}) {
  const opened = await openScreen(ReviewUnitScreen, {
    routeName: 'screens.homework.reviewunit',
    answers: {
      [LOAD]: {
        totalUnitCount: units.length,
        units: units.map((unit, i) => ({
          ...{ homeworkId: 'h', userHomeworkUnitId: `${i + 1}`, homeworkUnitId: `${i + 1}`, unitType: 'A4' },
          ...unit,
        })),
      },
      [REVIEW]: {},
      ...answers,
    },
  });
  const { store, settle, calls } = opened;
  homeTab.reducer.register();
  await settle();
  return {
    ...opened,
    /** What the home tab says. */
    waiting: () =>
      (store.getState().screens[homeTab.reducer.key] as typeof homeTab.INITIAL_STATE).reviewCount,
    tell: async (what: () => void) => {
      act(what);
      await settle();
    },
    reviewed: () => calls.filter(({ path }) => path === REVIEW).map(({ fields }) => fields),
  };
}

beforeEach(async () => {
  await i18n.changeLanguage('en');
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(true));
  vi.spyOn(OfflineDataLoader, 'getData').mockImplementation((_, __, onSuccess) => onSuccess({}));
});

test('each exercise begins anew, whatever the service remembers, and a kind word ends the review', async () => {
  const navigate = vi.spyOn(NavigationService, 'navigateToPage');
  const back = vi.spyOn(NavigationService, 'goBack');
  const { tell, reviewed, settle } = await open([{ endOn: 'once', score: 0, answer: '"wrong"' }, {}]);
  screen.getByText('Progress:1/2');
  expect(exercise.result).toMatchObject({ score: null, answer: null });
  for (const id of ['1', '2']) {
    screen.getByText(`Exercise ${id}`);
    await tell(() => {
      exercise.onReportResult({ score: 1, answer: 'right' });
      exercise.onReportResult({ score: 1, answer: 'right' });
    });
    fireEvent.click(screen.getByText('Continue'));
    await settle();
  }
  expect(reviewed()).toEqual([{ userHomeworkUnitId: '1' }, { userHomeworkUnitId: '2' }]);
  expect(back).toHaveBeenCalledOnce();
  expect(navigate).toHaveBeenCalledWith(expect.anything(), 'screens.homework.homeworkcomplete', { type: 2 });
});

test('a review that ends under a chat leads on once that has been left', async () => {
  vi.spyOn(OfflineDataLoader, 'shouldContinueAutomatically').mockReturnValue(true);
  const navigate = vi.spyOn(NavigationService, 'navigateToPage');
  const { tell, cover } = await open([{}]);
  await cover(true);
  await tell(() => exercise.onReportResult({ score: 1 }));
  expect(navigate).not.toHaveBeenCalled();
  await cover(false);
  expect(navigate).toHaveBeenCalledOnce();
});

test('how a spoken exercise went shows before the service has answered, and goes if that refuses', async () => {
  let refuse = () => {};
  const late = new Promise((_, reject) => {
    refuse = () => reject(new Refusal(7, 'Too late.'));
  });
  const { tell, reviewed, waiting } = await open([spoken], { [REVIEW]: () => late });
  await tell(() => exercise.onReportResult({ score: 0.5, answer: [] }));
  screen.getByText('Result');
  expect(result).toMatchObject({ mode: 3, result: { score: 0.5, answer: [] } });
  await tell(refuse);
  screen.getByText('Exercise 1');
  screen.getByText('Failed to update review results. reason：Too late. Code:7');
  expect(reviewed()).toHaveLength(1);
  expect(waiting()).toBe(0);
});

test('goes on to its end past what a teacher has taken back meanwhile', async () => {
  const navigate = vi.spyOn(NavigationService, 'navigateToPage');
  const gone = [123, 124, -4];
  const refuse = () => Promise.reject(new Refusal(gone.shift() ?? 0));
  const { tell } = await open([{}, {}, {}], { [REVIEW]: refuse });
  for (const id of ['1', '2', '3']) {
    screen.getByText(`Exercise ${id}`);
    await tell(() => exercise.onReportResult({ score: 1, answer: '水' }));
    await tell(() => fireEvent.click(screen.getByText('Continue')));
  }
  expect(navigate).toHaveBeenCalledWith(expect.anything(), 'screens.homework.homeworkcomplete', { type: 2 });
});

test('without a word from the service an answer lies covered for ten seconds; a slow one is heard at the next try', async () => {
  const slow = () => new Promise((done) => setTimeout(done, 15_000));
  const { tell, reviewed } = await open([{}], { [REVIEW]: slow });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));
  act(() => exercise.onReportResult({ score: 1, answer: '水' }));
  await pass(10_000);
  screen.getByText('Failed to update review results. reason：Request Timeout Code:-100');
  fireEvent.click(screen.getByText('Continue'));
  await pass(15_000);
  vi.useRealTimers();
  const navigate = vi.spyOn(NavigationService, 'navigateToPage');
  await tell(() => fireEvent.click(screen.getByText('Continue')));
  expect(navigate).toHaveBeenCalledOnce();
  expect(reviewed()).toHaveLength(2);
});

test('what is done once more waits again, without a word to the service', async () => {
  const { tell, waiting, calls } = await open([spoken]);
  await tell(() => exercise.onReportResult({ score: 1, answer: [] }));
  expect(waiting()).toBe(-1);
  const before = calls.length;
  await tell(() => result.onRestart());
  screen.getByText('Exercise 1');
  expect(waiting()).toBe(0);
  // It is at its beginning already.
  await tell(() => exercise.onRestart());
  expect(waiting()).toBe(0);
  expect(calls).toHaveLength(before);
});

test('what is mended in a row doesn’t count again, nor hold up the way on; a word that is said again does, once', async () => {
  const { tell, reviewed, waiting } = await open([{ unitType: 'CP' }, { unitType: 'POKA4' }]);
  const right = { score: 1, answer: '水' };
  await tell(() => exercise.onReportResult(right));
  // The press takes the text from the field first.
  await tell(() => {
    exercise.onReportResult(right);
    fireEvent.click(screen.getByText('Continue'));
  });
  screen.getByText('Exercise 2');
  expect([reviewed().length, waiting()]).toEqual([1, -1]);
  await tell(() => exercise.onReportResult(right));
  await tell(() => {
    exercise.onRestart();
    exercise.onReportResult(right);
  });
  screen.getByText('Continue');
  expect([reviewed().length, waiting()]).toEqual([3, -2]);
});

test('with nothing to review it says so, and reads nothing', async () => {
  await open([]);
  screen.getByText(/There is no qualified record/);
  expect(OfflineDataLoader.getData).not.toHaveBeenCalled();
});

test('what the school has deleted is left out, unless nothing else is there', async () => {
  vi.mocked(OfflineDataLoader.checkExists).mockImplementation((id, callback) => callback(id === 'h'));
  const deleted = { homeworkId: 'deleted' };
  const { tell, unmount } = await open([deleted, {}, deleted, {}], { [PACKAGE]: null });
  screen.getByText('Progress:1/2');
  screen.getByText('Exercise 2');
  await tell(() => exercise.onReportResult({ score: 1, answer: '水' }));
  await tell(() => fireEvent.click(screen.getByText('Continue')));
  screen.getByText('Exercise 4');
  unmount();
  await open([deleted], { [PACKAGE]: null });
  screen.getByText('Error Page');
});
