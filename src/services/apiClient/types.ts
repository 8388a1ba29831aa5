import type { ApiError } from '#/common/callbacks';
import type { FormBody } from './FormBody';

export type Method = 'GET' | 'POST';

/** What a caller asks with: a record, or a form with files. */
export type Fields = object | FormBody | null | undefined;

/** Why a request got no good answer: the network's troubles, or the status of the refusal. */
type Problem = TransportProblem | `HTTP ${number}`;
export type TransportProblem = 'TIMEOUT_ERROR' | 'CONNECTION_ERROR' | 'NETWORK_ERROR';

/** An answer as it came. Nothing of the request stands in it, so that it may be stored and shown. */
export type HttpResponse<Data = unknown> = {
  ok: boolean;
  /** None when nothing was answered. */
  status: number | null;
  problem: Problem | null;
  data: Data;
};

/** What a replayed call rejects with: the bad answer; a refusal brings its `code` and `message`. */
export type ReplayFailure = HttpResponse & { code?: number; message?: string };

/** Hears of a lost network: the answer's record, or an `ApiError` when the call itself broke. */
export type OnOffline = (reason: HttpResponse | { problem: TransportProblem } | ApiError) => void;

export type CallOptions = {
  /** False for what must not happen twice, such as a chat message: after a time-out it may have arrived. */
  repeatAfterTimeout?: boolean;
  /** For work that is handed in: what doesn't say that it is done, or refused, comes from somebody else. */
  mustBeDone?: boolean;
  /** How many milliseconds each attempt may take, for callers who have another way. */
  timeout?: number;
};

/**
 * For what makes something new, is counted, or spends a code, and may have arrived although no answer came: a second
 * attempt would make another one, count twice, or be told that the code is wrong.
 */
export const ONCE: CallOptions = { repeatAfterTimeout: false };
