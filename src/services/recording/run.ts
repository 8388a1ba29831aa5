import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import { countCharacters, type Line } from './lines';

/**
 * A student speaks a dialogue, line by line. This file decides what happens next and does nothing else: `next` answers
 * each event with a new state. `activitiesOf` tells what has to be going on outside while a state lasts, and
 * `performRun` sees to it that exactly this is going on.
 */
export type Run = {
  lines: readonly Line[];
  settings: RunSettings;
  /** The current line's place. */
  at: number;
  step: Step & { id: number };
  /** A continuous run begins with a countdown. */
  hasStarted: boolean;
  /** The student looks at something else: the step rests, while recordings go on being sent and judged. */
  isHeld: boolean;
  isSubmitted: boolean;
  /** The latest recording of each line. */
  takes: Readonly<Record<number, Take>>;
  /** Milliseconds of each line's model reading; null where there is nothing to hear. */
  lengths: Readonly<Record<number, number | null>>;
  /** What the student was told last. */
  news?: News;
  /** Steps and recordings are numbered, so that what comes late is told from what is awaited. */
  lastId: number;
};

export type RunSettings = {
  /** Beeps, records and goes on by itself. */
  continuous: boolean;
  /** Before each own line its model reading is heard. */
  playExample: boolean;
  /** How fast the model readings are played, and how fast the student reads along. */
  modelRate: number;
  studentRate: number;
  /** Milliseconds that one recording may last; a continuous run knows its own end. */
  recordLimit: number;
};

type Step =
  /** For the student to press Record. The example may be playing meanwhile. */
  | { is: 'waiting'; isPlaying?: boolean }
  | { is: 'countdown'; left: number }
  | { is: 'beep'; before: 'hearing' | 'speaking' }
  /** Another's line, or the example for an own one. */
  | { is: 'hearing' }
  /** It is recorded as soon as the microphone is open. */
  | { is: 'speaking'; take: number; isOpen?: boolean }
  /** The microphone closes. */
  | { is: 'saving'; take: number }
  | { is: 'done' }
  /** The two ends: all is handed over, or the student wants to start over. */
  | { is: 'reported' | 'left' };

export type Take = {
  id: number;
  file: string;
  /** On the server; null when it couldn't be sent. */
  remotePath?: string | null;
  result?: NonNullable<SpokenSentenceAnswer['result']>;
};

export type News = { about: 'tooLong' | 'notRecorded' | 'noSound'; error?: unknown };

/** What became of a recording. */
type TakeEvent = { at: number; take: number } & (
  | { type: 'opened' }
  | { type: 'recorded'; file: string }
  | { type: 'notRecorded'; error: unknown }
  | { type: 'sent'; remotePath: string | null }
  | { type: 'judged'; result: NonNullable<Take['result']> }
);

/** What the student does. He looks away (`hold`) and comes back (`goOn`), too. */
export type Press = {
  type: 'record' | 'stop' | 'speaker' | 'submit' | 'hold' | 'goOn';
};

export type RunEvent =
  | Press
  | { type: 'sendAgain' }
  | { type: 'loaded'; at: number; length: number | null }
  /** The current step has come to its end. */
  | { type: 'over' }
  | TakeEvent;

/** How long a character takes at full speed, where no model reading tells. */
const TIME_PER_CHARACTER = 400;

export const lineOf = ({ lines, at }: Run) => lines[at] as Line;
const isIdle = ({ isHeld, isSubmitted }: Run) => !isHeld && !isSubmitted;

export const mayRecord = (run: Run) => isIdle(run) && (run.step.is === 'waiting' || run.step.is === 'done');

export const isRecording = ({ step }: Run) => step.is === 'speaking' && !!step.isOpen;

/** A continuous run ends its recordings itself. */
export const mayStop = (run: Run) => isRecording(run) && !run.settings.continuous;

/** The example for the student's line, on and off. */
export const mayPressSpeaker = (run: Run) =>
  isIdle(run) &&
  !run.settings.continuous &&
  !!run.lengths[run.at] &&
  lineOf(run).isOwn &&
  (run.step.is === 'waiting' || run.step.is === 'hearing');

/** Whether the current line's model reading is heard. */
export const isHearing = ({ step, isHeld }: Run) =>
  !isHeld && (step.is === 'hearing' || (step.is === 'waiting' && !!step.isPlaying));

/** Whether the run can't go on before the current line's model reading has come. */
export const isLoading = ({ step, lengths, at, settings, isHeld }: Run) =>
  !isHeld &&
  step.is === 'beep' &&
  lengths[at] === undefined &&
  // Without a reading along, nobody needs one to speak.
  (step.before === 'hearing' || settings.continuous);

/** Over how many milliseconds the current line's text is coloured; 0 while it isn't. */
export function readingTime(run: Run): number {
  const { settings, lengths, at } = run;
  const isReadingAloud = isRecording(run) && settings.continuous;
  if (!isHearing(run) && !isReadingAloud) return 0;
  const length = lengths[at] ?? countCharacters(lineOf(run)) * TIME_PER_CHARACTER;
  return length / (isReadingAloud ? settings.studentRate : settings.modelRate);
}

/** While nobody looks, nothing is prepared that would make the student speak unasked. */
function calm({ settings, lines, at }: Run, step: Step): Step {
  const isExample = step.is === 'hearing' && lines[at]?.isOwn && !settings.continuous;
  // It begins anew afterwards, and needn't be waited for.
  if (isExample) return { is: 'waiting', isPlaying: true };
  const leadsToSpeaking =
    step.is === 'countdown' || step.is === 'speaking' || (step.is === 'beep' && step.before === 'speaking');
  return leadsToSpeaking ? { is: 'waiting' } : step;
}

function go(run: Run, step: Step): Run {
  const id = run.lastId + 1;
  return { ...run, lastId: id, step: { ...(run.isHeld ? calm(run, step) : step), id } };
}

function comeTo(run: Run, at: number): Run {
  const line = run.lines[at];
  if (!line) return go(run, { is: 'done' });
  const { playExample, continuous } = run.settings;
  const there = { ...run, at, hasStarted: true };
  if (!line.isOwn || playExample) return go(there, { is: 'beep', before: 'hearing' });
  return go(there, continuous ? { is: 'beep', before: 'speaking' } : { is: 'waiting' });
}

export function startRun(lines: readonly Line[], settings: RunSettings): Run {
  const run: Run = {
    lines,
    settings,
    at: 0,
    step: { is: 'waiting', id: 0 },
    hasStarted: false,
    isHeld: false,
    isSubmitted: false,
    takes: {},
    lengths: {},
    lastId: 0,
  };
  return settings.continuous ? run : comeTo(run, 0);
}

function afterHearing(run: Run): Run {
  if (!lineOf(run).isOwn) return comeTo(run, run.at + 1);
  return go(run, run.settings.continuous ? { is: 'beep', before: 'speaking' } : { is: 'waiting' });
}

function afterStep(run: Run): Run {
  const { step, settings } = run;
  switch (step.is) {
    case 'waiting':
      return go(run, { is: 'waiting' });
    case 'countdown':
      return step.left > 1 ? go(run, { ...step, left: step.left - 1 }) : comeTo(run, run.at);
    case 'beep':
      if (step.before === 'speaking') return go(run, { is: 'speaking', take: run.lastId + 1 });
      if (run.lengths[run.at] === null) return afterHearing({ ...run, news: { about: 'noSound' } });
      return go(run, { is: 'hearing' });
    case 'hearing':
      return afterHearing(run);
    case 'speaking': {
      const news: News | undefined = settings.continuous ? run.news : { about: 'tooLong' };
      return go({ ...run, news }, { is: 'saving', take: step.take });
    }
    default:
      return run;
  }
}

function afterTake(run: Run, event: TakeEvent): Run {
  const { step, takes } = run;
  const there = takes[event.at];
  const isAwaited = 'take' in step && step.take === event.take;
  const keep = (take: Take): Run => ({ ...run, takes: { ...takes, [event.at]: take } });
  switch (event.type) {
    case 'opened':
      return isAwaited && step.is === 'speaking' ? go(run, { ...step, isOpen: true }) : run;
    case 'recorded':
      // A line that was broken off is said again from its beginning.
      if (!isAwaited) return run;
      return comeTo(keep({ id: event.take, file: event.file }), run.at + 1);
    case 'notRecorded':
      if (!isAwaited) return run;
      return go({ ...run, news: { about: 'notRecorded', error: event.error } }, { is: 'waiting' });
    case 'sent':
      return there?.id === event.take ? keep({ ...there, remotePath: event.remotePath }) : run;
    case 'judged':
      return there?.id === event.take ? keep({ ...there, result: event.result }) : run;
  }
}

/** What kept a recording from being sent has mostly kept it from being judged, too. */
const sendAgain = ({ id, file, result }: Take): Take => ({
  id,
  file,
  result: result && 'error' in result ? undefined : result,
});

function answer(run: Run, event: RunEvent): Run {
  const { step } = run;
  switch (event.type) {
    case 'record':
      if (!mayRecord(run)) return run;
      if (step.is === 'done') return go(run, { is: 'left' });
      return go(run, run.hasStarted ? { is: 'beep', before: 'speaking' } : { is: 'countdown', left: 3 });
    case 'stop':
      return mayStop(run) && 'take' in step ? go(run, { is: 'saving', take: step.take }) : run;
    case 'speaker':
      return mayPressSpeaker(run) ? go(run, { is: 'waiting', isPlaying: !isHearing(run) }) : run;
    case 'submit':
      return step.is === 'done' ? { ...run, isSubmitted: true } : run;
    case 'sendAgain': {
      const again = Object.entries(run.takes).map(([at, take]) => [
        at,
        take.remotePath === null ? sendAgain(take) : take,
      ]);
      return { ...run, takes: Object.fromEntries(again) };
    }
    case 'hold':
      return run.isHeld ? run : go({ ...run, isHeld: true }, step);
    case 'goOn':
      return run.isHeld ? go({ ...run, isHeld: false }, step) : run;
    case 'loaded':
      return { ...run, lengths: { ...run.lengths, [event.at]: event.length } };
    case 'over':
      return afterStep(run);
    default:
      return afterTake(run, event);
  }
}

/** Nothing more is to come of it. */
const isComplete = ({ remotePath, result }: Take) => result !== undefined && typeof remotePath === 'string';

export const hasEnded = ({ step }: Run) => step.is === 'reported' || step.is === 'left';

export function next(run: Run, event: RunEvent): Run {
  if (hasEnded(run)) return run;
  const after = answer(run, event);
  const isReady = after.isSubmitted && Object.values(after.takes).every(isComplete);
  return isReady ? go(after, { is: 'reported' }) : after;
}
