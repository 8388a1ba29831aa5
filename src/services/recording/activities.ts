import { readAlongTime } from '#/common/sentence/readAlong';
import { countCharacters, type Line } from './lines';
import { hasEnded, isHearing, isLoading, isRecording, lineOf, type Run, readingTime } from './run';

type Work =
  /** Has a line's model reading ready, so that it sounds at once when it is played. */
  | { do: 'open'; at: number; line: Line }
  | { do: 'play'; at: number; rate: number }
  | { do: 'signal'; before: 'hearing' | 'speaking' }
  | { do: 'wait'; time: number }
  /** Keeps the screen lit: a phone that locks itself takes what the student is saying. */
  | { do: 'light' }
  | { do: 'record'; at: number; take: number }
  | { do: 'send' | 'judge'; at: number; take: number; line: Line; file: string }
  /** Asks whether to send again what couldn't be sent. */
  | { do: 'ask' };

/**
 * What has to be going on outside. Whatever isn't named any longer is to end at once, so no step has to think of what
 * another has left on. A key stands for one beginning.
 */
export type Activity = Work & { key: string };

/** Players need a moment to begin: nothing is to lose its end by that. */
const PLAYER_DELAY = 200;
/** For a phone that can't play a signal: the run goes on without. */
const SIGNAL_LIMIT = 1500;
const PAUSE_AFTER_READING = 1000;

function activitiesOfStep(run: Run): Activity[] {
  const { step, settings, at } = run;
  const wait = (time: number): Activity => ({ key: `wait ${step.id}`, do: 'wait', time });
  const readAlong = () => readAlongTime(countCharacters(lineOf(run)), readingTime(run));
  if (isHearing(run)) {
    // A line is heard to its end, also where its last character is coloured earlier.
    const time = Math.max(readAlong(), readingTime(run) + PLAYER_DELAY);
    return [{ key: `play ${step.id}`, do: 'play', at, rate: settings.modelRate }, wait(time)];
  }
  switch (step.is) {
    case 'countdown':
      return [wait(1000)];
    case 'beep': {
      // What the signal announces follows at once, so it waits for what is needed then.
      const signal: Activity = { key: `signal ${step.id}`, do: 'signal', before: step.before };
      return isLoading(run) ? [] : [signal, wait(SIGNAL_LIMIT)];
    }
    case 'speaking': {
      const record: Activity = { key: `record ${step.take}`, do: 'record', at, take: step.take };
      const time = settings.continuous ? readAlong() + PAUSE_AFTER_READING : settings.recordLimit;
      return isRecording(run) ? [record, wait(time)] : [record];
    }
    default:
      return [];
  }
}

/** What becomes of a line's latest recording. */
function activitiesOfTake({ takes }: Run, line: Line, at: number): Activity[] {
  const take = takes[at];
  if (!take) return [];
  const about = { at, take: take.id, line, file: take.file };
  const isSent = take.remotePath !== undefined;
  return [
    ...(isSent ? [] : [{ key: `send ${take.id}`, do: 'send' as const, ...about }]),
    ...(take.result ? [] : [{ key: `judge ${take.id}`, do: 'judge' as const, ...about }]),
  ];
}

export function activitiesOf(run: Run): Activity[] {
  if (hasEnded(run)) return [];
  const { step, at: current, takes, isHeld, lines } = run;
  const isNear = (at: number) => step.is !== 'done' && (at === current || at === current + 1);
  const activities = lines.flatMap((line, at): Activity[] => [
    ...(isNear(at) ? [{ key: `open ${at}`, do: 'open' as const, at, line }] : []),
    ...activitiesOfTake(run, line, at),
  ]);
  if (isHeld) return activities;
  // In the middle of a sentence nobody is asked anything, and nobody touches the screen.
  const isQuiet = (step.is === 'waiting' && !step.isPlaying) || step.is === 'done';
  const hasFailed = Object.values(takes).some(({ remotePath }) => remotePath === null);
  return [
    ...activities,
    ...activitiesOfStep(run),
    ...(isQuiet ? [] : [{ key: 'light', do: 'light' as const }]),
    ...(isQuiet && hasFailed ? [{ key: 'ask', do: 'ask' as const }] : []),
  ];
}
