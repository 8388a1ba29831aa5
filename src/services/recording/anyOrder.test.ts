import { beforeEach, expect, test, vi } from 'vitest';

import { devices, openStage } from '../../../test/openStage';
import { answersOf } from './answers';
import { mayRecord, mayStop, type RunEvent } from './run';

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
});

/** Numbers between 0 and 1 that look random and are the same for the same seed. */
function dice(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

const presses = ['record', 'stop', 'speaker', 'submit', 'hold', 'goOn'] as const;
const RUNS = Number(process.env.RUNS ?? 100);

test('whatever happens in whatever order, each line ends with its last recording', async () => {
  for (let seed = 1; seed <= RUNS; seed += 1) {
    const roll = dice(seed);
    const pick = <T>(from: readonly T[]) => from[Math.floor(roll() * from.length)] as T;
    const settings = () => ({ continuous: roll() < 0.5, playExample: roll() < 0.3 });
    const cast = pick(['A', 'AbAb', 'bA', 'AAA', 'bbAbA']);
    const stage = openStage(cast, settings(), {}, (time) => time * roll() * pick([1, 5, 30]));
    const { luck, on, press, tell } = stage;
    const where = () => `seed ${seed}: ${stage.log.join(' ')} | ${JSON.stringify(stage.run.step)}`;
    const pass = async (time: number) => {
      for (let left = time; left >= 0; left -= 250) {
        await vi.advanceTimersByTimeAsync(Math.min(left, 250));
        expect(on.sounds + on.microphones, where()).toBeLessThan(2);
        if (on.microphones) expect(stage.run.step.is, where()).toBe('speaking');
        if (stage.run.isHeld) expect(on, where()).toEqual({ sounds: 0, microphones: 0 });
      }
    };

    const actions = {
      pass: () => pass(roll() * 3000),
      goOn: () => press(mayStop(stage.run) ? 'stop' : 'record'),
      press: () => press(pick(presses)),
      interrupt: () => press('hold'),
      resume: () => press('goOn'),
      sendAgain: () => tell({ type: 'sendAgain' }),
      badLuck: () => {
        const device = pick(devices);
        // The service's client has a time limit of its own.
        luck[device] = device === 'upload' ? ['fails'] : [pick(['fails', 'late', 'never'] as const), 'fails'];
      },
      /** Devices answer twice, and late. */
      echo: () => {
        const event = pick(stage.heard);
        if (event && event.type !== 'over') tell(event);
      },
      restart: () => roll() < 0.1 && stage.restart(),
    };
    const often = ['pass', 'pass', 'pass', 'goOn', 'goOn', 'goOn', 'interrupt', 'resume', 'echo'] as const;
    for (let turn = 0; turn < 50; turn += 1) {
      await actions[pick([...often, ...(Object.keys(actions) as (keyof typeof actions)[])])]();
      await pass(0);
    }

    // From here on all goes well, and the student does what she is offered.
    for (const device of devices) luck[device] = [];
    const hasEnded = () => stage.run.step.is === 'reported' || stage.run.step.is === 'left';
    for (let turn = 0; turn < 60 && !hasEnded(); turn += 1) {
      press('goOn');
      tell({ type: 'sendAgain' });
      await pass(600);
      if (stage.run.step.is === 'done') press('submit');
      else if (mayRecord(stage.run)) press('record');
      else if (mayStop(stage.run)) press('stop');
      await pass(3000);
    }
    expect(hasEnded(), where()).toBe(true);
    await pass(15_000);
    expect(on, where()).toEqual({ sounds: 0, microphones: 0 });
    if (stage.run.step.is === 'left') continue;
    for (const { dialogIndex, chars, wavFilePath, audioPath, result } of answersOf(stage.run)) {
      const isOfLine = (event: RunEvent) => event.type === 'recorded' && event.at === dialogIndex;
      expect(stage.heard.findLast(isOfLine), where()).toMatchObject({ file: wavFilePath });
      expect(audioPath, where()).toBe(`~${wavFilePath}`);
      if (!(result && 'error' in result)) {
        expect(result, where()).toEqual({ rawResult: `${chars} in ${wavFilePath}` });
      }
    }
  }
}, 600_000);
