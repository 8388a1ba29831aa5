import '#/assemble';

import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { BACKGROUND_TASK_QUEUE_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { recorder } from '#/platform/recorder';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { StoreManager } from '#/store/StoreManager';
import { allowMicrophone, pressRecord, speak } from '../../../../../test/allowMicrophone';
import { leaveApp, returnToApp } from '../../../../../test/appLife';
import { openScreen } from '../../../../../test/openScreen';
import { openUnit } from '../../../../../test/openUnit';
import { CourseUnitScreen } from '../../unit/CourseUnitScreen';

type Answer = (found: object) => void;
/** What was asked about the recordings, one after the other. Unless a test wants to wait, the answers are there. */
let evaluation: object | undefined;
let place: string | undefined;
const asked: { evaluate: Answer; refuse: Answer }[] = [];
const sent: { take: Answer; refuse: Answer }[] = [];
beforeEach(() => {
  evaluation = { accuracyScore: 100, wordResultArray: [] };
  place = '~/fs/mine.wav';
  asked.length = 0;
  sent.length = 0;
  vi.spyOn(HomeworkOfflineProcessor, 'recognizeFileImmediately').mockImplementation((...given) => {
    const [evaluate, refuse] = given.slice(-2) as [Answer, Answer];
    asked.push({ evaluate, refuse });
    if (evaluation) evaluate(evaluation);
  });
  vi.spyOn(HomeworkOfflineProcessor, 'uploadFileImmediately').mockImplementation((...given) => {
    const [take, refuse] = given.slice(-2) as [Answer, Answer];
    sent.push({ take, refuse });
    if (place) take({ virtualPath: place });
  });
});

const settle = (work = () => {}) =>
  act(async () => {
    work();
    await new Promise((done) => setTimeout(done, 5));
  });
const canRecord = () => screen.queryByRole('button', { name: 'Record' }) !== null;
const shows = (text: string) => document.body.textContent?.includes(text);

const words = ['我', '想', '喝', '一', '杯', '热', '红', '茶', '。'].map((char) => ({ chars: [char] }));
const sentence = { content: { words, chars: [], syllables: [], audioPath: '~/fs/model.mp3' } };
const dayly = { chars: ['天', '天'], syllables: ['tian1', 'tian1'], audioPath: '~/fs/model.mp3' };

test.each([
  [words, 2, 0.75],
  [words, 12, 0],
  [words.slice(-1), 0, 0],
])('POKA3: %# a sentence is read aloud once, and scored by its mistakes', async (said, mistakes, score) => {
  evaluation = { nodeArray: [], substitutions: mistakes, inserts: 0, deletes: 0 };
  const unit = openUnit('POKA3', { data: { content: { ...sentence.content, words: said } }, unitId: 'u' });
  await speak();
  expect(unit.reported).toEqual([
    {
      score,
      answer: {
        words: said,
        chars: said.map(({ chars }) => chars[0]).join(''),
        audioPath: place,
        wavFilePath: unit.recorded[0],
        result: evaluation,
      },
    },
  ]);
  expect([unit.completed, unit.tries, canRecord()]).toEqual([[undefined], [], false]);
});

test('POKA3: where no result takes its place it can be said again, and the last time counts that was heard', async () => {
  const unit = openUnit('POKA3', { data: sentence });
  for (const [rawResult, deletes] of [
    ['', 8],
    ['我想喝一杯热红茶', 0],
    ['', 8],
  ]) {
    evaluation = { nodeArray: [], substitutions: 0, inserts: 0, deletes, rawResult };
    await speak();
  }
  expect(unit.reported.map(({ score }) => score)).toEqual([0, 1]);
});

test.each([
  ['couldn’t be judged', () => asked[0]?.refuse({ message: 'Too quiet.' }), 'Reason: Too quiet.'],
  ['was empty', () => asked[0]?.evaluate({}), 'No voice detected'],
  ['couldn’t be sent', () => sent[0]?.refuse({ message: 'The school is closed.' }), 'The school is closed.'],
])('POKA3: what %s can be said again', async (_, fail, reason) => {
  evaluation = undefined;
  place = undefined;
  const unit = openUnit('POKA3', { data: sentence });
  await speak();
  expect([canRecord(), shows('AI intelligent analysis in progress……')]).toEqual([false, true]);
  await settle(fail);
  await settle(() => asked[0]?.evaluate({ nodeArray: [] }));
  await settle(() => sent[0]?.take({ virtualPath: '~/fs/lost.wav' }));
  expect([shows(reason), unit.reported]).toEqual([true, []]);
  [evaluation, place] = [{ nodeArray: [] }, '~/fs/again.wav'];
  await speak();
  expect(unit.reported).toMatchObject([{ answer: { audioPath: place } }]);
});

const judged = (accuracyScore: number | null, ...halves: [initial: boolean, final: boolean][]) => ({
  accuracyScore,
  wordResultArray: halves.map(([initial, final], place) => ({
    word: dayly.chars[place],
    syllables: [
      { isYun: '0', flag: initial },
      { isYun: '1', flag: final },
    ],
  })),
});
const colorOf = (text: string, nth = 0) => getComputedStyle(screen.getAllByText(text)[nth] as Element).color;
const [GREEN, RED, PLAIN] = ['rgb(102, 187, 106)', 'rgb(229, 57, 53)', 'rgb(70, 69, 69)'];

test('POKA4: says which half of which character was wrong', async () => {
  evaluation = judged(69.6, [true, true], [true, false]);
  const unit = openUnit('POKA4', { data: { content: dayly } });
  expect(colorOf('tiān')).toBe(PLAIN);
  await speak();
  expect(unit.reported).toMatchObject([{ score: '0.70', answer: { words: ['天', '天'], chars: '天天' } }]);
  expect([colorOf('iān'), colorOf('iān', 1), colorOf('t', 1)]).toEqual([GREEN, RED, GREEN]);
  expect(colorOf('70ps')).toBe('rgb(250, 102, 37)');
  const [result] = unit.reported;
  unit.unmount();

  // In a review both recordings can be heard.
  const review = openUnit('POKA4', { data: { content: dayly }, mode: 2, result });
  expect([colorOf('iān', 1), canRecord()]).toEqual([RED, false]);
  screen.getByRole('button', { name: 'My recording' }).click();
  expect(review.sounds.playing).toEqual(['mine.wav']);
});

test.each([
  [judged(85), '0.85', '85ps', GREEN],
  [judged(0), '0.00', '0ps', GREEN],
  // It waits for a network.
  [{ ...judged(null), isOffline: true }, '0.00', undefined, PLAIN],
  [{ wordResultArray: [] }, 0, undefined, PLAIN],
])('POKA4: %# the score as it is reported and shown', async (result, score, text, color) => {
  evaluation = result;
  const unit = openUnit('POKA4', { data: { content: dayly } });
  await speak();
  expect([unit.reported[0]?.score, colorOf('tiān')]).toEqual([score, color]);
  expect(screen.queryByText(/\dps/)?.textContent).toBe(text);
});

test('POKA4: a character without an initial is judged as a whole', async () => {
  const peace = { ...dayly, chars: ['安'], syllables: ['an1'] };
  evaluation = {
    accuracyScore: 0,
    wordResultArray: [{ word: '安', syllables: [{ isYun: '0', flag: false }] }],
  };
  openUnit('POKA4', { data: { content: peace } });
  await speak();
  expect(colorOf('ān')).toBe(RED);
});

test('POKA4: each attempt has its own result, and begins once both answers about the last are there', async () => {
  evaluation = undefined;
  place = undefined;
  const takenBack: unknown[] = [];
  const onRestart = () => takenBack.push(unit.reported.at(-1)?.score);
  const unit = openUnit('POKA4', { data: { content: dayly }, onRestart });
  await speak();
  await settle(() => sent[0]?.refuse({ message: 'The school is closed.' }));
  expect(canRecord()).toBe(false);
  await settle(() => asked[0]?.evaluate(judged(40)));
  expect(canRecord()).toBe(true);

  await speak();
  await settle(() => asked[1]?.evaluate(judged(90)));
  expect(unit.reported).toEqual([]);
  await settle(() => sent[1]?.take({ virtualPath: '~/fs/second.wav' }));
  expect(unit.reported).toMatchObject([{ score: '0.90', answer: { audioPath: '~/fs/second.wav' } }]);

  // What comes to nothing changes nothing. The one before is shown, and the school keeps it until there is a new one.
  await speak();
  expect(shows('90ps')).toBe(true);
  await settle(() => asked[2]?.refuse({ message: 'Out of order.' }));
  await settle(() => sent[2]?.take({ virtualPath: '~/fs/third.wav' }));
  expect([shows('90ps'), unit.reported.length, takenBack, canRecord()]).toEqual([true, 1, [], true]);
  fireEvent.click(screen.getByRole('button', { name: 'My recording' }));
  expect(unit.recorded[1]).toContain(unit.sounds.playing[0]);
  unit.sounds.end();
  await speak();
  await settle(() => asked[3]?.evaluate(judged(70)));
  await settle(() => sent[3]?.take({ virtualPath: '~/fs/fourth.wav' }));
  expect([shows('70ps'), unit.reported.length, takenBack]).toEqual([true, 2, ['0.90']]);
});

test('POKA4: what can’t be judged counts as wrong where nothing better was said', async () => {
  evaluation = undefined;
  const unit = openUnit('POKA4', { data: { content: dayly } });
  await speak();
  await settle(() => asked[0]?.refuse({ message: 'Out of order.' }));
  expect(unit.reported).toMatchObject([{ score: '0.00', answer: { audioPath: place } }]);
  expect([shows('0ps'), colorOf('t')]).toEqual([true, RED]);
});

test('POKA4: a recording that fails reports nothing and bars nothing', async () => {
  const unit = openUnit('POKA4', { data: { content: dayly } });
  await speak();
  vi.spyOn(Logger, 'log').mockReturnValue();
  vi.mocked(recorder.record).mockRejectedValueOnce(new Error('In use.'));
  await pressRecord();
  expect([shows('Recording failed. Reason: '), unit.reported.length, canRecord()]).toEqual([true, 1, true]);
  screen.getByRole('button', { name: 'Play' }).click();
  expect(unit.sounds.playing).toEqual(['model.mp3']);
});

test.each(['POKA3', 'POKA4'] as const)('%s: an interrupted recording leaves no trace', async (code) => {
  const unit = openUnit(code, { data: code === 'POKA3' ? sentence : { content: dayly } } as never);
  await pressRecord();
  await settle(leaveApp);
  returnToApp();
  expect([unit.recorded.length, asked, sent, unit.reported, canRecord()]).toEqual([1, [], [], [], true]);
  await speak();
  expect(unit.reported).toHaveLength(1);
});

test('a recording ends at its limit and is judged; who has left hears no more of it', async () => {
  vi.spyOn(AppConfig, 'MAX_AUDIO_RECORD_LIMIT', 'get').mockReturnValue(0.05);
  place = undefined;
  const unit = openUnit('POKA4', { data: { content: dayly } });
  await pressRecord();
  await screen.findByText('The recording time of a single conversation cannot exceed 0.05 seconds.');
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  unit.unmount();
  sent[0]?.take({ virtualPath: '~/fs/late.wav' });
  expect(unit.reported).toEqual([]);
});

test('POKA4: who leaves while a better one is judged hands it in, too', async () => {
  await BackgroundService.loading;
  const units = [{ userHomeworkUnitId: 'u', unitType: 'POKA4' }];
  const userHomeworks = { h: { userHomeworkId: 'h', status: 1, tasks: [], units } };
  StoreManager.getStore().dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
  const { recorded, unmount } = openUnit('POKA4', { data: { content: dayly }, ownerId: 'h', unitId: 'u' });
  await speak();
  evaluation = undefined;
  await speak();
  await settle(unmount);
  const queued = BackgroundService.getPendingTaskByQueueType(BACKGROUND_TASK_QUEUE_TYPE.NORMAL);
  expect(queued.map(({ taskType }) => taskType)).toEqual([
    'RECOGNIZE_AUDIO',
    'RESTART_UNIT',
    'UPDATE_UNIT_RESULT',
  ]);
  expect(queued[0]).toMatchObject({ file: recorded[1] });
});

const word = { unitType: 'POKA4', data: JSON.stringify({ singleUnits: [{ content: dayly }] }) };
test.each([
  ['alone', { count: 1, ...word }],
  ['in a row', { count: 2, unitType: 'CP', data: { units: [word, word] } }],
])('POKA4 %s: while a later try is judged there is no way on', async (_, unit) => {
  allowMicrophone();
  await openScreen(CourseUnitScreen, { navParams: { units: [{ id: 'a', ...unit }], startIndex: 0 } });
  const canGoOn = () => screen.queryByText('Continue') !== null;
  await speak();
  evaluation = undefined;
  await pressRecord();
  expect(canGoOn()).toBe(true);
  fireEvent.click(screen.getByText(/^click wave to /i));
  // The microphone is still closing.
  expect(canGoOn()).toBe(false);
  await settle();
  expect(canGoOn()).toBe(false);
  // Nothing comes of it.
  await settle(() => asked[1]?.refuse({ message: 'Out of order.' }));
  expect(canGoOn()).toBe(true);
});

test('POKA4: a microphone that never opens bars the way on for seconds only', async () => {
  allowMicrophone();
  const unit = { id: 'a', count: 1, ...word };
  await openScreen(CourseUnitScreen, { navParams: { units: [unit], startIndex: 0 } });
  await speak();
  vi.spyOn(Logger, 'log').mockReturnValue();
  vi.mocked(recorder.record).mockReturnValueOnce(new Promise(() => {}));
  await pressRecord();
  vi.useFakeTimers();
  fireEvent.click(screen.getByText(/^click wave to /i));
  expect(screen.queryByText('Continue')).toBeNull();
  await act(() => vi.advanceTimersByTimeAsync(6000));
  screen.getByText('Continue');
});

test('POKA4: a word that is said again on a line that carries nothing keeps its mark, and soon has a way on', async () => {
  allowMicrophone();
  const told = vi.spyOn(ToastHelper, 'danger');
  const unit = { id: 'a', count: 1, ...word };
  await openScreen(CourseUnitScreen, { navParams: { units: [unit], startIndex: 0 } });
  evaluation = judged(90);
  await speak();
  [evaluation, place] = [undefined, undefined];
  await pressRecord();
  vi.useFakeTimers();
  fireEvent.click(screen.getByText(/^click wave to /i));
  await act(() => vi.advanceTimersByTimeAsync(19_000));
  expect([asked.length, sent.length, screen.queryByText('Continue')]).toEqual([2, 2, null]);
  await act(() => vi.advanceTimersByTimeAsync(2000));
  screen.getByText('Continue');
  // What comes after all changes nothing.
  asked[1]?.evaluate(judged(40));
  sent[1]?.take({ virtualPath: '~/fs/late.wav' });
  await act(() => vi.advanceTimersByTimeAsync(90_000));
  expect([shows('90ps'), told.mock.calls]).toEqual([true, [['Recording failed. Reason: Request Timeout']]]);
  vi.useRealTimers();
  [evaluation, place] = [judged(70), '~/fs/again.wav'];
  await speak();
  expect(shows('70ps')).toBe(true);
});
