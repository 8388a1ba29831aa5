import { beforeEach, expect, test, vi } from 'vitest';

import { type Luck, openStage } from '../../../test/openStage';
import type { Press, RunSettings } from './run';
import { UploadQueue } from './UploadQueue';

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
});

/**
 * Plays a story of presses and seconds; `device:luck` says what the device's next uses come to. Gives back what could
 * be heard, what came of it, and where the run stands.
 */
async function play(cast: string, settings: Partial<RunSettings>, story: string) {
  const luck: Luck = {};
  let isClosed = false;
  const stage = openStage(cast, settings, luck);
  for (const word of story.split(' ')) {
    const [device, uses] = word.split(':');
    if (uses) Object.assign(luck, { [device as string]: uses.split(',') });
    else if (Number(word)) await vi.advanceTimersByTimeAsync(Number(word) * 1000);
    else if (word === 'close') {
      stage.close();
      isClosed = true;
    } else if (word === 'sendAgain') stage.tell({ type: word });
    else stage.press(word as Press['type']);
  }
  const isQuiet = stage.on.sounds + stage.on.microphones === 0;
  return `${stage.log.join(' ')} | ${isClosed ? isQuiet && 'quiet' : stage.run.step.is}`;
}

const step = {};
const continuous = { continuous: true };
const example = { playExample: true };

test.each([
  // Both modes
  [
    'waits for Record',
    'AbAb',
    step,
    'record 3 stop 6 record 3 stop 6 submit 2',
    'beep-user mic1 off beep-robot b2 beep-user mic2 off beep-robot b4 report:1,2 | reported',
  ],
  [
    'goes by itself',
    'AbAb',
    continuous,
    'record 30 submit 2',
    'beep-user mic1 off beep-robot b2 beep-user mic2 off beep-robot b4 report:1,2 | reported',
  ],
  ['lets her read to the end', 'A', continuous, 'record 7.5', 'beep-user mic1 | speaking'],
  ['ends a second later', 'A', continuous, 'record 8', 'beep-user mic1 off | done'],
  [
    'plays the example first',
    'A',
    example,
    '6 record 2 stop 2 submit',
    'beep-robot A1 beep-user mic1 off report:1 | reported',
  ],
  [
    'plays the example when asked',
    'A',
    step,
    '1 speaker 1 speaker 1 speaker 2 record 2 stop 2 submit',
    'A1 A1 beep-user mic1 off report:1 | reported',
  ],
  ['beeps once for two presses', 'A', step, 'record 0.3 record 0.6 record 1', 'beep-user mic1 | speaking'],
  ['ends a recording that is left alone', 'AA', step, 'record 56', 'beep-user mic1 "tooLong" off | waiting'],
  [
    'takes no second tap on the wave for Rerecord',
    'A',
    step,
    'record 2 stop 0.2 record 1',
    'beep-user mic1 off | done',
  ],
  ['starts over on Rerecord', 'A', step, 'record 2 stop 2 record', 'beep-user mic1 off | left'],
  ['has nothing to record', 'bb', step, '11 submit', 'beep-robot b1 beep-robot b2 report: | reported'],
  ['has nothing at all', '', step, 'submit', 'report: | reported'],
  // The settings lie over the run
  ['counts down anew', 'A', continuous, 'record 2 hold 9 goOn 9 record 3.1', 'beep-user | beep'],
  [
    'records a cut-off line again',
    'Ab',
    step,
    'record 2 hold 3 goOn 3 record 2 stop 6 submit',
    'beep-user mic1 off beep-user mic2 off beep-robot b2 report:2 | reported',
  ],
  [
    'records it again by itself',
    'A',
    continuous,
    'record 5 hold 3 goOn 3 record 6 submit 1',
    'beep-user mic1 off beep-user mic2 off report:2 | reported',
  ],
  [
    'asks nothing about a cut-off line',
    'A',
    step,
    'upload:fails record 2 hold 1 goOn 3',
    'beep-user mic1 off | waiting',
  ],
  ['repeats another line', 'bA', step, '2 hold 9 goOn 9', 'beep-robot b1 b1 | waiting'],
  [
    'plays an interrupted example anew, for who wants to wait',
    'A',
    example,
    '1 hold 1 goOn 0.6 record 1',
    'beep-robot A1 A1 beep-user mic1 | speaking',
  ],
  [
    'goes on after a finished line',
    'Ab',
    step,
    'record 3 stop hold 9 goOn 1',
    'beep-user mic1 off beep-robot b2 | hearing',
  ],
  // The student leaves
  ['leaves while recording', 'A', step, 'record 2 close 9', 'beep-user mic1 off | quiet'],
  [
    'leaves while the microphone opens',
    'A',
    step,
    'open:late record 2 close 20',
    'beep-user mic1 off | quiet',
  ],
  ['leaves in a line', 'bA', step, '2 close 9', 'beep-robot b1 | quiet'],
  // Microphone
  [
    'says that nothing was recorded',
    'A',
    step,
    'open:fails record 2 record 2 stop 2 submit',
    'beep-user "notRecorded" beep-user mic1 off report:1 | reported',
  ],
  [
    'says so in a continuous run',
    'A',
    continuous,
    'open:fails record 9 record 9 submit',
    'beep-user "notRecorded" beep-user mic1 off report:1 | reported',
  ],
  [
    'waits for no dead microphone',
    'A',
    step,
    'open:never record 5 record 2 stop 2 submit',
    'beep-user "notRecorded" beep-user mic1 off report:1 | reported',
  ],
  [
    'waits for no lost file',
    'A',
    step,
    'close:never record 2 stop 5 record 2 stop 2 submit',
    'beep-user mic1 off "notRecorded" beep-user mic2 off report:2 | reported',
  ],
  [
    'is silent about a recording given up',
    'A',
    step,
    'open:late record 1 hold 1 goOn 1 speaker 3',
    'beep-user A1 | waiting',
  ],
  // Answers
  [
    'asks again for a judgement',
    'A',
    step,
    'hear:fails record 2 stop 6 submit',
    'beep-user mic1 off report:1 | reported',
  ],
  [
    'asks twice, no more',
    'A',
    step,
    'hear:fails,fails record 2 stop 6 submit',
    'beep-user mic1 off report:error | reported',
  ],
  [
    'waits for the last judgement',
    'A',
    step,
    'hear:late record 2 stop 1 submit 7',
    'beep-user mic1 off | done',
  ],
  [
    'reports once it is there',
    'A',
    step,
    'hear:late record 2 stop 1 submit 10',
    'beep-user mic1 off report:1 | reported',
  ],
  [
    'asks once for two lost uploads',
    'AA',
    continuous,
    'upload:fails,fails record 15 sendAgain 1 submit',
    'beep-user mic1 off beep-user mic2 off ask report:1,2 | reported',
  ],
  [
    'has judged anew what was sent anew',
    'A',
    step,
    'upload:fails hear:fails,fails record 2 stop 6 sendAgain 2 submit',
    'beep-user mic1 off ask report:1 | reported',
  ],
  [
    'asks at rest only',
    'Ab',
    step,
    'upload:fails record 2 stop 4 3',
    'beep-user mic1 off beep-robot b2 ask | done',
  ],
  [
    'asks after the settings',
    'A',
    step,
    'upload:fails record 2 stop 0.3 hold 3 goOn',
    'beep-user mic1 off ask | done',
  ],
  [
    'asks nothing beneath a chat, though all is handed in',
    'A',
    step,
    'upload:fails record 2 stop 0.3 submit hold 9',
    'beep-user mic1 off | done',
  ],
  // Model readings
  [
    'passes over a line without sound',
    'Abb',
    step,
    'load:fails record 2 stop 8',
    'beep-user mic1 off beep-robot b2 beep-robot "noSound" | done',
  ],
  [
    'needs none to record',
    'AAA',
    step,
    'load:never record 2 stop 1 record 2 stop 1 record 2 stop 2 submit',
    'beep-user mic1 off beep-user mic2 off beep-user mic3 off report:1,2,3 | reported',
  ],
])('%s (%s)', async (_does, cast, settings, story, heard) => {
  expect(await play(cast, settings, story)).toBe(heard);
});

test('recordings are sent in order, three at a time', async () => {
  const uploads = new UploadQueue();
  const begun: number[] = [];
  const ends: (() => void)[] = [];
  const upload = (number: number) => () => {
    begun.push(number);
    return new Promise<void>((resolve, reject) => ends.push(number === 2 ? reject : resolve));
  };
  for (const number of [1, 2, 3, 4, 5]) uploads.add(upload(number)).catch(() => {});
  expect(begun).toEqual([1, 2, 3]);
  ends[1]?.();
  await vi.advanceTimersByTimeAsync(0);
  expect(begun).toEqual([1, 2, 3, 4]);
});
