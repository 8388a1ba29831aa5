import '#/assemble';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { NavigationService } from '#/navigation/NavigationService';
import { alerts } from '#/platform/alert/alerts';
import { files } from '#/platform/files';
import { permissions } from '#/platform/permissions';
import { recorder } from '#/platform/recorder';
import { toWav } from '#/platform/recorder/wav';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { willPass } from '#/services/apiClient/answers';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { SpeechFailure } from './SpeechFailure';
import { SpeechRecognizeService } from './SpeechRecognizeService';
import { recognizeServiceTypeEnum, reviewServiceTypeEnum } from './speechEnums';
import { findService } from './speechServices';
import { speechTokens } from './speechTokens';

/** Tokens that are good for so many hours more. */
const setTokens = (aliYunInt = 24, singSound = 24) => {
  const token = (hours: number) => ({ token: 'speech-x', expireTime: Date.now() / 1000 + hours * 3600 });
  speechTokens.setToken({
    aliYunToken: token(24),
    aliYunIntToken: token(aliYunInt),
    singSoundToken: token(singSound),
  });
};
let sandbox: Sandbox;
const path = `${files.documentsPath}/fs/temp/said.wav`;

beforeAll(async () => {
  sandbox = await startSandbox();
  await files.writeBytes(path, toWav(new Int16Array(1_600)));
});
beforeEach(() => {
  sandbox.reset();
  ApiClient.setBaseURL(sandbox.url);
  Object.assign(AppConfig, {
    PROXY_SERVICE_BASE: sandbox.url,
    SPEECH_RECOGNIZE_USE_PROXY_SERVER: 1,
    SPEECH_RECOGNIZE_SERVICE_TYPE: recognizeServiceTypeEnum.AliYunIntIAT,
  });
  setTokens();
  vi.spyOn(permissions, 'request').mockResolvedValue({ camera: true, microphone: true });
  vi.spyOn(recorder, 'record').mockResolvedValue(async () => {});
});
afterAll(() => sandbox.close());

const kinds = { recognition: recognizeServiceTypeEnum, evaluation: reviewServiceTypeEnum };
const services = Object.entries(kinds).flatMap(([kind, types]) =>
  Object.entries(types).map(([name, serviceType]) => ({ kind, name, serviceType })),
);
test.each(services)('$kind by $name', async ({ kind, serviceType }) => {
  const reference = { text: '我喝茶。', syllables: ['wo3', 'he1', 'cha2', ''] };
  SpeechRecognizeService.initWithoutKey({ forReview: kind === 'evaluation', serviceType })();
  sandbox.hear('我喝茶');
  expect(await SpeechRecognizeService.recognizeFile(path, reference)).toMatchObject({ passed: true });
  sandbox.hear('我');
  const { passed, accuracyScore } = await SpeechRecognizeService.recognizeFile(path, reference);
  expect({ passed, accuracyScore: Math.round(accuracyScore) }).toEqual({ passed: false, accuracyScore: 33 });
});

test('the initial and the final of a syllable are judged each for itself', async () => {
  AppConfig.SPEECH_RECOGNIZE_SING_SOUND_RESULT_TYPE = 1;
  SpeechRecognizeService.initWithoutKey({ forReview: true, serviceType: reviewServiceTypeEnum.SingSound })();
  sandbox.hear('你', { score: 80, wrong: { place: 0, half: 'initial' } });
  const { wordResultArray } = await SpeechRecognizeService.recognizeFile(path, {
    text: '你',
    syllables: ['ni3'],
  });
  const sounds = wordResultArray[0]?.syllables?.map(({ content, flag }) => [content, flag]);
  expect(sounds).toEqual([
    ['n', false],
    ['i', true],
  ]);
});

test('a recording that is gone is no lost line: nobody tries it again and again', async () => {
  SpeechRecognizeService.initWithoutKey({})();
  const judged = SpeechRecognizeService.recognizeFile(`${path}.gone`, { text: '我' });
  expect(willPass(await judged.catch((error) => error))).toBe(false);
});

/** All lines are answered so, whatever is said on them. */
function answerLines(answer: object) {
  class Line {
    onopen = () => {};
    onmessage = (_: { data: string }) => {};
    onclose = (_: { code: number }) => {};
    constructor() {
      setTimeout(() => this.onopen());
    }
    send = () => setTimeout(() => this.onmessage({ data: JSON.stringify(answer) }));
    close = () => this.onclose({ code: 1000 });
  }
  vi.stubGlobal('WebSocket', Line);
}

const { AliYunIntIAT, AzureIAT, XunFeiASR, XunFeiIAT } = recognizeServiceTypeEnum;
test.each([
  ['too many speak at once', AliYunIntIAT, { status: 40000005 }, true],
  ['the recording is silent', AliYunIntIAT, { status: 41010105 }, false],
  ['the school’s account is used up', AzureIAT, { error: { code: '403' } }, true],
  ['too many speak at once', XunFeiASR, { action: 'error', code: '10800' }, true],
  ['too many speak at once', XunFeiIAT, { code: 11202 }, true],
  ['the recording can’t be read', XunFeiIAT, { code: 10043 }, false],
])(
  'a recording waits unless it is at fault itself: %s, says service %i',
  async (_, serviceType, answer, isLater) => {
    sandbox.intercept('/stream/v1/asr', JSON.stringify(answer), 400);
    sandbox.intercept('/speech/recognition/*', JSON.stringify(answer), 403);
    answerLines(answer);
    SpeechRecognizeService.initWithoutKey({ serviceType })();
    const failure = await SpeechRecognizeService.recognizeFile(path, { text: '我' }).catch((error) => error);
    vi.unstubAllGlobals();
    expect(failure).toBeInstanceOf(SpeechFailure);
    expect(willPass(failure)).toBe(isLater);
  },
);

test('a token that the service refuses before its time is replaced at the next try', async () => {
  const refused = { status: 40000001, message: 'The token is invalid.' };
  sandbox.intercept('/stream/v1/asr', JSON.stringify(refused), 400);
  SpeechRecognizeService.initWithoutKey({})();
  const judge = () => SpeechRecognizeService.recognizeFile(path, { text: '我' });
  expect(willPass(await judge().catch((error) => error))).toBe(true);
  await judge();
  const [first, second] = sandbox.received('/stream/v1/asr').map(({ headers }) => headers['x-nls-token']);
  expect([first, second]).toEqual(['speech-x', speechTokens.getToken().aliYunIntToken.token]);
  expect(second).not.toBe(first);
});

test('who speaks goes before recordings that have waited, and each is compared with its own sentence', async () => {
  sandbox.hear('你好');
  const order: string[] = [];
  const note = (name: string, judged: Promise<{ accuracyScore: number }>) =>
    judged.then(({ accuracyScore }) => order.push(`${name} ${accuracyScore}`));

  const end = SpeechRecognizeService.initWithoutKey({});
  const recording = SpeechRecognizeService.record();
  const waited = note('waited', SpeechRecognizeService.recognizeWhenFree(path, { text: '我好' }));
  await vi.waitFor(() => expect(recorder.record).toHaveBeenCalled());
  await new Promise((done) => setTimeout(done, 30));
  expect(sandbox.received('/stream/v1/asr')).toEqual([]);

  recording.stop();
  await recording.file;
  const spoken = note('spoken', SpeechRecognizeService.recognizeFile(path, { text: '你好' }));
  // The screen leaves, but nobody's work ends with it.
  end();
  await Promise.all([spoken, waited]);
  expect(order).toEqual(['spoken 100', 'waited 50']);
});

test.each(['AliYunIntIAT', 'AzureIAT'] as const)(
  '%s has more time for what took too long before, and who speaks meanwhile doesn’t wait for it',
  async (name) => {
    vi.useFakeTimers();
    AppConfig.SPEECH_RECOGNIZE_SERVICE_TYPE = recognizeServiceTypeEnum[name];
    SpeechRecognizeService.initWithoutKey({})();
    sandbox.delay('/*', 100_000, 2);
    const begun = Date.now();
    const minutesOf = (judged: Promise<unknown>) =>
      judged.catch(() => Math.round((Date.now() - begun) / 60_000));
    const waited = minutesOf(SpeechRecognizeService.recognizeWhenFree(path, { text: '我' }, 4));
    await vi.waitFor(() => expect(sandbox.received()).toHaveLength(1));
    const spoken = minutesOf(SpeechRecognizeService.recognizeFile(path, { text: '我' }));
    await vi.waitFor(() => expect(sandbox.received()).toHaveLength(2));
    await vi.advanceTimersByTimeAsync(240_000);
    expect(await Promise.all([waited, spoken])).toEqual([4, 1]);
  },
);

test.each([
  ['on a slow line each recording takes its time', '1:25 9:25 17:25 25:25', '+25 +42 +59 +76', 4],
  ['there, too, one lost answer costs no other its mark', '1:25 9:999 17:25 25:25', '+25 -107 +124 +141', 4],
  ['a whole minute of speech is listened to, on phones, too', '1:76', '+76', 1],
  ['who waits behind a second silence goes on at once', '1:999 9:999 17:1', '-90 -92 -84', 2],
  ['after a silence ten seconds are enough', '1:999 95:999 106:999 117:1 119:20', '-90 -10 -10 +1 +20', 5],
  ['until something is judged, also late', '1:999 95:12 108:20', '-90 -10 +20', 3],
])('students wait for a service as long as it judges: %s', async (_, spoken, waited, calls) => {
  vi.useFakeTimers();
  const rest = (seconds = 0) => new Promise((done) => setTimeout(done, seconds * 1000));
  const [judging] = [XunFeiIAT, XunFeiASR].map((serviceType) =>
    vi
      .spyOn(findService({ serviceType }), 'judge')
      .mockImplementation((_, { text }) => rest(Number(text)) as Promise<never>),
  );
  /** Somebody speaks at a time, and the service needs another one. Tells of the mark, and how long he waits for it. */
  const speak = async (times: string, serviceType: number = XunFeiIAT) => {
    const [at, text = ''] = times.split(':');
    await rest(Number(at));
    const begun = Date.now();
    SpeechRecognizeService.initWithoutKey({ serviceType })();
    const isGivenUp = await SpeechRecognizeService.recognizeFile(path, { text }).catch(() => true);
    return (isGivenUp ? '-' : '+') + Math.round((Date.now() - begun) / 1000);
  };
  const answers = Promise.all(['0:0', ...spoken.split(' ')].map((times) => speak(times)));
  const other = speak('2:0', XunFeiASR);
  await vi.advanceTimersByTimeAsync(200_000);
  expect((await answers).join(' ')).toBe(`+0 ${waited}`);
  expect(judging).toHaveBeenCalledTimes(1 + calls);
  expect(await other).toBe('+0');
});

test('who comes back to the app after minutes still gets the mark', async () => {
  vi.useFakeTimers();
  const judging = vi.spyOn(findService({}), 'judge').mockReturnValue(
    new Promise((judge) => {
      setTimeout(() => setTimeout(judge, 1_000, 'judged'), 120_000);
    }),
  );
  SpeechRecognizeService.initWithoutKey({})();
  const judged = SpeechRecognizeService.recognizeFile(path, { text: '我' });
  await vi.waitFor(() => expect(judging).toHaveBeenCalled());
  // All timers that stood still go off at once.
  vi.runOnlyPendingTimers();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(await judged).toBe('judged');
});

/** What a screen is told while everything gets ready. */
function setUp() {
  const told: string[] = [];
  const end = SpeechRecognizeService.initWithoutKey({
    onReady: () => told.push('ready'),
    rejectPermissionCallback: () => told.push('refused'),
    initFailCallback: (...texts) => told.push(texts.join('|')),
  });
  return { told, end };
}
const failure = '|Speech Recognize Service initialize failed, please try again.|Return';
const asked = () => sandbox.received('/web/app/*').map(({ path }) => path.split('/').at(-1));

test('tells a screen whether the student can speak, and nothing when it has left', async () => {
  const { told } = setUp();
  await vi.waitFor(() => expect(told).toEqual(['ready']));

  setTokens(-1);
  sandbox.refuse('/web/app/refreshaliyuntoken', {}, 3);
  const left = setUp();
  left.end();
  // Another one comes over it, and has its own say.
  const covered = setUp();
  const seen = setUp();
  await vi.waitFor(() => expect(seen.told).toEqual([failure]));
  expect([left.told, covered.told]).toEqual([[], []]);
});

test('who has opened a chat hears of what has failed below when he is back', async () => {
  setTokens(-1);
  sandbox.refuse('/web/app/refreshaliyuntoken');
  const { told, end } = setUp();
  NavigationService.navigateToPage(null, 'screens.conversation.chat', { conversationId: '1' });
  await vi.waitFor(() => expect(asked()).toHaveLength(1));
  await new Promise((done) => setTimeout(done, 30));
  expect(told).toEqual([]);
  NavigationService.goBack();
  expect(told).toEqual([failure]);
  end();
});

test('says where the microphone is allowed when it was refused', async () => {
  const show = vi.spyOn(alerts, 'show').mockReturnValue(() => {});
  const settings = vi.spyOn(permissions, 'openSettings').mockReturnValue();
  vi.mocked(permissions.request).mockResolvedValue({ camera: true, microphone: false });
  const answer = async (text: string) => {
    const { told } = setUp();
    await vi.waitFor(() => expect(show).toHaveBeenCalled());
    const [alert] = show.mock.calls.splice(0).at(-1) ?? [];
    alert?.buttons.find((button) => button.text === text)?.onPress?.();
    return told;
  };
  expect([await answer('OK'), settings.mock.calls.length]).toEqual([[], 1]);
  expect([await answer('Cancel'), settings.mock.calls.length]).toEqual([['refused'], 1]);
});

test.each([
  ['good for a day', 24, 24, []],
  ['one ends in 11 hours', 11, 24, ['refreshaliyuntoken']],
  ['all end soon', 1, 1, ['generatesingsoundtoken', 'refreshaliyuntoken']],
  ['ended', -1, 24, ['refreshaliyuntoken']],
])('renews tokens ahead of time: %s', async (_, aliYunInt, singSound, renewed) => {
  setTokens(aliYunInt, singSound);
  const { told } = setUp();
  await vi.waitFor(() => expect([told, asked().sort()]).toEqual([['ready'], renewed]));
  const tomorrow = Date.now() / 1000 + 23 * 3600;
  await vi.waitFor(() => {
    for (const { expireTime } of Object.values(speechTokens.getToken()))
      expect(expireTime).toBeGreaterThan(tomorrow);
  });
});

test('a school may have no account with a service', async () => {
  setTokens(-1);
  sandbox.answer('/web/app/refreshaliyuntoken', { aliYunToken: { token: 'speech-x', expireTime: 1 } }, 2);
  for (const open of [setUp, setUp]) {
    const { told } = open();
    await vi.waitFor(() => expect(told).toEqual(['ready']));
  }
});

test('without a network the old token has to do', async () => {
  const tell = (isConnected: boolean) =>
    StoreManager.getStore().dispatch(SessionActions.connectionChanged(isConnected));
  tell(false);
  setTokens(-1);
  const { told } = setUp();
  await vi.waitFor(() => expect(told).toEqual(['ready']));
  expect(asked()).toEqual([]);
  tell(true);
});
