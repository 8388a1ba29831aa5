import type { ServerResponse } from 'node:http';

import type { Mails } from './mails';
import type { Push } from './push';
import type { Received } from './request';
import type { Account, School } from './school/School';
import type { OpenLine } from './sockets';
import type { Tokens } from './tokens';

/** What all subjects share. */
export type Service = {
  tokens: Tokens;
  push: Push;
  mails: Mails;
  school: School;
  /** What was uploaded, by its address. */
  uploads: Map<string, Uint8Array>;
  /** What somebody has been asked to say: the speech service hears it. */
  expected: { sentence?: string };
  /** All that the app is told when it starts. */
  settings: (url: string) => object;
};

/** A call that is let in. */
export type Call = Received &
  Service & {
    /** The fields with keys in camel case, whichever way they were sent. */
    fields: Record<string, unknown>;
    /** The address of this service, as the caller reaches it. */
    url: string;
  };

export type UserCall = Call & {
  account: Account;
  /** The sign-in to which the call belongs: each device has its own. */
  signIn: string;
};

/** Answers with the data of the envelope, or throws a `Refusal`. */
export type Route = {
  /** Sends a version key with the data, so that the app may show it again before it asks. */
  isCached?: boolean;
} & (
  | { answer: (call: UserCall) => unknown; isOpen?: false }
  /** Needs no signed-in user. */
  | { answer: (call: Call) => unknown; isOpen: true }
  /** Needs no credentials at all, and writes its own answer: for what isn't the app's client asking. */
  | { write: (response: ServerResponse, call: Call) => unknown; answer?: never; isOpen?: never }
);

/** By path, in small letters. `:id` in a path stands for any one part, which the call finds among its fields. */
export type Routes = Record<string, Route>;

/**
 * One subject of the service, whole in its own file. The function begins it as on the first day: what it remembers
 * stands in the function's own variables.
 */
export type Subject = (service: Service) => {
  routes?: Routes;
  /** The lines that stay open, by path, in small letters. */
  sockets?: Record<string, OpenLine>;
  /** What it tells the app when that starts. */
  settings?: (url: string) => object;
  /** What a test may do to it, and ask it. They become operations of the sandbox. */
  controls?: Record<string, (...values: never[]) => unknown>;
};

/** The service says no: status 200 with `is_done` false and these fields. */
export class Refusal extends Error {
  readonly code: number;
  readonly data: unknown;
  constructor(code: number, message: string, data?: unknown) {
    super(message);
    this.code = code;
    this.data = data;
  }
}

/** A field as text; an absent one is empty. */
export const text = (field: unknown) =>
  typeof field === 'string' || typeof field === 'number' ? String(field) : '';

export const record = (field: unknown) =>
  (typeof field === 'object' && field !== null ? field : {}) as Record<string, unknown>;
