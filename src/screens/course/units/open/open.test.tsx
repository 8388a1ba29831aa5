import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { RootHost } from '#/components/ui/RootHost';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { recorder } from '#/platform/recorder';
import { allowMicrophone, pressRecord, speak } from '../../../../../test/allowMicrophone';
import { answerInSheet } from '../../../../../test/answerInSheet';
import { openUnit } from '../../../../../test/openUnit';
import { RunnerPage } from '../runner/RunnerPage';
import { UnitView } from '../UnitView';

const word = (text: string) => ({ chars: [...text] });
const tea = { words: [word('茶')], sentenceCommand: 1 };
const heard = (name: string) => ({ ...tea, audioPath: `~/fs/${name}.mp3` });
const article = { sentences: [heard('one'), tea, { words: null }, heard('two')] };
const phrases = [word('学'), word('学习')];

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test.each([
  ['PSAB3', { article }],
  ['PSAC2', { article: { audioPath: '~/fs/article.mp3' } }],
  ['PSDC2', { imagePath: '', question: tea }],
] as const)('%s: a text is handed in once, an empty one never', (code, data) => {
  const unit = openUnit(code, { data });
  answerInSheet(/Please/, '水');
  answerInSheet(/水/, '');
  answerInSheet(/Please/, '茶', 'leave');
  expect(unit.reported).toEqual(['水', '茶'].map((answer) => ({ answer })));
});

test.each([
  ['PSAB1', { article }, {}],
  ['PSAF1', { article: { tableData: [['ni3'], ['你']] } }, {}],
  ['PSAG1', { article: { choices: [tea.words[0]] } }, { score: null }],
  ['PSAH1', { article: { htmlContent: '' } }, { score: null }],
  ['PSDC3', { imagePath: '', question: tea }, { score: null }],
] as const)('%s: each recording is handed in alone, at once', async (code, data, beside) => {
  const onDraftChange = vi.fn();
  const unit = openUnit(code, { data: data as never, onDraftChange });
  await speak();
  await speak();
  // A draft would show the way on until the next exercise comes.
  expect(onDraftChange).not.toHaveBeenCalledWith(expect.anything());
  expect(unit.reported).toEqual(unit.recorded.map((file) => ({ ...beside, files: [file] })));
});

test('PSAB2: half an answer waits for the other half, whichever comes first', async () => {
  const unit = openUnit('PSAB2', { data: { article } });
  await speak();
  answerInSheet(/Please/, '', 'leave');
  expect(unit.reported).toEqual([]);
  answerInSheet(/Please/, '水');
  await speak();
  const [first, second] = unit.recorded;
  expect(unit.reported).toEqual([
    { answer: '水', files: [first] },
    { answer: '水', files: [second] },
  ]);
});

test('a text that is sent while one speaks again waits for what is being said', async () => {
  const unit = openUnit('PSAB2', { data: { article }, accepts: true });
  await speak();
  await pressRecord();
  answerInSheet(/Please/, '水');
  expect(unit.reported).toEqual([]);
  fireEvent.click(screen.getByText(/^click wave to /i));
  await vi.waitFor(() => expect(unit.reported).toEqual([{ answer: '水', files: [unit.recorded[1]] }]));
});

test('a text that is taken back while one speaks isn’t handed in for that', async () => {
  const unit = openUnit('PSAB2', { data: { article } });
  await speak();
  await pressRecord();
  answerInSheet(/Please/, '水');
  answerInSheet(/水/, '');
  fireEvent.click(screen.getByText(/^click wave to /i));
  await vi.waitFor(() => expect(unit.recorded).toHaveLength(2));
  await screen.findByLabelText('Record');
  expect(unit.reported).toEqual([]);
  answerInSheet(/Please/, '茶');
  expect(unit.reported).toEqual([{ answer: '茶', files: [unit.recorded[1]] }]);
});

test('who speaks anew can’t go on meanwhile, with what he said before', async () => {
  const wayOn = () => screen.queryByText('Continue') !== null;
  const recorded = allowMicrophone();
  render(
    <RunnerPage onClose={vi.fn()} onContinue={vi.fn()}>
      <UnitView isItem id="" unitType="PSAB2" data={{ article }} />
    </RunnerPage>,
    { wrapper: RootHost },
  );
  vi.mocked(recorder.record).mockResolvedValueOnce(() => Promise.reject(new Error('No microphone')));
  await pressRecord();
  expect(wayOn()).toBe(false);
  fireEvent.click(screen.getByText(/^click wave to /i));
  await vi.waitFor(() => expect(wayOn()).toBe(true));
  await speak();
  expect([wayOn(), recorded.length]).toEqual([true, 1]);
});

test('what has been handed in to a teacher stays as it is, and can be heard', async () => {
  const { sounds } = openUnit('PSAB2', { data: { article }, accepts: true });
  answerInSheet(/Please/, '水');
  await speak();
  fireEvent.click(screen.getByRole('button', { name: '水' }));
  expect(screen.queryByRole('textbox')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Record' })).toBeNull();
  press('My recording');
  expect(sounds.started).toHaveLength(1);
});

test('PSAB4: an answer counts with all phrases, each found in its own place', () => {
  const unit = openUnit('PSAB4', { data: { phrases }, result: { answer: '我学' } });
  answerInSheet(/我学/, '我学英文');
  screen.getByText("Your answer must contain the phrase '学习'.");
  expect(unit.reported).toEqual([]);
  answerInSheet(/我学英文/, '我学习英文，他学中文。');
  expect(unit.reported).toEqual([{ answer: '我学习英文，他学中文。' }]);
});

test('PSAC1: an answer without all phrases stays to be read, and the one before it counts', () => {
  const told = vi.spyOn(ToastHelper, 'danger');
  const unit = openUnit('PSAC1', { data: { article: {}, phrases: [word('学'), word('学')] } });
  answerInSheet(/Please/, '学中文，学英文');
  answerInSheet(/学中文/, '学中文');
  answerInSheet(/学中文/, '学中文');
  // Who sends it again is told again.
  expect(told).toHaveBeenCalledTimes(2);
  expect(unit.reported).toEqual([{ answer: '学中文，学英文' }]);
  screen.getByRole('button', { name: '学中文' });
});

test('the sentences that have a recording follow each other; stopped, they go on with the same one', () => {
  const { sounds } = openUnit('PSAB1', { data: { article } });
  press('Play');
  sounds.end();
  press('Stop');
  press('Play');
  sounds.end();
  press('Play');
  expect(sounds.started).toEqual(['one.mp3', 'two.mp3', 'two.mp3', 'one.mp3']);
});

test('PSAF1: the syllables sound as they are alone, unless there are recordings', () => {
  const tableData = [
    ['ni3', 'hao3'],
    ['你', '好'],
  ];
  const unit = openUnit('PSAF1', { data: { article: { tableData, audioPath: [] } } });
  press('Play');
  unit.sounds.end();
  expect(unit.sounds.started).toEqual(['ni3.mp3', 'hao3.mp3']);
  expect(screen.queryByText('Before change')).toBeNull();
  unit.unmount();
  const { sounds } = openUnit('PSAF1', {
    data: { article: { tableData: [...tableData, ['ni2', 'hao3']], audioPath: ['~/fs/both.mp3'] } },
  });
  press('Play');
  expect(sounds.started).toEqual(['both.mp3']);
  screen.getByText('Before change');
});

const earlier = { score: null, files: ['~/fs/mine.mp3'] };
test.each([
  ['PSAB1', { article }],
  ['PSAF1', { article: { tableData: [['ni3'], ['你']] } }],
  ['PSAG1', { article: { choices: [{ ...word('茶'), audioPath: '~/fs/tea.mp3' }] } }],
  ['PSAH1', { article: { htmlContent: '' } }],
  ['PSDC3', { question: heard('question') }],
] as const)('%s: in a review only the own recording is heard', (code, data) => {
  const { sounds } = openUnit(code, { data: data as never, mode: 2, result: earlier });
  press('My recording');
  expect(sounds.started).toEqual(['mine.mp3']);
  expect(screen.queryByRole('button', { name: 'Play' })).toBeNull();
});

test('PSAG1: a second time both buttons play what was said the first time', () => {
  const choices = [{ ...word('茶'), audioPath: '~/fs/tea.mp3' }];
  const { sounds } = openUnit('PSAG1', { data: { article: { choices } }, result: earlier });
  press('Play');
  sounds.end();
  fireEvent.click(screen.getAllByRole('button', { name: 'My recording' }).at(-1) as HTMLElement);
  expect(sounds.started).toEqual(['mine.mp3', 'mine.mp3']);
});

test('PSAC2: in a review the answer is covered, and what it is about can be heard', () => {
  const data = { article: { audioPath: '~/fs/article.mp3' } };
  const { sounds } = openUnit('PSAC2', { data, mode: 2, result: { answer: '茶' } });
  press('Play');
  expect(sounds.playing).toEqual(['article.mp3']);
  fireEvent.click(screen.getByRole('button', { name: /茶/ }));
  expect(screen.queryByRole('textbox')).toBeNull();
});
