import type { RecognitionResult } from '#/services/speech/types';

/** What is found out about a recording. */
export type Found = {
  response?: RecognitionResult;
  /** Its place on the server. */
  lastRemoteFile?: string;
};

/** One time that something is said. */
export type Attempt = Found & {
  /** 0: it can be said; 1: what was said is being judged; 2: it is judged and sent. */
  resultStatus: 0 | 1 | 2;
  recording: boolean;
  /** The recording on the device. No two attempts have the same. */
  lastFile?: string;
  /** How many answers about it are on their way. */
  due: number;
};

export const READY: Attempt = { resultStatus: 0, recording: false, due: 0 };

/** What happens to an attempt. It is over when nothing is due any more: as a result, or so that it can be said again. */
export const attempts = {
  start: (): Attempt => ({ ...READY, recording: true }),
  stop: (attempt: Attempt): Attempt => ({ ...attempt, recording: false, resultStatus: 1 }),
  /** Its recording is sent and judged. */
  ask: (lastFile: string): Attempt => ({ ...READY, resultStatus: 1, lastFile, due: 2 }),
  /** What was asked comes back: with nothing if it failed. An earlier recording's answer changes nothing. */
  answer(attempt: Attempt, file: string, found: Found): Attempt {
    if (file !== attempt.lastFile) return attempt;
    const known = { ...attempt, ...found, due: attempt.due - 1 };
    if (known.due > 0) return known;
    return known.response && known.lastRemoteFile !== undefined ? { ...known, resultStatus: 2 } : READY;
  },
};
