import type { Received } from './request';
import type { Tokens } from './tokens';

/** What a call's answer is made from. */
export interface Call extends Received {
  /** The fields with keys in camel case, whichever way they were sent. */
  fields: Record<string, unknown>;
  /** The signed-in user; empty on the calls that need none. */
  userId: string;
  tokens: Tokens;
  /** The address of this service, as the caller reaches it. */
  url: string;
}

export type Handler = (call: Call) => unknown;

/** Calls by path. `open` ones need no signed-in user. `cached` ones send a version key with their data. */
export interface Route {
  answer: Handler;
  open?: boolean;
  cached?: boolean;
}

export type Routes = Record<string, Route>;

/** The service says no: status 200, `is_done` false and these fields. */
export class Refusal extends Error {
  readonly code: number;
  constructor(code: number, message: string) {
    super(message);
    this.code = code;
  }
}
