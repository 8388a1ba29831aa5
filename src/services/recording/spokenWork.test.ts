/*
 * Runs spoken work against the app's real store and background queue, with one homework `h` and
 * its unit `u` put into the store before each test. A test notes one or more recordings, may let
 * something happen in between, then calls `queue` and reads which tasks have come to wait in the
 * normal queue. All tests but one queue through the same `work`, so they depend on the fresh
 * homework and the emptied queue. Whatever reaches the queue does so asynchronously, hence the
 * polls and short pauses before the checks.
 */
import '#/assemble';

import { beforeEach, expect, test } from 'vitest';

import { BACKGROUND_TASK_QUEUE_TYPE } from '#/common/Constants';
import { BackgroundTaskActionTypes } from '#/services/homework/queue/actionTypes';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { RestartUnitTask } from '#/services/homework/queue/tasks';
import { homeworkRunner } from '#/services/homework/steps';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { OfflineStorageHelper, StatusEnum } from '#/services/homework/store/OfflineStorageHelper';
import { StoreManager } from '#/store/StoreManager';
import type { Take } from './run';
import { spokenWork } from './spokenWork';

const { dispatch } = StoreManager.getStore();
const ids = { userHomeworkId: 'h', userHomeworkUnitId: 'u' };
const place = { dialogIndex: 0, sentenceIndex: 0 };
const judged = { passed: true } as Take['result'];
/**
 * The owner has to be the homework stored below, or `note` and `queue` do nothing. Because
 * `startOn` is given, each report also gets `startOn` and `endOn`.
 */
const work = spokenWork({ unitType: 'POKA1', data: { dialogs: [] }, ownerId: 'h', unitId: 'u', startOn: 5 });

/**
 * By default the recording has neither a remote path nor a result, so `complete` plans an upload
 * and a recognition for it. Whatever `take` brings along is not planned again.
 */
const note = (take: Partial<Take> = {}, isAgain = false) =>
  work.note((complete) => {
    const { remotePath, result } = complete({ file: '/fs/temp/1.wav', ...take }, place);
    return { score: 0.5, answer: [{ ...place, audioPath: remotePath, result }] };
  }, isAgain);
const queued = () => BackgroundService.getPendingTaskByQueueType(BACKGROUND_TASK_QUEUE_TYPE.NORMAL);
const stored = () => OfflineStorageHelper.getHomework('h')?.units[0];

beforeEach(async () => {
  // Loading has to be over first, so that nothing it brings can arrive after the clearing.
  await BackgroundService.loading;
  BackgroundService.clearAllTask();
  const unit = { userHomeworkUnitId: 'u', unitType: 'POKA1' };
  const userHomeworks = { h: { userHomeworkId: 'h', status: StatusEnum.Doing, tasks: [], units: [unit] } };
  dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
});

test('what was handed in goes through the queue once the student has left, and only then', async () => {
  note();
  expect([queued(), OfflineStorageHelper.getHomeworkPendingTaskCount('h')]).toEqual([[], 0]);
  // This note takes the first one's place. Its recording is already on the server, so no upload is
  // planned: a recognition and the result remain, two tasks instead of three.
  note({ remotePath: '~/sent.wav' });
  work.queue();
  await expect
    .poll(() => queued().map(({ taskType }) => taskType))
    .toEqual(['RECOGNIZE_AUDIO', 'UPDATE_UNIT_RESULT']);
  const [{ file } = {}, { jsonData } = {}] = queued();
  expect(file).toBe('/fs/temp/1.wav');
  // The answer is handed over as JSON text, so the path can only be looked for inside it.
  const unitResult = { startOn: 5, endOn: expect.any(Number), answer: expect.stringContaining('~/sent.wav') };
  expect(jsonData).toMatchObject({ userHomeworkId: 'h', userHomeworkUnitId: 'u', unitResult });
  expect(stored()).toMatchObject({ endOn: expect.any(Number), tasks: [{}, {}] });
  expect(OfflineStorageHelper.getHomeworkStatus('h')).toBe(StatusEnum.PendingSubmitting);
  work.queue();
  // Two tasks are there already, so a poll would pass at once. The pause gives a second round of
  // tasks time to show up.
  await new Promise((done) => setTimeout(done));
  expect(queued()).toHaveLength(2);
});

test('a restart that was put aside comes before the result that was noted earlier', async () => {
  // With both path and result known, the report itself is the one task that is noted.
  note({ remotePath: '~/sent.wav', result: judged });
  // Lets the clock move on, so that the restart is surely made later than the note.
  await new Promise((done) => setTimeout(done, 5));
  BackgroundService.appendTask(new RestartUnitTask({ userHomeworkId: 'h', unitId: 'u' }));
  work.queue();
  await expect
    .poll(() => queued().map(({ taskType }) => taskType))
    .toEqual(['RESTART_UNIT', 'UPDATE_UNIT_RESULT']);
});

test.each([
  ['can’t be judged', { type: BackgroundTaskActionTypes.TASK_FAILURE, error: { code: 'error' } }],
  ['turns out to be silent', { type: BackgroundTaskActionTypes.TASK_DONE, response: { rawResult: '' } }],
])('a better try that %s once the student has left leaves the result before', async (_, news) => {
  // The unit already has a result that was taken; its `endOn` is what must survive.
  dispatch({ type: homeworkRunner.updateUnitResult.SUCCESS, data: { ...ids, endOn: 'now' } });
  note({ remotePath: '~/sent.wav' }, true);
  work.queue();
  // A recognition, the restart and the result. The recognition was planned first, and the next
  // line relies on finding it at the front.
  await expect.poll(() => queued()).toHaveLength(3);
  dispatch({ ...news, task: queued()[0] });
  // Restart and result go together with the recognition. Had the restart stayed, the earlier
  // result would be given up for nothing.
  expect([queued(), stored()]).toMatchObject([[], { endOn: expect.anything(), tasks: [] }]);
});

test('who leaves a course while he is judged there hands in nothing of a homework', async () => {
  note();
  // A work without owner or unit must not send off what the first one noted for the homework.
  spokenWork({ unitType: 'POKA1', data: { dialogs: [] } }).queue();
  await new Promise((done) => setTimeout(done));
  expect(queued()).toEqual([]);
});

test.each([
  [
    'taken',
    () => {
      dispatch({ type: homeworkRunner.updateUnitResult.SUCCESS, data: { ...ids, endOn: 'now' } });
    },
  ],
  ['said anew', () => work.forget()],
])('a result that is %s is owed no more', async (_, end) => {
  note({ remotePath: '~/sent.wav', result: judged });
  // This has to happen between noting and queueing, since it is the note that must vanish.
  end();
  work.queue();
  await new Promise((done) => setTimeout(done));
  expect(queued()).toEqual([]);
});
