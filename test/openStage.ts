import { createTurns } from '#/common/utils/turns';
import { within } from '#/common/utils/within';
import type { PlayerEvents } from '#/platform/player/types';
import { answersOf } from '#/services/recording/answers';
import { listLines, readingOf } from '#/services/recording/lines';
import { performRun, type Tell, type Workers } from '#/services/recording/performRun';
import { type Press, type Run, type RunEvent, type RunSettings, startRun } from '#/services/recording/run';
import { createWorkers } from '#/services/recording/runWorkers';
import type { RecognitionResult } from '#/services/speech/types';

export const devices = ['open', 'close', 'hear', 'upload', 'load'] as const;
type Device = (typeof devices)[number];
/** What the next uses of each device come to. Where nothing is said, all goes well. */
export type Luck = Partial<Record<Device, ('well' | 'fails' | 'late' | 'never')[]>>;

const usual = {
  continuous: false,
  playExample: false,
  modelRate: 0.5,
  studentRate: 0.5,
  recordLimit: 55_000,
};
const MICROPHONE_LIMIT = 4000;
const JUDGING_LIMIT = 60_000;
const SIGNAL_TIME = 200;

/** The student's lines are the capital letters. Each line has four characters, and a model reading of two seconds. */
const linesOf = (cast: string) =>
  listLines('POKA1', {
    practiceRole: 1,
    dialogs: [...cast].map((letter, place) => {
      const name = `${letter}${place + 1}`;
      const sentence = { chars: [name], words: [{ chars: [...'一二三四'] }], audioPath: name };
      return { role: letter === letter.toUpperCase() ? 1 : 0, sentences: [sentence] };
    }),
  });

/** A run with scripted devices. `log` tells what could be heard and what came of it, in order. */
export function openStage(
  cast: string,
  settings: Partial<RunSettings>,
  luck: Luck = {},
  delay = (time: number) => time,
) {
  const log: string[] = [];
  const takes: string[] = [];
  const on = { sounds: 0, microphones: 0 };

  const answer = <T>(device: Device, time: number, value: () => T) =>
    new Promise<T>((resolve, reject) => {
      const how = luck[device]?.shift();
      const settle = () => (how === 'fails' ? reject(new Error(`${device} fails`)) : resolve(value()));
      if (how !== 'never') setTimeout(settle, how === 'late' ? 10_000 : delay(time));
    });

  const openSound = (source: unknown, { onLoad, onError, onEnd }: PlayerEvents = {}) => {
    const name = String(source).replace(/.*\/|\.wav$/g, '');
    const isSignal = name.startsWith('beep');
    let isOpen = true;
    let isPlaying = false;
    const tell = (event?: () => void) => () => isOpen && event?.();
    if (!isSignal) answer('load', 100, () => 2).then((length) => isOpen && onLoad?.(length), tell(onError));
    const set = (plays: boolean) => {
      if (plays === isPlaying) return;
      isPlaying = plays;
      on.sounds += plays ? 1 : -1;
      if (plays) log.push(name);
      if (plays && isSignal) setTimeout(tell(onEnd), SIGNAL_TIME);
    };
    const nothing = () => {};
    return {
      ...{ seek: nothing, setRate: nothing, setMuted: nothing, setVolume: nothing },
      play: () => set(true),
      pause: () => set(false),
      close() {
        set(false);
        isOpen = false;
      },
    };
  };

  const inTurn = createTurns();
  const openMicrophone = () =>
    answer('open', 50, () => {
      on.microphones += 1;
      const file = `take${takes.length + 1}`;
      takes.push(file);
      log.push(`mic${takes.length}`);
      return () => {
        on.microphones -= 1;
        log.push('off');
        return answer('close', 50, () => file);
      };
    });
  const record = (onOpen: () => void) => {
    let stop = () => {};
    const stopped = new Promise<void>((resolve) => {
      stop = resolve;
    });
    const file = inTurn(async () => {
      const opening = openMicrophone();
      const close = await within(MICROPHONE_LIMIT, opening).catch((error) => {
        opening.then((close) => close()).catch(() => {});
        throw error;
      });
      onOpen();
      await stopped;
      return within(MICROPHONE_LIMIT, close());
    });
    return { file, stop };
  };

  const workers = createWorkers(
    { openSound, record },
    {
      upload: (file) => answer('upload', 500, () => ({ virtualPath: `~${file}` })),
      recognize(file, line) {
        const result = { rawResult: `${readingOf(line)} in ${file}` } as RecognitionResult;
        return within(
          JUDGING_LIMIT,
          answer('hear', 1000, () => result),
        );
      },
      askToSendAgain() {
        log.push('ask');
        return () => {};
      },
    },
  );

  let run: Run;
  /** All that the run has been told by its devices. */
  let heard: RunEvent[];
  let tellRun: Tell = () => {};
  const begin = () => {
    const events: RunEvent[] = [];
    heard = events;
    const listened = Object.entries(workers).map(([name, begin]) => [
      name,
      (activity: never, tell: Tell) => {
        tellRun = tell;
        return begin(activity, (event) => {
          events.push(event);
          tell(event);
        });
      },
    ]);
    run = startRun(linesOf(cast), { ...usual, ...settings });
    return performRun(run, Object.fromEntries(listened) as Workers, (next, before) => {
      if (next.news !== before.news) log.push(`"${next.news?.about}"`);
      run = next;
      if (run.step.is !== 'reported') return;
      const said = answersOf(run).map(({ wavFilePath = '', result }) =>
        result && 'error' in result ? 'error' : takes.indexOf(wavFilePath) + 1,
      );
      log.push(`report:${said}`);
    });
  };
  let performed = begin();
  return {
    ...{ log, luck, on },
    get run() {
      return run;
    },
    get heard() {
      return heard;
    },
    press: (type: Press['type']) => performed.press(type),
    /** What a device, or the alert, tells the run. */
    tell: (event: RunEvent) => tellRun(event),
    close: () => performed.close(),
    restart() {
      performed.close();
      performed = begin();
    },
  };
}
