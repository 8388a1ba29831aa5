import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
import type { ResultViewProps } from '#/screens/course/units/results/types';
import type { RunnerProps } from '#/screens/course/units/types';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { SessionActions } from '#/store/session/actions';
import { i18n } from '#/translations';
import { type Answers, noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkUnitScreen } from './HomeworkUnitScreen';

/** What is on screen: an exercise, or the page with its result. */
let exercise: Required<RunnerProps> & { id: string };
let result: Required<ResultViewProps>;
vi.mock('#/screens/course/units/UnitView', () => ({
  UnitView: (props: typeof exercise) => {
    exercise = props;
    return `Exercise ${props.unitId}`;
  },
}));
vi.mock('../runner/resultViews', () => ({
  resultViewOf: (unitType: string) =>
    unitType === 'POKA2'
      ? (props: typeof result) => {
          result = props;
          return 'Result';
        }
      : undefined,
}));

const LOAD = '/mobile/homework/unit/loadscreenview';
const REPORT = '/mobile/homework/unit/updateunitresult';
const COMPLETE = '/mobile/homework/unit/completehomework';
const RESTART = '/mobile/homework/unit/restart';
const ids = { userHomeworkId: 'u', homeworkId: 'h' };
const right = { score: 1, answer: { chosen: 1 } };
const reported = { unitResult: right };

const { NORMAL } = BACKGROUND_TASK_QUEUE_TYPE;
const { UNIT_UPLOAD } = BACKGROUND_TASK_TYPE;
const { TASK_DONE, TASK_FAILURE } = BackgroundTaskActionTypes;
const { RECEIVED_ASSIGNMENT_RECALL, RECEIVED_REMOVE_FROM_CLASS } = NotificationActionTypes;

type Options = { units?: object[]; answers?: Answers; [detail: string]: unknown };

async function open({ units = [{}, {}], answers = {}, ...details }: Options = {}) {
  const opened = await openScreen(HomeworkUnitScreen, {
    routeName: 'screens.homework.homeworkunit',
    navParams: { ...ids, homeworkAssignmentId: 'a', type: 0 },
    answers: {
      [LOAD]: {
        userHomeworkDetails: {
          ...ids,
          name: 'First words',
          status: 1,
          units: units.map((unit, i) => {
            const id = `${i + 1}`;
            return { ...ids, userHomeworkUnitId: id, homeworkUnitId: id, unitType: 'A4', ...unit };
          }),
          ...details,
        },
      },
      [REPORT]: ({ unitResult, ...unit }: { unitResult: object }) => ({ ...unit, ...unitResult }),
      [COMPLETE]: { ...ids, status: 4, totalUnitCount: 2, subjectiveUnitCount: 0, avgScore: 0.5 },
      [RESTART]: {},
      ...answers,
    },
  });
  const { store, settle, calls } = opened;
  await settle();
  const queued = () => BackgroundService.getPendingTaskByQueueType(NORMAL);
  return {
    ...opened,
    press: async (name: string) => {
      fireEvent.click(await screen.findByText(name));
      await settle();
    },
    /** The exercise, or the page with its result, does something. */
    tell: async (what: () => void) => {
      act(what);
      await settle();
    },
    tasks: queued,
    queue: (...kinds: string[]) =>
      act(() => {
        for (const taskType of kinds)
          BackgroundService.appendTask({ taskType, taskQueueType: NORMAL, userHomeworkId: 'u', unitId: '1' });
      }),
    /** The oldest queued task ends. */
    end: async (type: string = TASK_DONE, error?: object) => {
      const [task] = queued();
      if (!task) throw new Error('Nothing is queued.');
      BackgroundService.removeTaskById(NORMAL, task.id);
      act(() => void store.dispatch({ type, task, error }));
      // The wait looks again every 100 ms.
      await act(() => new Promise((ready) => setTimeout(ready, 120)));
      await settle();
    },
    posted: (path: string) => calls.filter((call) => call.path === path).map(({ fields }) => fields),
    top: () => store.getState().appNav.routes.at(-1),
  };
}

beforeEach(async () => {
  await i18n.changeLanguage('en');
  AppConfig.ENABLE_OFFLINE = true;
  BackgroundService.clearAllTask();
  vi.spyOn(BackgroundService, 'processTask').mockReturnValue();
  vi.spyOn(OfflineDataLoader, 'checkExists').mockImplementation((_, callback) => callback(true));
  vi.spyOn(OfflineDataLoader, 'getData').mockImplementation((_, __, onSuccess) => onSuccess({}));
});

test('leads from the first exercise that isn’t done to the study report', async () => {
  // The service may count more exercises than it lists.
  const units = [{ endOn: 'today' }, {}, {}];
  const { press, tell, end, posted, tasks, top } = await open({ units, totalUnitCount: 4 });
  screen.getByText('Progress:2/4');
  const { onReportResult } = exercise;
  await tell(() => {
    onReportResult(right);
    onReportResult(right);
  });
  await act(() => i18n.changeLanguage('zh'));
  screen.getByText('下一题');
  await act(() => i18n.changeLanguage('en'));
  await press('Continue');
  screen.getByText('Progress:3/4');
  // An exercise that has left may still have something to tell.
  await tell(() => onReportResult(right));
  expect(screen.queryByText('Continue')).toBeNull();
  await tell(() => exercise.onReportResult({ score: 0 }));
  expect(tasks().map(({ unitId, data }) => [unitId, (data as typeof reported).unitResult])).toMatchObject([
    ['2', { score: 1, answer: '{"chosen":1}' }],
    ['3', { score: 0, answer: null }],
  ]);

  // The service completes nothing whose results are still on their way.
  await press('Continue');
  await end();
  await screen.findByText('Processing 50%');
  expect(posted(COMPLETE)).toEqual([]);
  await end();
  expect(posted(COMPLETE)).toEqual([{ userHomeworkId: 'u' }]);
  expect(top()).toMatchObject({
    routeName: 'screens.homework.homeworkcomplete',
    params: { navParams: { name: 'First words', offline: false, totalUnitCount: 2, avgScore: 0.5 } },
  });
});

test('shows the result of what was spoken, once its recordings have arrived', async () => {
  let answerRestart = (_: object) => {};
  const restarting = () =>
    new Promise((answer) => {
      answerRestart = answer;
    });
  const units = [{ unitType: 'POKA2' }, {}];
  const { tell, queue, end, posted, settle, store } = await open({
    units,
    answers: { [RESTART]: restarting },
  });
  queue(UNIT_UPLOAD, UNIT_UPLOAD);
  await tell(() => exercise.onReportResult(right));
  await end();
  await screen.findByText('Processing 50%');
  expect(posted(REPORT)).toEqual([]);
  await end();
  expect(posted(REPORT)).toHaveLength(1);
  screen.getByText('Result');
  expect(result).toMatchObject({ assignmentId: 'a', userHomeworkUnitId: '1', result: right });

  await tell(() => result.onRestart());
  const before = exercise.id;
  // It may be said again before the service has taken the old result back.
  await tell(() => exercise.onReportResult(right));
  expect(posted(REPORT)).toHaveLength(1);
  act(() => answerRestart({}));
  await settle();
  await settle();
  expect(posted(REPORT)).toHaveLength(2);
  expect(exercise.id).toBe(before);

  // Without a network there is still something to read, and a way on.
  await tell(() => store.dispatch(SessionActions.connectionChanged(false)));
  await tell(() =>
    store.dispatch({ type: 'screens.course.recordsetting.saveRecordSettingSuccess', data: {} }),
  );
  screen.getByText('Result');
  await tell(() => result.onContinue());
  screen.getByText('Progress:2/2');
});

test('two presses on the way on after the last result complete the homework once', async () => {
  const { tell, posted, settle } = await open({ units: [{ unitType: 'POKA2' }] });
  await tell(() => exercise.onReportResult(right));
  for (const press of [result.onContinue, result.onContinue]) act(press);
  await settle();
  expect(posted(COMPLETE)).toHaveLength(1);
});

test('a result that can’t be taken back still counts', async () => {
  const refuse = () => {
    throw new Refusal(7, 'The school is closed.');
  };
  const { tell, posted } = await open({ units: [{ unitType: 'POKA2' }], answers: { [RESTART]: refuse } });
  await tell(() => exercise.onReportResult(right));
  await tell(() => result.onRestart());
  screen.getByText('Re recording failed. Reason: The school is closed. Code:7');
  await tell(() => result.onContinue());
  expect(posted(COMPLETE)).toHaveLength(1);
});

test('who says something again goes on with the new result only, once the old one is taken back', async () => {
  let takeBack = (_: object) => {};
  const restarting = () =>
    new Promise((answer) => {
      takeBack = answer;
    });
  const { tell, posted } = await open({
    units: [{ unitType: 'POKA4' }],
    answers: { [RESTART]: restarting },
  });
  await tell(() => exercise.onReportResult(right));
  screen.getByText('Continue');
  await tell(() => {
    exercise.onRestart();
    exercise.onReportResult({ ...right, score: 0.5 });
  });
  expect([screen.queryByText('Continue'), posted(REPORT).length]).toEqual([null, 1]);
  await tell(() => takeBack({}));
  expect(posted(REPORT)[1]).toMatchObject({ unitResult: { score: 0.5 } });
  screen.getByText('Continue');
});

test('who leaves while the old result is being taken back has handed in the new one all the same', async () => {
  let loseLine = (_: unknown) => {};
  const restarting = () =>
    new Promise((_, fail) => {
      loseLine = fail;
    });
  const { tell, tasks, unmount, settle } = await open({
    units: [{ unitType: 'POKA4' }],
    answers: { [RESTART]: restarting },
  });
  await tell(() => exercise.onReportResult(right));
  await tell(() => {
    exercise.onRestart();
    exercise.onReportResult({ ...right, score: 0.5 });
  });
  unmount();
  await settle();
  loseLine(noNetwork);
  await settle();
  expect(tasks().map(({ taskType }) => taskType)).toEqual(['RESTART_UNIT', 'UPDATE_UNIT_RESULT']);
});

test('nobody waits for work that the service doesn’t take, though there is a network', async () => {
  const { tell, press, tasks, posted, settle, top } = await open({ units: [{}] });
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  await screen.findByText('Processing 0%');
  const error = { status: null, problem: 'CONNECTION_ERROR' };
  BackgroundService.updateTask(tasks()[0]?.id ?? '', NORMAL, { error });
  await act(() => new Promise((ready) => setTimeout(ready, 120)));
  await settle();
  expect(posted(COMPLETE)).toEqual([]);
  expect(tasks().map(({ taskType }) => taskType)).toEqual(['UPDATE_UNIT_RESULT', 'COMPLETE_HOMEWORK']);
  expect(top()?.params).toMatchObject({ navParams: { offline: true } });
});

test('“Continue” sends a refused result again; without its recording it has to be said anew', async () => {
  const refuse = () => {
    throw new Refusal(7, 'The school is closed.');
  };
  const { tell, press, queue, end, posted } = await open({
    units: [{ unitType: 'POKA4' }],
    answers: { [REPORT]: refuse },
  });
  const { id } = exercise;
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  screen.getByText('Failed in updating unit result. Reason: The school is closed. Code:7');
  expect(posted(REPORT)).toMatchObject([1, 2].map(() => ({ unitResult: { answer: '{"chosen":1}' } })));
  expect(exercise.id).toBe(id);

  // What is said better now takes its place.
  await tell(() => exercise.onRestart());
  expect(screen.queryByText('Continue')).toBeNull();
  queue(UNIT_UPLOAD);
  await tell(() => exercise.onReportResult(right));
  await end(TASK_FAILURE, { code: 8, message: 'Too long' });
  screen.getByText('Failed in updating unit result. Reason: Too long Code:8');
  expect(screen.queryByText('Continue')).toBeNull();
  expect(exercise.id).not.toBe(id);
  expect(posted(REPORT)).toHaveLength(2);
});

test('what the queue refuses while its exercise is on screen is sent again, and then nothing is said of it', async () => {
  const { press, tell, end, tasks, top } = await open();
  const told = 'Failed in updating unit result. Reason: Not now Code:8';
  const sendAgain = async (unitId: string) => {
    screen.getByText(told);
    screen.getByText(`Progress:${unitId}/2`);
    await press('Continue');
    expect(screen.queryByText(told)).toBeNull();
    expect(tasks()).toMatchObject([{ unitId, data: { unitResult: { answer: '{"chosen":1}' } } }]);
    await end();
    await press('Continue');
  };
  await tell(() => exercise.onReportResult(right));
  await end(TASK_FAILURE, { code: 8, message: 'Not now' });
  await press('Continue');
  await sendAgain('1');
  // The homework waits for the last one already.
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  await end(TASK_FAILURE, { code: 8, message: 'Not now' });
  await sendAgain('2');
  expect(top()?.routeName).toBe('screens.homework.homeworkcomplete');
});

test('a dialogue is a draft until the student goes on, also after a refusal', async () => {
  let isClosed = true;
  const { tell, press, posted } = await open({
    units: [{ unitType: 'PSAH2' }, {}],
    answers: {
      [REPORT]: (report: object) => {
        if (isClosed) throw new Refusal(7, 'The school is closed.');
        return { ...report, endOn: 'now' };
      },
    },
  });
  // Refused at once, not in the queue.
  AppConfig.ENABLE_OFFLINE = false;
  const paths = ['~/a.wav', '~/b.wav'];
  const draftOf = (turns: string[]) => ({ score: null, answer: turns, files: turns });
  await tell(() => exercise.onReportResult(draftOf(paths.slice(0, 1))));
  await tell(() => exercise.onDraftChange(null));
  expect(screen.queryByText('Continue')).toBeNull();
  await tell(() => exercise.onReportResult(draftOf([...paths, '~/c.wav'])));
  await tell(() => exercise.onDraftChange(draftOf(paths)));
  expect(posted(REPORT)).toEqual([]);

  await press('Continue');
  screen.getByText('Failed in updating unit result. Reason: The school is closed. Code:7');
  isClosed = false;
  await press('Continue');
  expect(posted(REPORT)).toMatchObject(
    [1, 2].map(() => ({ unitResult: { answer: JSON.stringify(paths), files: paths } })),
  );
  screen.getByText('Progress:2/2');
  expect(screen.queryByText('Continue')).toBeNull();
});

test('who leaves hands in the text that he was writing, but no dialogue that may lack a turn', async () => {
  const leaveWith = async (draft: unknown, text?: string, files?: string[]) => {
    const { tell, tasks, unmount } = await open();
    const keep = (answer: unknown) => exercise.onDraftChange({ score: null, answer, files });
    await tell(() => keep(draft));
    if (text) await tell(() => BottomPopInputInstance.show({ value: text, closeCallback: keep }));
    unmount();
    return tasks();
  };
  expect(await leaveWith(['~/a.wav'], undefined, ['~/a.wav'])).toEqual([]);
  expect(await leaveWith([['茶'], ['@files@~/a.png']])).toEqual([]);
  expect(await leaveWith('茶', '喝茶')).toMatchObject([
    { unitId: '1', data: { unitResult: { answer: '"喝茶"' } } },
  ]);
  expect(await leaveWith([['茶'], ['水']])).toHaveLength(2);
  expect(await leaveWith([{ index: 0, char: '茶' }])).toHaveLength(3);
  // On phones the field in which he was writing tells a little later.
  await leaveWith(null);
  exercise.onDraftChange({ score: 1, answer: '好' });
  await vi.waitFor(async () => expect(await leaveWith(null)).toHaveLength(4));
});

test('"Continue" hands in what waits, and shows first what was wrong; a row has no marks', async () => {
  const { tell, press, tasks } = await open({ units: [{}, { unitType: 'CP' }, {}] });
  const wrong = { score: 0, answer: '水' };
  await tell(() => exercise.onDraftChange(wrong));
  await press('Continue');
  expect([tasks().length, exercise.unitId, exercise.reportResultDone]).toEqual([1, '1', true]);
  await press('Continue');
  await tell(() => exercise.onDraftChange({ ...wrong, childUnitIndex: 1 }));
  await press('Continue');
  expect([tasks().length, exercise.unitId]).toEqual([2, '3']);
});

test('what is refused while the homework is being completed is done again first', async () => {
  const { press, tell, end, posted } = await open();
  for (const _ of [1, 2]) {
    await tell(() => exercise.onReportResult(right));
    await press('Continue');
  }
  await end(TASK_FAILURE, { code: 8, message: 'Too long' });
  screen.getByText('Failed in updating unit result. Reason: Too long Code:8');
  screen.getByText('Progress:1/2');
  expect(exercise.reportResultDone).toBe(false);
  expect(posted(COMPLETE)).toEqual([]);
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  await end();
  await end();
  expect(posted(COMPLETE)).toHaveLength(1);
});

test('exercises that can’t be shown come again in the end, and don’t keep the homework open', async () => {
  const { tell, press, posted, end, tasks } = await open({ units: [{ unitType: 'POKA2' }, {}, {}] });
  const goOn = () => tell(() => exercise.onContinue());
  await goOn();
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  screen.getByText('Progress:3/3');
  await goOn();
  screen.getByText('Progress:1/3');
  await goOn();
  expect(posted(REPORT)).toMatchObject([{ userHomeworkUnitId: '1', unitResult: { answer: null } }]);
  expect(tasks().map(({ unitId }) => unitId)).toEqual(['2', '3']);
  await end();
  await end();
  expect(posted(COMPLETE)).toHaveLength(1);
});

test('what can’t be had just now comes again behind what can’t be shown, and keeps the homework open', async () => {
  const { tell, press, posted, tasks, end } = await open({ units: [{}, {}, {}] });
  const later = () => tell(() => exercise.onPostpone(2));
  await later();
  await tell(() => exercise.onContinue());
  await later();
  screen.getByText('Progress:2/3');
  await tell(() => exercise.onContinue());
  expect(tasks().map(({ unitId }) => unitId)).toEqual(['2']);
  screen.getByText('Progress:3/3');
  await later();
  screen.getByText(/You have finished 1 question\(s\), 34% finished./);
  await press('Continue to work');
  expect(exercise.startsAt).toBe(2);
  // Now it can be had.
  await tell(() => exercise.onReportResult(right));
  screen.getByText('Progress:3/3');
  await press('Continue');
  screen.getByText('Progress:1/3');
  expect(tasks().map(({ unitId }) => unitId)).toEqual(['2', '3']);
  expect(posted(COMPLETE)).toEqual([]);

  // What is refused has to be done again from its beginning.
  await end();
  await end(TASK_FAILURE, { code: 8, message: 'Not now' });
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  expect([exercise.unitId, exercise.startsAt]).toEqual(['3', undefined]);
});

test('a row whose last exercise can’t be shown is handed in, and leads on by itself', async () => {
  const { tell, tasks } = await open({ units: [{ unitType: 'CP' }, {}] });
  await tell(() => {
    exercise.onReportResult({ childUnitIndex: 1 });
    exercise.onContinue();
  });
  screen.getByText('Progress:2/2');
  expect(tasks()).toHaveLength(1);
});

test('who leaves during a wait has handed the result in', async () => {
  const { tell, queue, tasks, unmount } = await open({ units: [{ unitType: 'POKA1' }] });
  queue(UNIT_UPLOAD);
  await tell(() => exercise.onReportResult(right));
  expect(tasks()).toHaveLength(1);
  unmount();
  await vi.waitFor(() =>
    expect(tasks()[1]?.data).toMatchObject({ userHomeworkUnitId: '1', unitResult: { score: 1 } }),
  );
});

test('goes on without a network, and says that the homework will be sent', async () => {
  const { tell, store, posted, tasks, top } = await open({ units: [{ unitType: 'POKA2' }] });
  act(() => void store.dispatch(SessionActions.connectionChanged(false)));
  await tell(() => exercise.onReportResult(right));
  const report = { userHomeworkId: 'u', name: 'First words', offline: true };
  await vi.waitFor(() => expect(top()?.params).toEqual({ navParams: report }));
  expect(posted(REPORT)).toEqual([]);
  expect(tasks()).toHaveLength(2);
});

test('where the service said nothing of the homework, it is spoken as usual, and its start waits in the queue', async () => {
  const units = [{ ...ids, userHomeworkUnitId: '1', homeworkUnitId: '1', unitType: 'A4' }];
  const copy = { fromOffline: true, recordConfig: {}, userHomeworkDetails: { ...ids, status: 0, units } };
  const { tasks } = await open({ answers: { [LOAD]: copy } });
  expect(exercise.settings.recording).toMatchObject({ showPinYin: 1 });
  expect(tasks()).toMatchObject([{ taskType: 'START_HOMEWORK' }]);
});

const recalled = 'This homework is recalled by teacher.';
test.each([
  ['a recall', { type: RECEIVED_ASSIGNMENT_RECALL, data: { userHomeworkId: 'u' } }, recalled],
  ['a removal', { type: RECEIVED_REMOVE_FROM_CLASS, data: ['v', 'u'] }, 'You are removed from the class.'],
  ['a refused result', undefined, recalled],
])('%s ends the homework and leads to the list', async (_, notice, text) => {
  const refuse = () => {
    throw new Refusal(-4);
  };
  const { press, tell, store, top } = await open({
    units: [{ unitType: 'POKA4' }],
    answers: { [REPORT]: refuse },
  });
  await tell(() => {
    for (const type of [RECEIVED_ASSIGNMENT_RECALL, RECEIVED_REMOVE_FROM_CLASS])
      store.dispatch({ type, data: type === RECEIVED_ASSIGNMENT_RECALL ? { userHomeworkId: 'v' } : ['v'] });
  });
  expect(screen.queryByText('OK')).toBeNull();
  await tell(() => (notice ? store.dispatch(notice) : exercise.onReportResult(right)));
  screen.getByText(text);
  await press('OK');
  expect(top()?.routeName).toBe('navigators.main');
  expect(store.getState().offlineStorage.userHomeworks).toEqual({});
});

test('what the device has of a result counts, until the service has it', async () => {
  const { tell, screen: runner, settle } = await open();
  await tell(() => exercise.onReportResult(right));
  act(() => (runner as { refreshScreen(): void }).refreshScreen());
  await settle();
  screen.getByText('Progress:2/2');
});

test('the report waits until the student is back from another screen', async () => {
  const { press, tell, end, cover, posted, top } = await open({ units: [{}] });
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  await cover(true);
  await end();
  expect(posted(COMPLETE)).toHaveLength(1);
  expect(top()?.routeName).toBe('screens.default');
  await cover(false);
  expect(top()?.routeName).toBe('screens.homework.homeworkcomplete');
});

test('a homework may be done already, or have no exercises', async () => {
  const done = await open({ units: [{ endOn: 'today' }] });
  expect(done.posted(COMPLETE)).toHaveLength(1);
  done.unmount();
  const empty = await open({ units: [] });
  screen.getByText(/There is no qualified record/);
  expect(empty.posted(COMPLETE)).toEqual([]);
  empty.unmount();
  const { store } = await open({ answers: { [LOAD]: null } });
  expect(store.getState().offlineStorage.userHomeworks).toEqual({});
});

test('the header has the aids that the exercise offers, and asks before it closes', async () => {
  const done = { endOn: 'today' };
  const spoken = { unitType: 'POKA4', pinyin: true, translation: true };
  const { tell, press } = await open({ units: [done, done, done, spoken, { pinyin: true }, {}, {}] });
  const aids = () =>
    [...document.querySelectorAll('[aria-pressed]')].map(
      (button) => `${button.getAttribute('aria-label')} ${button.getAttribute('aria-pressed')}`,
    );
  expect(aids()).toEqual(['Pinyin true', 'Translation true']);
  fireEvent.click(screen.getByLabelText('Pinyin'));
  expect(exercise.settings.pinyinVisible).toBe(true);
  expect(aids()).toEqual(['Pinyin false', 'Translation true']);
  await tell(() => exercise.onReportResult(right));
  await press('Continue');
  expect(aids()).toEqual(['Pinyin true']);
  for (const [score, tries, unitType] of [
    [0, 2, 'A4'],
    [0, 3, 'PSBA1'],
    [undefined, 3, 'A4'],
    [1, 3, 'A4'],
  ] as const)
    await tell(() => exercise.onResultGenerated({ score }, tries, unitType));
  expect(aids()).toEqual(['Pinyin true']);
  // Who has handed in nothing yet could copy it.
  await tell(() => exercise.onDraftChange({ score: 0 }));
  await tell(() => exercise.onResultGenerated({ score: 0 }, 3, 'A4'));
  expect(aids()).toEqual(['Pinyin true']);
  await tell(() => exercise.onDraftChange(null));
  await tell(() => exercise.onResultGenerated({ score: '0' }, 3, 'A4'));
  // Who writes leaves his field with it, or words would be offered there for the right answer.
  expect(fireEvent.mouseDown(screen.getByLabelText('Right answer'))).toBe(true);
  fireEvent.click(screen.getByLabelText('Right answer'));
  expect(exercise.settings.answerVisible).toBe(true);

  fireEvent.click(screen.getByLabelText('Back'));
  screen.getByText(/You have finished 4 question\(s\), 58% finished./);
});
