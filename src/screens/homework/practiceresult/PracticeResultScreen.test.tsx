import { act, fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE as TYPE } from '#/common/Constants';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import { pinyin } from '#/platform/pinyin';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { handleCommonRecognitionResult } from '#/services/speech/recognitionResult';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { StoreManager } from '#/store/StoreManager';
import { i18n } from '#/translations';
import { allowMicrophone } from '../../../../test/allowMicrophone';
import { leaveApp, returnToApp } from '../../../../test/appLife';
import { hearSounds } from '../../../../test/hearSounds';
import { type Answers, noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { PracticeResultScreen } from './PracticeResultScreen';

const LOAD = '/mobile/homework/practiceresult/loadscreenview';
const REPORT = '/mobile/homework/unit/updateunitresult';
const UPLOAD = '/common/file/upload';

const sentence = (text: string) => ({
  words: [{ chars: [...text] }],
  chars: [...text],
  audioPath: `~/fs/${text}.mp3`,
});
await pinyin.ready();
const judge = (text: string, heard = text) => handleCommonRecognitionResult(heard, text).result;
const answer = (dialogIndex: number, text: string, heard = text) => ({
  dialogIndex,
  chars: text,
  audioPath: `~/fs/own${dialogIndex}.wav`,
  wavFilePath: `/own${dialogIndex}.wav`,
  firstPassed: heard === text,
  result: judge(text, heard),
});

const dialogue = {
  dialogs: [
    { role: 1, sentences: [sentence('你好')] },
    { role: 0, sentences: [sentence('喝什么')] },
    { role: 1, sentences: [sentence('我要喝茶'), sentence('谢谢你呀')] },
  ],
};
const lines = [answer(0, '你好'), answer(2, '我要喝茶', '我不喝水'), answer(3, '谢谢你呀', '谢谢你')];

type Host = Partial<ComponentProps<typeof PracticeResultScreen>>;
type Options = Omit<Host, 'data'> & { unitType?: string; data?: object; said?: unknown; answers?: Answers };

/** The screen whose exercise was done. */
let host: Host;
const Hosted = (props: { navigation: Navigation }) => (
  <PracticeResultScreen userHomeworkUnitId="unit" mode={0} {...props} {...host} />
);

async function open({ unitType = 'POKA1', data = dialogue, said = lines, answers, ...given }: Options = {}) {
  const close = vi.fn();
  host = { result: { answer: said }, onClose: close, onContinue: vi.fn(), ...given };
  const userHomeworkUnit = { unitType, data: JSON.stringify(data), userHomeworkUnitId: 'unit', answer: '[]' };
  const opened = await openScreen(Hosted, {
    routeName: 'screens.homework.homeworkunit',
    navParams: { userHomeworkId: 'homework' },
    answers: {
      [LOAD]: { userHomeworkUnit },
      [REPORT]: ({ unitResult }: { unitResult: object }) => ({
        ...userHomeworkUnit,
        data: null,
        ...unitResult,
      }),
      [UPLOAD]: () => ({ virtualPath: `~/fs/new${opened.calls.length}.wav` }),
      ...answers,
    },
  });
  return {
    ...opened,
    close,
    reports: () =>
      opened.calls
        .filter(({ path }) => path === REPORT)
        .map(({ fields: { unitResult } }) => ({ ...unitResult, answer: JSON.parse(unitResult.answer) })),
    press: async (name: string, place = 0) => {
      fireEvent.click(screen.getAllByRole('button', { name })[place] as Element);
      await opened.settle();
    },
  };
}
type Opened = Awaited<ReturnType<typeof open>>;

/** What the speech service hears next; null: it fails. */
let heard: string | null;
const speak = async (
  { press, settle }: Opened,
  text: string | null,
  place = 0,
  end = 'Click ripple to finish recording',
) => {
  heard = text;
  await press('Single Rerecord', place);
  await press(end);
  await settle();
};

let recorded: string[];
let sounds: ReturnType<typeof hearSounds>;
beforeEach(async () => {
  await i18n.changeLanguage('en');
  recorded = allowMicrophone();
  sounds = hearSounds();
  vi.spyOn(SpeechRecognizeService, 'recognizeFile').mockImplementation(async (_, { text }) => {
    if (heard === null) throw Object.assign(new Error('Too quiet.'), { code: 5 });
    return judge(text, heard) as never;
  });
});

const shows = (text: string) => document.body.textContent?.includes(text);

test('a line is spoken again: the score follows, and the school has every line', async () => {
  const opened = await open();
  expect(shows('70ps')).toBe(true);
  expect(screen.getAllByRole('button', { name: 'Single Rerecord' })).toHaveLength(2);
  await speak(opened, '我要喝茶');
  await opened.press('Confirm');
  expect([shows('90ps'), shows('Perfect!')]).toEqual([true, true]);
  const [report] = opened.reports();
  expect(report).toMatchObject({ userHomeworkUnitId: 'unit', score: 0.9 });
  expect(report).not.toHaveProperty('files');
  expect(report.answer).toMatchObject([
    { dialogIndex: 0, audioPath: '~/fs/own0.wav' },
    {
      dialogIndex: 2,
      audioPath: expect.stringContaining('new'),
      wavFilePath: recorded[0],
      firstPassed: false,
    },
    { dialogIndex: 3, audioPath: '~/fs/own3.wav' },
  ]);
});

test('who begins to say a line again and stays silent is told so, and loses nothing', async () => {
  const opened = await open();
  await speak(opened, '。');
  expect([shows('No voice detected'), shows('70ps'), shows('我不喝水')]).toEqual([true, true, true]);
  expect(opened.reports()).toEqual([]);
});

test('an attempt that couldn’t be judged shows, but takes no good one’s place at the school', async () => {
  const opened = await open();
  await speak(opened, null);
  expect([shows('(Too quiet., 5)'), shows('50ps'), opened.reports()]).toEqual([true, true, []]);
  await opened.press('Confirm');
  await speak(opened, '谢谢你呀', 1);
  // The answer to it has left the failed attempt where it was.
  expect([shows('(Too quiet., 5)'), shows('60ps')]).toEqual([true, true]);
  expect(opened.reports()).toMatchObject([
    { score: 0.8, answer: [{}, { audioPath: '~/fs/own2.wav', result: { rawResult: '我不喝水' } }, {}] },
  ]);
  await opened.press('Confirm');
  heard = '我要喝茶';
  await opened.press('Analyse again');
  expect(opened.reports()[1]).toMatchObject({ score: 1, answer: [{}, { wavFilePath: recorded[0] }, {}] });
});

test.each([
  ['stumbles once: the line counts all the same', 3000, 0, '90ps', []],
  [
    'says nothing: recording and result wait with the homework',
    20_000,
    0,
    '90ps',
    [TYPE.UNIT_UPLOAD, TYPE.UPDATE_UNIT_RESULT],
  ],
  ['says nothing in a review: the student isn’t kept for long', 20_000, 3, '(Request Timeout)', []],
  ['says nothing to somebody who was silent: nothing waits', 20_000, 0, 'No voice detected', [], ''],
])('a service that %s', async (_, time, mode, expected, queued, said = '我要喝茶') => {
  let uploads = 0;
  BackgroundService.clearAllTask();
  const { press, settle } = await open({
    mode,
    answers: {
      [UPLOAD]: () => {
        uploads += 1;
        if (time > 3000) return new Promise(() => {});
        if (uploads === 1) throw noNetwork;
        return { virtualPath: '~/fs/new.wav' };
      },
    },
  });
  heard = said;
  await press('Single Rerecord');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  fireEvent.click(screen.getByRole('button', { name: 'Click ripple to finish recording' }));
  await act(() => vi.advanceTimersByTimeAsync(time + 100));
  vi.useRealTimers();
  await settle();
  const tasks = BackgroundService.getPendingTaskByQueueType(BACKGROUND_TASK_QUEUE_TYPE.NORMAL);
  expect([shows(expected), tasks.map(({ taskType }) => taskType)]).toEqual([true, queued]);
});

test('reports arrive in order, and only the answer to the newest counts', async () => {
  const waiting: ((answer: object) => void)[] = [];
  const opened = await open({ answers: { [REPORT]: () => new Promise((done) => waiting.push(done)) } });
  await speak(opened, '我不喝茶');
  await opened.press('Confirm');
  await speak(opened, '我要喝茶');
  expect(opened.reports()).toHaveLength(1);
  await act(async () => waiting[0]?.({ answer: '[]' }));
  await opened.settle();
  expect([shows('90ps'), opened.reports().length]).toEqual([true, 2]);
  opened.unmount();
  waiting[1]?.({});
});

test('what was begun before the app left the foreground changes nothing', async () => {
  const opened = await open();
  heard = '我要喝茶';
  await opened.press('Single Rerecord');
  leaveApp();
  returnToApp();
  await opened.settle();
  expect([shows('70ps'), opened.reports()]).toEqual([true, []]);
  await speak(opened, '我要喝茶');
  expect(shows('90ps')).toBe(true);
});

test('plays every line, also two with the same recording, and goes on while an answer arrives', async () => {
  const said = lines.map((each) => ({ ...each, wavFilePath: '/same.wav' }));
  const opened = await open({ said });
  await opened.press('Play');
  for (const _ of said) {
    expect(sounds.playing).toEqual(['same.wav']);
    sounds.end();
  }
  expect(sounds.playing).toEqual([]);
  expect(sounds.started).toHaveLength(3);
});

test('the way to the class’s ranking ends what sounds', async () => {
  const navigate = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue(undefined);
  const opened = await open();
  await opened.press('Play');
  await opened.press('Go to ranking list');
  expect(sounds.playing).toEqual([]);
  const ranked = { userHomeworkUnitId: 'unit' };
  expect(navigate).toHaveBeenCalledWith(expect.anything(), 'screens.homework.classranking', ranked);
});

test.each([
  [
    'all right at once',
    { said: lines.slice(0, 1), data: { dialogs: dialogue.dialogs.slice(0, 1) } },
    '100ps',
    0,
  ],
  [
    'a text that nobody reads',
    { unitType: 'POKA2', data: { paragraphs: dialogue.dialogs, practiceRole: 2 } },
    '0ps',
    0,
  ],
  ['all roles', { data: { ...dialogue, practiceRole: 100 } }, '54ps', 2],
  [
    'one sentence',
    {
      unitType: 'POKA3',
      data: { content: sentence('谢谢') },
      said: { ...answer(0, '谢谢'), dialogIndex: undefined },
    },
    '100ps',
    1,
  ],
])('%s', async (_, options, score, rows) => {
  await open(options);
  expect(shows(score)).toBe(true);
  expect(screen.queryAllByRole('button', { name: 'My recording' })).toHaveLength(rows);
});

test('in a review nothing is reported; where it is only shown, nothing can be spoken', async () => {
  const opened = await open({ mode: 3 });
  await speak(opened, '我要喝茶');
  expect([shows('90ps'), opened.reports()]).toEqual([true, []]);
  opened.unmount();
  const showTopic = vi.fn();
  const { press } = await open({ readonly: true, showTopic });
  await press('Topic');
  expect(showTopic).toHaveBeenCalled();
  await press('My recording');
  expect(sounds.playing).toEqual(['own2.wav']);
  expect(['Single Rerecord', 'Next'].map((name) => screen.queryByRole('button', { name }))).toEqual([
    null,
    null,
  ]);
});

test('a result that can’t be loaded leads on all the same, or out', async () => {
  const onContinue = vi.fn();
  const { press, close } = await open({
    onContinue,
    answers: {
      [LOAD]: () => {
        throw new Refusal(1);
      },
    },
  });
  await press('Next');
  expect(onContinue).toHaveBeenCalled();
  await press('Back');
  expect(close).toHaveBeenCalled();
});

const TRANSLATE = '/mobile/homework/practiceresult/generatetranslations';
const keyword = (text: string) => ({ chars: [...text], command: 256 });
const free = (dialogIndex: number, rawResult: string) => ({
  dialogIndex,
  result: { rawResult, sentence: [] },
  audioPath: `~/fs/own${dialogIndex}.wav`,
  wavFilePath: `/own${dialogIndex}.wav`,
});
const rolePlay = {
  practiceRole: 1,
  practiceType: 1,
  dialogs: [
    { role: 0, sentences: [sentence('喝什么')] },
    { role: 1, sentences: [{ ...sentence('我要喝茶'), words: [keyword('喝茶'), keyword('咖啡')] }] },
    { role: 1, sentences: [sentence('再见')] },
  ],
};
const openRolePlay = (options: Options = {}) =>
  open({
    unitType: 'PSKA1',
    data: rolePlay,
    said: [free(1, '我想喝茶'), free(2, '再见')],
    ...options,
    answers: {
      [TRANSLATE]: ({ wordList }: { wordList: string[] }) => ({
        words: wordList.map((text) => ({ id: 7, translation: { en: `It means ${text}.` } })),
      }),
      ...options.answers,
    },
  });
const speakFreely = (opened: Opened, text: string | null, place?: number) =>
  speak(opened, text, place, 'Click the wave to end');

test('a role play: what was understood, with the keywords, is reported once, on the way out', async () => {
  const opened = await openRolePlay();
  expect([shows('It means 我想喝茶.'), shows('Missing keywords: 咖啡')]).toEqual([true, true]);
  await speakFreely(opened, '我要咖啡');
  expect([shows('It means 我要咖啡.'), shows('Missing keywords: 喝茶')]).toEqual([true, true]);
  expect(opened.reports()).toEqual([]);
  await opened.press('Next');
  opened.unmount();
  await opened.settle();
  expect(opened.reports()).toEqual([
    {
      userHomeworkUnitId: 'unit',
      score: null,
      answer: [
        {
          dialogIndex: 1,
          audioPath: expect.stringContaining('new'),
          result: {
            rawResult: '我要咖啡',
            sentence: { id: 7, chars: '我要咖啡', translation: { en: 'It means 我要咖啡.' } },
          },
        },
        {
          dialogIndex: 2,
          audioPath: '~/fs/own2.wav',
          result: expect.objectContaining({ rawResult: '再见' }),
        },
      ],
    },
  ]);
});

test('a role play: failures show, and take nothing from the school', async () => {
  const refuse = () => {
    throw new Refusal(9, 'No dictionary.');
  };
  const opened = await openRolePlay({ answers: { [TRANSLATE]: refuse } });
  expect([shows('我想喝茶'), shows('(No dictionary., 9)')]).toEqual([true, true]);
  await speakFreely(opened, null, 1);
  expect(shows('recognize anything!\n(Too quiet., 5)')).toBe(true);
  // Whoever leaves by the phone's own way back has handed it in all the same.
  opened.unmount();
  await opened.settle();
  expect(opened.reports()).toMatchObject([
    {
      answer: [
        { audioPath: '~/fs/own1.wav', result: { rawResult: '我想喝茶', sentence: [] } },
        { audioPath: '~/fs/own2.wav', result: { rawResult: '再见', sentence: [] } },
      ],
    },
  ]);
});

test('a role play of which nothing is translated shows all the same', async () => {
  const opened = await openRolePlay({ answers: { [TRANSLATE]: null } });
  expect(shows('我想喝茶')).toBe(true);
  opened.unmount();
  await opened.settle();
});

test('a role play: what is still being translated is handed in by whoever leaves', async () => {
  let asked = 0;
  const translate = () => (asked++ === 0 ? { words: [] } : new Promise(() => {}));
  const opened = await openRolePlay({ answers: { [TRANSLATE]: translate } });
  await speakFreely(opened, '我要咖啡');
  opened.unmount();
  await opened.settle();
  expect(opened.reports()).toMatchObject([{ answer: [{ result: { rawResult: '我要咖啡' } }, {}] }]);
});

test.each([
  ['a line', () => open(), 'Click ripple to finish recording'],
  ['a turn of a role play', () => openRolePlay(), 'Click the wave to end'],
])(
  '%s that was said is judged and handed in, though the student has left meanwhile',
  async (_, start, end) => {
    let judgeIt = (_: object) => {};
    const opened = await start();
    vi.mocked(SpeechRecognizeService.recognizeFile).mockReturnValue(
      new Promise((done) => {
        judgeIt = done as typeof judgeIt;
      }),
    );
    await opened.press('Single Rerecord');
    await opened.press(end);
    opened.unmount();
    judgeIt(judge('我要喝茶'));
    const said = expect.objectContaining({ result: expect.objectContaining({ rawResult: '我要喝茶' }) });
    await vi.waitFor(() => expect(opened.reports().at(-1)?.answer).toContainEqual(said));
  },
);

test('what was refused is told, also when its page has gone', async () => {
  const tell = vi.spyOn(ToastHelper, 'danger');
  const refuse = () => {
    throw new Refusal(7, 'Too late.');
  };
  const opened = await openRolePlay({ answers: { [REPORT]: refuse } });
  opened.unmount();
  await opened.settle();
  const text = 'Failed in updating unit result. Reason: Too late. Code:7';
  expect(tell).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text }));
});

test.each([
  ['reports nothing of the old one', [true], 0],
  ['is reported all the same when it could not begin again', [true, false], 1],
])('a role play that is done again %s', async (_, overlays, count) => {
  const opened = await openRolePlay({ onRestart: vi.fn() });
  await opened.press('Rerecord');
  for (const overlay of overlays) {
    host = { ...host, overlay };
    await opened.changeParams({ userHomeworkId: 'homework' });
  }
  opened.unmount();
  await opened.settle();
  expect(opened.reports()).toHaveLength(count);
});

/** The homework lies on the device. */
function store(unitType: string) {
  BackgroundService.clearAllTask();
  const units = [{ userHomeworkUnitId: 'unit', unitType, endOn: 'then' }];
  const userHomeworks = { homework: { userHomeworkId: 'homework', tasks: [], units } };
  StoreManager.getStore().dispatch(OfflineStorageActions.saveData({ userHomeworks } as never));
}

/** What the app would hand in if it ended now and began again. */
async function owed() {
  await StoreManager.getStore().dispatch(OfflineStorageThunks.restoreLostTasks());
  return BackgroundService.getPendingTaskByQueueType(BACKGROUND_TASK_QUEUE_TYPE.NORMAL).map(
    ({ jsonData }) => (jsonData as { unitResult: { answer: string } }).unitResult,
  );
}

test('a line that was said again is handed in, though the app ends before the school has answered', async () => {
  const waiting: ((answer: object) => void)[] = [];
  const opened = await open({ answers: { [REPORT]: () => new Promise((done) => waiting.push(done)) } });
  store('POKA1');
  await speak(opened, '我不喝茶');
  await opened.press('Confirm');
  await speak(opened, '我要喝茶');
  // The answer to the one before doesn't concern it.
  await act(async () => waiting[0]?.({}));
  await opened.settle();
  const left = await owed();
  waiting[1]?.({});
  expect(opened.reports()).toHaveLength(2);
  expect(left).toEqual([opened.calls.at(-1)?.fields.unitResult]);
});

test.each<[string, (opened: Opened) => unknown, Answers, object[]]>([
  [
    'is handed in, though the app ends on the page',
    () => {},
    {},
    [{ score: null, answer: expect.stringContaining('It means 我要咖啡.') }],
  ],
  ['is owed no more once the school has it', ({ unmount }) => unmount(), {}, []],
  [
    'is owed no more once the school has refused it',
    ({ unmount }) => unmount(),
    {
      [REPORT]: () => {
        throw new Refusal(7);
      },
    },
    [],
  ],
  ['is gone when all is said anew', ({ press }) => press('Rerecord'), {}, []],
])('a turn of a role play that was said again %s', async (_, end, answers, expected) => {
  const opened = await openRolePlay({ answers, onRestart: vi.fn() });
  store('PSKA1');
  await speakFreely(opened, '我要咖啡');
  await end(opened);
  await opened.settle();
  expect(await owed()).toMatchObject(expected);
});
