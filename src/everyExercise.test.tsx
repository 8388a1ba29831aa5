import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { homeworkById } from '../sandbox/school/lessons';
import { type Sandbox, startSandbox } from '../sandbox/server';
import { findButtons, findWayOn, isBusy, pause, press, Student, screenOnTop } from '../test/student';

// No glyphs are fetched here.
vi.mock('#/platform/icons', async (original) => ({
  ...(await original<object>()),
  fetchIcons: async () => {},
}));

const HOMEWORK = 'everything';
const RESULT = '/mobile/homework/unit/updateunitresult';
/** In these exercises the student has no network. */
const TUNNEL = { from: 21, to: 30 };
/** An exercise in which nothing happens for so long, in milliseconds, can't be done. A busy computer takes its time. */
const PATIENCE = 60_000;
const MOST_DEEDS = 60;

let school: Sandbox;
beforeAll(async () => {
  school = await startSandbox();
  vi.stubEnv('EXPO_PUBLIC_SERVICE', school.url);
});
afterAll(() => {
  vi.unstubAllEnvs();
  return school.close();
});

/** Recordings are over as soon as they play, and the microphone always hears something. */
async function standInForSound() {
  const { files } = await import('#/platform/files');
  const { permissions } = await import('#/platform/permissions');
  const { recorder } = await import('#/platform/recorder');
  vi.spyOn(permissions, 'request').mockResolvedValue({ camera: true, microphone: true });
  if (system.isBrowser)
    vi.spyOn(recorder, 'record').mockImplementation(async (path) => () => files.writeText(path, 'Said.'));

  const { prototype } = HTMLMediaElement;
  const tell = (media: HTMLMediaElement, event: string) =>
    setTimeout(() => media.dispatchEvent(new Event(event)));
  vi.spyOn(prototype, 'src', 'set').mockImplementation(function (this: HTMLMediaElement, url) {
    this.setAttribute('src', url);
    Object.defineProperty(this, 'duration', { value: 0.5, configurable: true });
    tell(this, 'loadedmetadata');
  });
  vi.spyOn(prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    tell(this, 'ended');
  });
}

/** Pauses of this length, in milliseconds, are made for people. Shorter ones are pictures, longer ones the network's. */
const isForPeople = (time: number) => time >= 50 && time <= 3000;

/** Lets them pass quickly. */
function hurry(speed = 20) {
  const { setTimeout: wait } = globalThis;
  const now = Date.now.bind(Date);
  const begun = now();
  vi.spyOn(Date, 'now').mockImplementation(() => begun + (now() - begun) * speed);
  vi.stubGlobal('setTimeout', (work: () => void, time = 0, ...given: []) =>
    wait(work, isForPeople(time) ? time / speed : time, ...given),
  );
}

/** On a busy computer, too, the school answers in time. The app would send what it has sent already once more. */
function waitForAnswers() {
  vi.spyOn(XMLHttpRequest.prototype, 'timeout', 'set').mockReturnValue();
  // In this way an Android phone ends what takes too long.
  vi.spyOn(XMLHttpRequest.prototype, 'abort').mockReturnValue();
}

function connect(isConnected: boolean) {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isConnected);
  dispatchEvent(new Event(isConnected ? 'online' : 'offline'));
}

async function signIn() {
  const { AppRoot } = await import('./AppRoot');
  render(<AppRoot />);
  fireEvent.click(await screen.findByText('Enjoy App'));
  if (system.os === 'android') fireEvent.click(await screen.findByText('Accept'));
  fireEvent.change(await screen.findByPlaceholderText(/mail/i), { target: { value: 'student@tovira.test' } });
  fireEvent.change(screen.getByPlaceholderText(/password/i), { target: { value: 'student1' } });
  fireEvent.click(await screen.findByRole('button', { name: 'Login' }));
  fireEvent.click(await screen.findByRole('tab', { name: 'Homework' }));
}

/** What an exercise says of its answer in the end. */
function readOutcome() {
  const page = screenOnTop();
  const count = (sign: string) => page.querySelectorAll(`[role=img][aria-label=${sign}]`).length;
  const [, points] = /(\d+)ps/.exec(page.textContent ?? '') ?? [];
  return { right: count('Right'), wrong: count('Wrong'), points: points && Number(points) };
}
type Outcome = ReturnType<typeof readOutcome>;

const describeOutcome = ({ right, wrong, points }: Outcome) =>
  points === undefined ? `${right} right and ${wrong} wrong` : `${points} points`;

/** Whether a score is what the student saw. What was left out has no sign, and pages of several questions allow that. */
function agrees({ score, unitType }: { score: unknown; unitType: string }, seen: Outcome) {
  const { right, wrong, points } = seen;
  if (points !== undefined) return Math.round(100 * Number(score)) === points;
  const isJudged = score !== null && !unitType.startsWith('PS');
  if (!isJudged || right + wrong === 0) return true;
  return wrong > 0 ? Number(score) < 1 : Number(score) === 1 || unitType.includes('X');
}

test('every exercise can be done, and the school holds each result once, with the score that the student saw', async () => {
  // React draws as it does in the app.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  await standInForSound();
  waitForAnswers();
  school.assign(HOMEWORK);
  const units = () => school.userHomework(`student-${HOMEWORK}`)?.units ?? [];
  const contents = homeworkById(HOMEWORK)?.units.flatMap(({ data }) =>
    'singleUnits' in data ? (data.singleUnits as object[]) : [data],
  );
  await signIn();
  hurry();
  // It can be opened once it has been brought onto the device.
  await press(await waitFor(() => findButtons(/^Start$/)[0] ?? expect.fail('There is nothing to start.')));

  const outcomes: Outcome[] = [];
  let number = 0;
  let student = new Student({}, false);
  let lastDeed = performance.now();
  let deeds = 0;
  for (;;) {
    const shown = screenOnTop().textContent ?? '';
    if (shown.includes('Study Report')) break;
    const [, progress = number] = /Progress:(\d+)/.exec(shown) ?? [];
    if (Number(progress) !== number) {
      deeds = 0;
      number = Number(progress);
      // Some are only right when they are over.
      const isCareful = number % 2 === 0 || units()[number - 1]?.unitType === 'F1';
      student = new Student(contents?.[number - 1], isCareful);
      lastDeed = performance.now();
      if (number === TUNNEL.from) connect(false);
      if (number === TUNNEL.to) {
        expect(school.received(RESULT).length).toBeLessThan(TUNNEL.from);
        connect(true);
      }
    }
    const wayOn = isBusy() ? undefined : findWayOn();
    if (wayOn) {
      outcomes[number - 1] = readOutcome();
      await press(wayOn);
    } else if (!isBusy() && number > 0 && (await student.goOn())) {
      lastDeed = performance.now();
      deeds += 1;
    } else await pause(5);
    if (deeds > MOST_DEEDS || performance.now() - lastDeed > PATIENCE)
      expect.fail(`${units()[number - 1]?.unitType}, number ${number}, can't be done: ${shown}`);
  }

  // What was made up in a role play is sent once more, with its translation.
  // An hour of the student's takes three minutes here. Then his token is over, and the next result is refused at first.
  const taken = school.received(RESULT).filter(({ isDone }) => isDone);
  const sent = taken.map(({ fields }) => fields.userHomeworkUnitId);
  const faults = units().flatMap(({ unitType, userHomeworkUnitId, score }, i) => {
    const times = sent.filter((id) => id === userHomeworkUnitId).length;
    const seen = outcomes[i];
    return [
      times !== 1 && unitType !== 'PSKA1' && `${unitType}: its result was sent ${times} times`,
      seen &&
        !agrees({ unitType, score }, seen) &&
        `${unitType}: the student saw ${describeOutcome(seen)}, the school has score ${score}`,
    ].filter(Boolean);
  });
  expect(faults).toEqual([]);
}, 600_000);
