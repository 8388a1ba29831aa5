import '#/assemble';

import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { openUnit } from '../../../../../test/openUnit';

const line = (text: string) => ({
  words: [{ chars: [...text] }],
  chars: [...text],
  audioPath: `~/fs/${text}.mp3`,
});
const turn = (role: number, ...texts: string[]) => ({ role, sentences: texts.map(line) });
const right = { passed: true, nodeArray: [], substitutions: 0, inserts: 0, deletes: 0 };
const oneWrong = { ...right, passed: false, substitutions: 1 };

/** Judges recordings one after the other. */
function judge(...results: object[]) {
  const sent: unknown[][] = [];
  vi.spyOn(HomeworkOfflineProcessor, 'uploadFileImmediately').mockImplementation((...call) =>
    setTimeout(call[4], 0, { virtualPath: '~/sent' }),
  );
  vi.spyOn(HomeworkOfflineProcessor, 'recognizeFileImmediately').mockImplementation((...call) => {
    sent.push(call.slice(3, 6));
    setTimeout(call[8], 0, results[sent.length - 1]);
  });
  return sent;
}

const settle = () => act(() => new Promise<void>((done) => void setTimeout(done, 10)));

async function startLine({ sounds }: ReturnType<typeof openUnit>) {
  // A second tap doesn't count.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
  fireEvent.click(await screen.findByRole('button', { name: /Record/ }));
  expect(sounds.playing).toEqual(['beep-user.wav']);
  sounds.end();
  return screen.findByText('Click stop recording');
}

async function speakLine(unit: ReturnType<typeof openUnit>) {
  fireEvent.click(await startLine(unit));
  await settle();
}

test('POKA1: what the student says of his role is judged line by line and reported as one result', async () => {
  const sent = judge(right, oneWrong);
  const unit = openUnit('POKA1', {
    data: { practiceRole: 0, dialogs: [turn(0, '你好', '你喝茶吗？'), turn(1, '喝')] },
  });
  unit.tap('Start');
  await speakLine(unit);
  unit.sounds.load(0.1);
  await speakLine(unit);
  expect(unit.sounds.playing).toEqual(['beep-robot.wav']);
  unit.sounds.end();
  expect(unit.sounds.playing).toEqual(['喝.mp3']);
  fireEvent.click(await screen.findByRole('button', { name: /Submit/ }));
  await settle();
  expect(sent).toEqual([
    [0, 0, 'POKA1'],
    [0, 1, 'POKA1'],
  ]);
  const said = { audioPath: '~/sent', firstPassed: true, result: right, sentenceIndex: 0 };
  expect(unit.reported).toMatchObject([
    {
      score: 1 - 1 / 6,
      answer: [
        { ...said, dialogIndex: 0, chars: '你好', wavFilePath: unit.recorded[0] },
        { ...said, dialogIndex: 1, sentenceIndex: 1, firstPassed: false, result: oneWrong },
      ],
    },
  ]);
  // It can be spoken again at once.
  unit.tap('Start');
});

test('POKA2: a text is read sentence by sentence, which are numbered through all paragraphs', async () => {
  const sent = judge(right, right);
  const unit = openUnit('POKA2', {
    data: { paragraphs: [{ sentences: [line('你好')] }, { sentences: [line('再见')] }] },
  });
  unit.tap('Start');
  await speakLine(unit);
  await speakLine(unit);
  fireEvent.click(await screen.findByRole('button', { name: /Submit/ }));
  await settle();
  expect(sent).toEqual([
    [0, 0, 'POKA2'],
    [1, 0, 'POKA2'],
  ]);
  const answer = unit.reported[0]?.answer as object[];
  expect(answer).toMatchObject([{ dialogIndex: 0 }, { dialogIndex: 1 }]);
  expect(answer[0]).not.toHaveProperty('sentenceIndex');
});

test('who leaves in the middle of a line ends the recording, and nothing waits for what he said', async () => {
  judge(right);
  const drop = vi.spyOn(HomeworkOfflineProcessor, 'dropEvaluations');
  const data = { practiceRole: 0, dialogs: [turn(0, '你好', '再见')] };
  const unit = openUnit('POKA1', { data, ownerId: 'h', unitId: 'u' });
  unit.tap('Start');
  await speakLine(unit);
  await startLine(unit);
  fireEvent.click(screen.getByRole('button', { name: 'Back' }));
  await settle();
  expect([unit.recorded.length, unit.sounds.playing, unit.reported]).toEqual([2, [], []]);
  expect(drop).toHaveBeenLastCalledWith('h', 'u');
  unit.tap('Start');
});

test('who looks into a chat in between loses nothing but the line that he is speaking', async () => {
  judge(right, oneWrong);
  const unit = openUnit('POKA1', { data: { practiceRole: 0, dialogs: [turn(0, '你好', '再见')] } });
  unit.tap('Start');
  await speakLine(unit);
  await startLine(unit);
  unit.cover(true);
  await settle();
  expect([unit.recorded.length, screen.queryByText('Progress:2/2')]).toEqual([2, null]);
  unit.cover(false);
  await screen.findByText('Progress:2/2');
  await speakLine(unit);
  fireEvent.click(await screen.findByRole('button', { name: /Submit/ }));
  unit.cover(true);
  await settle();
  const [first, , last] = unit.recorded;
  expect(unit.reported).toMatchObject([
    {
      answer: [
        { wavFilePath: first, result: right },
        { wavFilePath: last, result: oneWrong },
      ],
    },
  ]);
});

test('the settings for speaking are offered where the runner has some', async () => {
  for (const recording of [undefined, { showPinYin: 1 }]) {
    const unit = openUnit('POKA1', {
      data: { practiceRole: 0, dialogs: [turn(0, '你好')] },
      settings: { recording },
    });
    unit.tap('Start');
    await screen.findByText('Progress:1/1');
    expect(screen.queryAllByText(/Level/).map(({ textContent }) => textContent)).toEqual(
      recording ? ['Level 3'] : [],
    );
    unit.unmount();
  }
});

test('turns that share a recording are heard one after the other, and only one of them is marked', async () => {
  const unit = openUnit('POKA1', { data: { dialogs: [turn(0, '你好'), turn(1, '你好'), turn(0, '喝')] } });
  const heard = () =>
    screen.getAllByRole('button', { name: 'Play' }).map((each) => each.ariaPressed === 'true');
  unit.tap('Play All');
  unit.sounds.load();
  expect(heard()).toEqual([true, false, false]);
  unit.sounds.end();
  unit.sounds.load();
  expect(heard()).toEqual([false, true, false]);
  unit.sounds.end();
  unit.sounds.end();
  expect(unit.sounds.started).toEqual(['你好.mp3', '你好.mp3', '喝.mp3']);
  unit.tap('Start');
});

test('PSKA1: the student makes up his turns, which nobody scores', async () => {
  const sent = judge({ ...right, rawResult: '我要茶' }, { error: { message: 'Too quiet.' } });
  const dialogs = [turn(1, '好', '喝茶'), turn(1, '再见')];
  const unit = openUnit('PSKA1', { data: { practiceRole: 1, practiceType: 2, dialogs } });
  expect(unit.container.textContent).not.toContain('喝茶');
  unit.tap('Start');
  await speakLine(unit);
  await speakLine(unit);
  fireEvent.click(await screen.findByRole('button', { name: /Submit/ }));
  await settle();
  expect(sent).toEqual([
    [0, 0, 'PSKA1'],
    [1, 0, 'PSKA1'],
  ]);
  const [first = '', second = ''] = unit.recorded;
  expect(unit.reported).toEqual([
    {
      answer: [
        {
          dialogIndex: 0,
          result: { rawResult: '我要茶', sentence: [] },
          wavFilePath: first,
          audioPath: '~/sent',
        },
        {
          dialogIndex: 1,
          result: { rawResult: null, sentence: [], error: { message: 'Too quiet.' } },
          wavFilePath: second,
          audioPath: '~/sent',
        },
      ],
    },
  ]);
});

test.each([
  [1, ['你好.mp3', '你好.mp3']],
  [100, []],
])('PSKA1: plays what others say to role %i', (practiceRole, heard) => {
  const dialogs = [turn(0, '你好'), turn(1, '喝茶'), turn(0, '你好')];
  const unit = openUnit('PSKA1', { data: { practiceRole, practiceType: 1, dialogs } });
  unit.tap('Play All');
  for (const _ of heard) unit.sounds.end();
  expect(unit.sounds.started).toEqual(heard);
  unit.tap('Start');
});
